/** The cookies of framed pages belong to the browser: there is nothing that the app may clear. */
export async function clearCookies(): Promise<void> {}
