/**
 * Pages for Android write a link for one app as "intent://pay?am=1#Intent;scheme=upi;package=…;end". React Native opens plain
 * links only: this is "upi://pay?am=1", which the same app answers.
 */
export function plainLink(url: string): string {
  const [, rest, scheme] = /^\s*intent:(.*)#Intent;(?:.*;)?scheme=([^;]+);/is.exec(url) ?? [];
  return scheme ? `${scheme}:${rest}` : url;
}
