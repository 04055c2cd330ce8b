import { createBackend } from './app.ts';
import { PASSWORD, people } from './people/data.ts';

const port = Number(process.env.BACKEND_PORT ?? 4000);
await createBackend().listen({ port, host: '0.0.0.0' });

const names = people.map(({ userName, about }) => `  ${userName.padEnd(16)} ${about}`);
console.log(`The local back end listens on http://localhost:${port}

Press "Log In" in the app and pick one of these people, or use the password "${PASSWORD}":
${names.join('\n')}
`);
