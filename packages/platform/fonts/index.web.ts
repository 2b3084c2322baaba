import {Asset} from 'expo-asset';
import {faces} from './faces';

export {faces};

let registered = false;

/** Browsers fetch a face when a text first needs it, and show the text in the system's own until then. Never rejects. */
export async function loadFonts(): Promise<void> {
  if (registered || typeof FontFace === 'undefined') return;
  registered = true;
  for (const [name, file] of Object.entries(faces)) {
    document.fonts.add(new FontFace(name, `url("${Asset.fromModule(file).uri}")`, {display: 'swap'}));
  }
}
