import {expect, test, vi} from 'vitest';
import {decodeEntities} from './entities';

const onPhones = './entities.ts';
const {decodeEntities: decodeOnPhones}: typeof import('./entities') = await import(/* @vite-ignore */ onPhones);

test.each([
  ['&#8377;{{amount}}&nbsp;&euro;', '₹{{amount}}\u00a0€'],
  ['Cat & Dog &amp;amp; &nosuch;', 'Cat & Dog &amp; &nosuch;'],
  ['</textarea><img src=x>&lt;b&gt;', '</textarea><img src=x><b>'],
  ['&#8377;5 &quot;Dog&#39;s&quot; &amp;lt;&nbsp;&&#8217;', '₹5 "Dog\'s" &lt;\u00a0&’'],
  ['&am&amp;p; &eacute; &ampx &#233;', '&am&p; é &x é'],
])('%s reads %s', (text, read) => {
  expect([decodeEntities(text), decodeOnPhones(text)]).toEqual([read, read]);
});

test('on phones the table of all names waits for a text that needs it', async () => {
  vi.resetModules();
  vi.doMock('entities/lib/decode.js', () => ({decodeHTML: () => 'looked up'}));
  const {decodeEntities}: typeof import('./entities') = await import(/* @vite-ignore */ onPhones);
  expect(['&#8377;{{amount}}', 'Chew & Co', 'Caf&eacute;'].map(decodeEntities)).toEqual([
    '₹{{amount}}',
    'Chew & Co',
    'looked up',
  ]);
});
