import {loadAsync} from 'expo-font';
import {faces, firstFaces} from './faces';

export {faces};

/** Behind the launch screen: waits for the faces of the first screen; the others follow. Never rejects. */
export async function loadFonts(): Promise<void> {
  const missing = (error: unknown) => console.warn('A font could not be loaded', error);
  await loadAsync(firstFaces).catch(missing);
  loadAsync(faces).catch(missing);
}
