/**
 * The window in which the tests of views run. Each file gets a new one inside a worker that goes on, so jsdom and what the
 * files share are read once a worker and not once a file.
 */
import vm, {type ModuleLinker} from 'node:vm';
import {MessageChannel, moveMessagePortToContext, receiveMessageOnPort} from 'node:worker_threads';
import {builtinEnvironments, type Environment} from 'vitest/runtime';

const {jsdom} = builtinEnvironments;

/** What Node has beyond a browser's page of jsdom, and what its own functions give and take. */
const OF_NODE = ['ReadableStream', 'WritableStream', 'TransformStream', 'ArrayBuffer', 'Uint8Array'] as const;

/** A copy is made of the window's own records, which the app tells from foreign ones. */
function cloneIn(context: object) {
  const {port1, port2} = new MessageChannel();
  const own = moveMessagePortToContext(port2, context as never);
  for (const port of [port1, port2]) port.unref();
  return (value: unknown) => {
    port1.postMessage(value);
    return receiveMessageOnPort(own)?.message;
  };
}

/**
 * Two libraries that are fetched at one moment, as by views that come later, may share a file. Node starts the second while
 * that file still waits for its own imports, and neither can ever be imported again. So they are put together one by one.
 */
function linkInTurns() {
  const {prototype} = vm.SourceTextModule;
  const {link} = vm.Module.prototype;
  const turns = new WeakMap<vm.Module, Promise<void>>();
  let last = Promise.resolve();
  prototype.link = function (this: vm.Module, linker: ModuleLinker) {
    const turn = turns.get(this) ?? last.then(() => (this.status === 'unlinked' ? link.call(this, linker) : undefined));
    turns.set(this, turn);
    last = turn.catch(() => {});
    return turn;
  };
}

const window: Environment = {
  ...jsdom,
  name: 'window',
  async setupVM(options) {
    linkInTurns();
    const made = await jsdom.setupVM!(options);
    const context = made.getVmContext();
    for (const name of OF_NODE) Object.assign(context, {[name]: globalThis[name]});
    Object.assign(context, {structuredClone: cloneIn(context)});
    return made;
  },
};

export default window;
