import {faces} from './faces';

export {faces};

let registered = false;

/** Browsers fetch a face when a text first needs it, and show the text in the system's own until then. Never rejects. */
export async function loadFonts(): Promise<void> {
  if (registered) return;
  registered = true;
  // Here the bundler gives a font file as its address.
  const rules = Object.entries(faces).map(
    ([name, file]) => `@font-face{font-family:"${name}";src:url("${file}");font-display:swap}`,
  );
  // One sheet at once: each face that a script adds by itself makes the browser look at all styles again.
  document.head.append(Object.assign(document.createElement('style'), {textContent: rules.join('')}));
}
