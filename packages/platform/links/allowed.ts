/** Schemes that run code or read files where they are opened. Every other one is the system's business. */
const refused = ['javascript:', 'data:', 'blob:', 'file:', 'about:'];

/** Throws on an address that no link may open. Browsers skip blanks and control characters in a scheme, so we do too. */
export function checkLink(url: string): void {
  // biome-ignore lint/suspicious/noControlCharactersInRegex: they are what hides a scheme
  const scheme = url.replace(/[\u0000-\u0020\u007f-\u00a0]/g, '').match(/^[a-z][a-z0-9+.-]*:/i)?.[0];
  if (!scheme) throw new Error('The link has no scheme');
  if (refused.includes(scheme.toLowerCase())) throw new Error(`Links with "${scheme}" are not opened`);
}
