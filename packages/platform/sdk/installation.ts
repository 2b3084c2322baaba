import {deviceStore} from '#/platform/storage';
import {randomId} from '#/platform/values';

const made = new Map<string, Promise<string>>();

async function readOrMake(name: string): Promise<string> {
  const key = `velmora.sdk.${name}`;
  const stored = await deviceStore.get(key);
  if (stored) return stored;
  const text = randomId();
  await deviceStore.set(key, text);
  return text;
}

/** A random text that a stand-in makes once for each installation, as SDKs do with their ids and tokens. */
export function installationText(name: string): Promise<string> {
  let text = made.get(name);
  if (!text) {
    text = readOrMake(name);
    made.set(name, text);
    text.catch(() => made.delete(name));
  }
  return text;
}
