/** What both address forms ask of a text. */
export const upTo = (length: number) => (text: string) => text.length <= length;
export const beginsAtOnce = (text: string) => !/^\s/.test(text);
