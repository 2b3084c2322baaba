// @vitest-environment node
import {readFileSync} from 'node:fs';
import path from 'node:path';
import {JSDOM, ResourceLoader} from 'jsdom';
import {expect, test} from 'vitest';

const page = readFileSync(path.resolve(import.meta.dirname, '../public/index.html'), 'utf8');

test.each([
  ['iPhone; CPU iPhone OS 18_5 like Mac OS X', true],
  ['Linux; Android 10; K', false],
])('fields do not enlarge the page on an iPhone, and everyone else can zoom: %s', (system, isLimited) => {
  // The page's script runs while JSDOM builds the document and sees this user agent, so the
  // viewport is read after it has run.
  const resources = new ResourceLoader({userAgent: `Mozilla/5.0 (${system})`});
  const {document} = new JSDOM(page, {runScripts: 'dangerously', resources, url: 'http://localhost'}).window;
  const viewport = document.querySelector('[name=viewport]')?.getAttribute('content');
  // The iPhone row expects `, maximum-scale=1` at the end; the Android row expects the content
  // without it.
  expect(viewport).toBe(`width=device-width, initial-scale=1${isLimited ? ', maximum-scale=1' : ''}`);
});
