/** HTML as plain text. Scripts and styles go with their content, of all other elements the text stays. */
export function stripTags(text: string): string {
  return text
    .replace(/<!--[\s\S]*?-->/g, '')
    .replace(/<(script|style)\b[\s\S]*?<\/\1\s*>/gi, '')
    .replace(/<[/!]?[a-z](?:"[^"]*"|'[^']*'|[^'">])*>/gi, '');
}
