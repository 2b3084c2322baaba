/** Phones have all scripts of their version. */
export function awaitScripts(_of: 'screen'): void {}
export function takeNewVersion(): void {}
