/** Comments, scripts and styles go with their content. */
export const stripUnseen = (html: string) =>
  html.replace(/<!--[\s\S]*?-->/g, '').replace(/<(script|style)\b[\s\S]*?<\/\1\s*>/gi, '');

/** HTML as plain text. Of all elements that are seen the text stays. */
export const stripTags = (html: string) => stripUnseen(html).replace(/<[/!]?[a-z](?:"[^"]*"|'[^']*'|[^'">])*>/gi, '');
