/**
 * A Chromium in which pages run as they do for shoppers. Playwright watches each page with the debugger, which notes where
 * every request and error comes from and for that reads the whole script a second time: a start takes half as long again.
 */
import {spawn} from 'node:child_process';
import {once} from 'node:events';
import {mkdtempSync, rmSync} from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import type {Readable, Writable} from 'node:stream';

export interface PlainPage {
  /** Runs before the scripts of every page that is opened from now on. */
  prepare(source: string): Promise<unknown>;
  open(url: string): Promise<unknown>;
  /** From now on, over such a network. */
  slowDown(network: {kilobitsPerSecond: number; latency: number}): Promise<unknown>;
  /** Waits for the value where it is a promise. */
  evaluate(expression: string): Promise<unknown>;
}

interface Answer {
  id?: number;
  error?: {message: string};
  result: {[name: string]: unknown; result?: {value: unknown}; exceptionDetails?: {exception: {description: string}}};
}

const flags = ['--headless', '--disable-quic', '--no-first-run', '--disable-background-networking', '--disable-component-update'];

export function launchPlainBrowser(executable: string, screen: {width: number; height: number}) {
  const profile = mkdtempSync(path.join(os.tmpdir(), 'velmora-bench-'));
  const asRoot = process.getuid?.() === 0 ? ['--no-sandbox'] : [];
  const browser = spawn(
    executable,
    [...flags, ...asRoot, '--remote-debugging-pipe', `--user-data-dir=${profile}`, 'about:blank'],
    {
      stdio: ['ignore', 'ignore', 'ignore', 'pipe', 'pipe'],
    },
  );
  const [commands, answers] = browser.stdio.slice(3) as [Writable, Readable];
  const waiting: ((answer: Answer) => void)[] = [];
  let unread = '';
  answers.setEncoding('utf8').on('data', (text) => {
    const messages = `${unread}${text}`.split('\0');
    unread = messages.pop() ?? '';
    for (const answer of messages.map((message) => JSON.parse(message) as Answer))
      if (answer.id) waiting[answer.id - 1]?.(answer);
  });

  async function send(method: string, params: object = {}, sessionId?: unknown) {
    const {error, result} = await new Promise<Answer>((resolve) => {
      commands.write(`${JSON.stringify({id: waiting.push(resolve), method, params, sessionId})}\0`);
    });
    if (error || result.exceptionDetails) throw new Error(error?.message ?? result.exceptionDetails?.exception.description);
    return result;
  }

  return {
    /** On a phone's screen, with nothing stored and nothing cached. */
    async withNewPage<Result>(work: (page: PlainPage) => Promise<Result>): Promise<Result> {
      const {browserContextId} = await send('Target.createBrowserContext');
      const {targetId} = await send('Target.createTarget', {url: 'about:blank', browserContextId});
      const {sessionId} = await send('Target.attachToTarget', {targetId, flatten: true});
      await send('Emulation.setDeviceMetricsOverride', {...screen, deviceScaleFactor: 1, mobile: true}, sessionId);
      await send('Page.enable', {}, sessionId);
      const result = await work({
        prepare: (source) => send('Page.addScriptToEvaluateOnNewDocument', {source}, sessionId),
        open: (url) => send('Page.navigate', {url}, sessionId),
        async slowDown({kilobitsPerSecond, latency}) {
          const throughput = (kilobitsPerSecond * 1000) / 8;
          const conditions = {offline: false, latency, downloadThroughput: throughput, uploadThroughput: throughput};
          await send('Network.enable', {}, sessionId);
          await send('Network.emulateNetworkConditions', conditions, sessionId);
        },
        evaluate: async (expression) =>
          (await send('Runtime.evaluate', {expression, awaitPromise: true}, sessionId)).result?.value,
      });
      await send('Target.disposeBrowserContext', {browserContextId});
      return result;
    },
    async close(): Promise<void> {
      await Promise.all([once(browser, 'exit'), send('Browser.close')]);
      rmSync(profile, {recursive: true, force: true, maxRetries: 5});
    },
  };
}
