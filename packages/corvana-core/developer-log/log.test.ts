import {afterAll, beforeAll, expect, test, vi} from 'vitest';
import {type Shop, startShop} from '../../../local-shop/shop';
import {adoptBuildConfig} from '../settings/build-config';
import {activateDeveloperMode, clearLogs, deActivateDeveloperMode, getLogs, log, setEventSession} from './log';

const ROUTE = 'POST /svc/events/v2/events/app-logs';
let shop: Shop;
beforeAll(async () => {
  shop = await startShop();
});
afterAll(() => shop.close());

test('only developer mode keeps and sends what is logged, and nobody sees secrets', async () => {
  adoptBuildConfig({eventServiceBaseUrl: `${shop.address}/svc/events`, appname: 'Velmora', project_id: '1001'});
  shop.answer(ROUTE, {body: '{}'}, 2);
  log('unheard');
  expect(getLogs()).toEqual([]);

  activateDeveloperMode();
  log('first', {customerAccessToken: 'x'});
  await vi.waitFor(() => expect(shop.requests(ROUTE)).toHaveLength(1));
  setEventSession({installId: 'i', sessionId: 's'});
  log('second');
  await vi.waitFor(() => expect(shop.requests(ROUTE)).toHaveLength(2));
  deActivateDeveloperMode();

  expect(getLogs().map(({data}) => data)).toEqual([['second'], ['first', {customerAccessToken: '***'}]]);
  const about = {app_name: 'Velmora', project_id: '1001', device_os: 'web'};
  expect(shop.requests(ROUTE).map(({body}) => (typeof body === 'string' ? JSON.parse(body) : body))).toEqual([
    {logs: [{params: getLogs()[1], ...about, install_id: '', session_id: ''}]},
    {logs: [{params: getLogs()[0], ...about, install_id: 'i', session_id: 's'}]},
  ]);

  const kept = getLogs();
  clearLogs();
  expect([getLogs().length, kept.length]).toEqual([0, 2]);
});
