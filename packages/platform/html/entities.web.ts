/** The browser knows all names, whose table is large. In a text field tags are plain text, and nothing runs or loads. */
export function decodeEntities(text: string): string {
  if (!text.includes('&')) return text;
  return Object.assign(document.createElement('textarea'), {innerHTML: text}).value;
}
