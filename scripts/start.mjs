// npm start: the app in the browser against the local shop, from a bare checkout.
import {spawn} from 'node:child_process';
import net from 'node:net';
import path from 'node:path';
import {prepare, root, stop} from './setup.mjs';

const [option] = process.argv.slice(2);
if (option)
  stop(`npm start takes no options, so "${option}" is unknown: VELMORA_APP_PORT and VELMORA_SHOP_PORT change the ports.`);

function portOf(setting, usual) {
  // An empty setting counts as unset. Text such as "80a" becomes NaN, which the integer check
  // refuses along with 80.5.
  const port = Number(process.env[setting] || usual);
  if (!Number.isInteger(port) || port < 1 || port > 65535)
    stop(`${setting} is "${process.env[setting]}", which is no port: give a number from 1 to 65535.`);
  return port;
}

/** A port counts as taken when somebody answers there or when it cannot be opened. */
function checkFree(port, setting, what) {
  return new Promise((resolve) => {
    const taken = () =>
      stop(`Port ${port} is taken, and ${what} needs it: stop the program that uses it, or set ${setting} to a free port.`);
    const server = net.createServer().once('error', taken);
    // Resolves once the server has closed, so the port is free again for the program that needs
    // it.
    server.listen(port, '127.0.0.1', () => server.close(resolve));
  });
}

const appPort = portOf('VELMORA_APP_PORT', 8081);
const shopPort = portOf('VELMORA_SHOP_PORT', 4010);
// Both ports are checked before the packages are installed, so a taken one is reported without
// that wait.
await checkFree(appPort, 'VELMORA_APP_PORT', 'the app');
await checkFree(shopPort, 'VELMORA_SHOP_PORT', 'the local shop');
await prepare();

const environment = {
  ...process.env,
  BROWSER: 'none',
  EXPO_NO_DOTENV: '1',
  EXPO_OFFLINE: '1',
  // The whole app is built before its address is printed, also what the browser loads with `import()`.
  EXPO_NO_METRO_LAZY: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_NO_TYPESCRIPT_SETUP: '1',
  EXPO_PUBLIC_SHOP: process.env.EXPO_PUBLIC_SHOP || `http://localhost:${shopPort}`,
  VELMORA_SHOP_PORT: String(shopPort),
};
const bin = (name) => path.join(root, 'node_modules/.bin', name);
/**
 * The order matters: `pass` reads the output of the second child, which is piped to be filtered,
 * while the first writes straight to the terminal.
 */
const children = [
  spawn(bin('tsx'), ['local-shop/main.ts'], {cwd: root, env: environment, stdio: 'inherit'}),
  spawn(bin('expo'), ['start', '--port', String(appPort)], {cwd: root, env: environment, stdio: ['ignore', 'pipe', 'pipe']}),
];

let ending = false;
function end(code) {
  // Killing the children makes their own exits call this again; the flag keeps the code of the
  // first call.
  if (ending) return;
  ending = true;
  for (const child of children) child.kill('SIGTERM');
  process.exitCode = code;
}
// Whichever child ends first takes the other with it. One ended by a signal has no code and counts
// as 0.
for (const child of children) child.on('exit', (code) => end(code ?? 0));
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => end(0));

/** Its banner speaks of tunnels and simulators, and it misses tools that nobody asked for. */
const isIdle = (line) => /EXPO_NO_TYPESCRIPT_SETUP|React Native DevTools/.test(line);
function pass(output, isWorthTelling = () => true) {
  output.on('data', (text) => {
    const told = String(text)
      .split('\n')
      .filter((line) => isWorthTelling(line) && !isIdle(line));
    if (told.some((line) => line.trim())) console.log(told.join('\n'));
  });
}
// Standard output is cut down to lines that speak of trouble; standard error loses only the idle
// ones.
pass(children[1].stdout, (line) => /error|unable|cannot|failed/i.test(line));
pass(children[1].stderr);

const address = `http://localhost:${appPort}`;
async function firstBundle() {
  // Asks every 200 ms until the page names a script. A refused connection counts as an empty page,
  // and `ending` breaks the loop once a child has gone.
  for (;;) {
    const page = await fetch(address).then(
      (answer) => answer.text(),
      () => '',
    );
    const bundle = page.match(/<script src="([^"]+)"/)?.[1];
    if (bundle) {
      // Asking for the script makes Expo build it, so its status tells whether the build worked.
      // The address comes out of HTML, hence the `&amp;`.
      const answer = await fetch(new URL(bundle.replaceAll('&amp;', '&'), address));
      await answer.arrayBuffer();
      return answer.ok;
    }
    await new Promise((resolve) => setTimeout(resolve, 200));
    if (ending) return false;
  }
}
console.log('Building the app …');
// False also comes back when the programs are ending, and then neither message is printed.
if (await firstBundle()) console.log(`\nVelmora is open at ${address}\n`);
else if (!ending) console.log(`\nThe app does not build yet; the reason stands above. Once it is mended, open ${address}\n`);
