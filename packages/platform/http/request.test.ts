import {createServer, type Server} from 'node:http';
import type {AddressInfo} from 'node:net';
import {afterAll, beforeAll, expect, test} from 'vitest';
import {withQuery} from './address';
import {formFile, HttpError, request} from './index';

let server: Server;
let address: string;

/** Answers with what it was sent; "/silent" never answers, "/slow-body" never ends. */
beforeAll(async () => {
  server = createServer((incoming, answer) => {
    const {pathname, searchParams} = new URL(incoming.url!, 'http://shop');
    if (pathname === '/silent') return;
    if (pathname === '/slow-body') {
      answer.write('{');
      return;
    }
    if (pathname === '/moved') return void answer.writeHead(302, {location: '/echo?after=move'}).end();
    if (pathname === '/plain') return void answer.end('OK');
    if (pathname === '/torn') return void answer.writeHead(Number(searchParams.get('status') ?? 200)).end('{"order":{"id":1,"na');
    const parts: Buffer[] = [];
    incoming.on('data', (part) => parts.push(part));
    incoming.on('end', () => {
      answer.writeHead(Number(searchParams.get('status') ?? 200), {'Content-Type': 'application/json', 'X-Shop': 'yes'});
      answer.end(
        JSON.stringify({type: incoming.headers['content-type'], body: Buffer.concat(parts).toString(), url: incoming.url}),
      );
    });
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});
afterAll(() => {
  server.closeAllConnections();
  server.close();
});

test.each([
  ['/a', {q: 'x&y=z #1', no: null, none: undefined, yes: true, zero: 0}, '/a?q=x%26y%3Dz%20%231&yes=true&zero=0'],
  ['/a?b=1', {c: false}, '/a?b=1&c=false'],
  ['/a?b=1#part', {c: 2}, '/a?b=1&c=2#part'],
  ['/a', {none: null}, '/a'],
])('%s with %j is %s', (url, query, expected) => {
  expect(withQuery(url, query)).toBe(expected);
});

const form = new FormData();
form.append('photo', formFile({uri: '', name: 'cat.png', type: 'image/png', file: new File(['miau'], 'cat.png') as never}));

test.each([
  ['a record', {a: 1}, /^application\/json$/, '{"a":1}'],
  ['form fields', new URLSearchParams({a: 'b c'}), /^application\/x-www-form-urlencoded/, 'a=b+c'],
  ['a form with a file', form, /^multipart\/form-data; boundary=/, 'filename="cat.png"'],
])('%s is sent in its own form', async (_, body, type, content) => {
  const headers = body instanceof FormData ? {'content-type': 'multipart/form-data'} : undefined;
  const {data} = await request<{type: string; body: string}>('POST', `${address}/echo`, {body, headers});
  expect(data.type).toMatch(type);
  expect(data.body).toContain(content);
});

test('the answer tells status, headers in lower case, and where it came from', async () => {
  expect(await request('GET', `${address}/moved`)).toMatchObject({
    status: 200,
    headers: {'x-shop': 'yes'},
    url: `${address}/echo?after=move`,
    data: {url: '/echo?after=move'},
  });
  expect((await request('GET', `${address}/plain`)).data).toBe('OK');
});

test('a refusal rejects with status and data, without telling logs what was asked; any status can be accepted', async () => {
  const refused = await request('GET', `${address}/echo?token=secret`, {query: {status: 404}}).catch((error) => error);
  expect(refused).toBeInstanceOf(HttpError);
  expect(refused).toMatchObject({status: 404, data: {url: '/echo?token=secret&status=404'}});
  expect(refused.message).toMatch(/^GET 127\.0\.0\.1:\d+\/echo: 404$/);
  expect(JSON.stringify({...refused})).not.toContain('secret');
  expect((await request('GET', `${address}/echo`, {query: {status: 500}, anyStatus: true})).status).toBe(500);
});

test('a record that is cut short is no answer; a refusal stays one', async () => {
  // Android hands over what came before the connection broke, as if it were all.
  await expect(request('POST', `${address}/torn`, {anyStatus: true})).rejects.toMatchObject({status: undefined});
  await expect(request('GET', `${address}/torn?status=404`)).rejects.toMatchObject({status: 404});
  expect((await request('GET', `${address}/torn`, {as: 'text'})).data).toContain('order');
});

test.each(['/silent', '/slow-body'])('%s ends after its time-out, and when the caller gives up', async (path) => {
  await expect(request('GET', address + path, {timeout: 30})).rejects.toThrow('no answer within 0.03 s');
  const caller = new AbortController();
  const waiting = request('GET', address + path, {signal: caller.signal});
  setTimeout(() => caller.abort(), 20);
  await expect(waiting).rejects.toMatchObject({message: expect.stringContaining('cancelled'), status: undefined});
  await expect(request('GET', address + path, {signal: caller.signal})).rejects.toThrow('cancelled');
});

test('no connection rejects without a status', async () => {
  await expect(request('GET', 'http://127.0.0.1:1/')).rejects.toMatchObject({name: 'HttpError', status: undefined});
});
