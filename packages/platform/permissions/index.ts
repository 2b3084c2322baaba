/** iOS and browsers ask by themselves, at the moment at which a page wants to know. */
export async function askForLocation(): Promise<void> {}
