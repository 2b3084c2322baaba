import {execFile} from 'node:child_process';
import path from 'node:path';
import {promisify} from 'node:util';

export const root = path.resolve(__dirname, '../..');

const {PATH, HOME, TMPDIR} = process.env;
/** Only what a test names is a setting: nothing comes from the developer's shell or `.env`. */
const bare = {
  PATH,
  HOME,
  TMPDIR,
  CI: '1',
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_NO_TYPESCRIPT_SETUP: '1',
  NO_COLOR: '1',
};

/** Runs a tool of the project; rejects with `code` and `stderr` when it fails. */
export async function tool(name: string, args: string[], cwd: string, settings: Record<string, string> = {}): Promise<string> {
  const env = {...bare, ...(cwd === root && {EXPO_NO_DOTENV: '1'}), ...settings} as unknown as NodeJS.ProcessEnv;
  return (await promisify(execFile)(path.join(root, 'node_modules/.bin', name), args, {cwd, env, maxBuffer: 2 ** 26})).stdout;
}
