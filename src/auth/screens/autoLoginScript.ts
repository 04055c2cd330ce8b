/** Fills the hosted login form and sends it. */
export const createAutoLoginScript = (userName: string, password: string) => `
  document.body.querySelector('#userId').value = ${JSON.stringify(userName)};
  document.body.querySelector('#password').value = ${JSON.stringify(password)};
  document.body.querySelector('#submit').click();`;
