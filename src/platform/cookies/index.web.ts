/** A page can't touch another site's cookies; the login page there always asks again. */
export async function clearCookies(): Promise<void> {}
