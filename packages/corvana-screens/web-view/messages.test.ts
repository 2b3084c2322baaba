/*
 * Posts messages to `webViewHandleOnMessage` as if from various pages and watches its three ways
 * out: `onAction`, the event for listeners, and the log. The tests go from who is heard at all,
 * over what counts as news, to what is cut out of a message depending on its sender. The mocks are
 * shared by all tests and emptied before each.
 */
import {beforeEach, expect, test, vi} from 'vitest';
import {onEvent} from '#/corvana-core/hooks/events';
import {type MessageBridge, webViewHandleOnMessage} from './messages';

const log = vi.spyOn(console, 'log').mockImplementation(() => {});
const onAction = vi.fn();
const heard = vi.fn();
onEvent('corvana-webview-message', heard);

beforeEach(() => {
  vi.clearAllMocks();
});

const START = 'https://reviews.example/form';
/**
 * START is trusted as the place where the web view began, but without `isOwn` it does not speak
 * for the shop.
 */
const shop = {startUrl: START, shopOrigins: ['shop.example']};

/**
 * A string is posted as it is, so that a test can send what is no JSON. `from` is the sender's
 * address; 'now' is the bridge's own `url`, which listeners get.
 */
function post(message: unknown, from: string, trust: Partial<MessageBridge> = shop) {
  const data = typeof message === 'string' ? message : JSON.stringify(message);
  webViewHandleOnMessage({data, url: from}, {onAction, url: 'now', ...trust});
}

const goBack = {corvanaAction: {action: 'GO_BACK', params: {}}};

// Whole origins are compared: another path passes, "http:" in place of "https:" does not. In the
// last two cases `shopOrigins` holds undefined, which must not match a page that has no origin
// either.
test.each([
  ['the first page', START, shop, true],
  ['a page beside it', 'https://reviews.example/thanks', shop, true],
  ['a page of the shop', 'https://shop.example/', shop, true],
  ['a page of a trusted origin', 'https://pay.example/a', {startUrl: START, trustedOrigins: ['https://pay.example']}, true],
  ['another site', 'https://evil.example/?https://shop.example', shop, false],
  ['the shop without encryption', 'http://shop.example/', shop, false],
  ['a script that ends like the shop', 'javascript:steal()@shop.example', shop, false],
  ['a page of no origin', 'about:blank', shop, false],
  ['the text that it was opened with', 'about:blank', {shopOrigins: [undefined]}, true],
  ['a site that the text led to', 'https://evil.example/', {shopOrigins: [undefined]}, false],
  ['a frame without an origin in such a site', '', {shopOrigins: [undefined]}, false],
])('a message of %s', (_, from, trust, accepted) => {
  post(goBack, from, trust);
  // Matches loosely because the action from START also carries `isForeign`, while that from the
  // shop's page does not.
  expect(onAction.mock.calls).toEqual(accepted ? [[expect.objectContaining(goBack.corvanaAction)]] : []);
  expect(heard).not.toHaveBeenCalled();
});

// 'INIT_TEST' is no JSON and becomes an empty record. 7 and null are valid JSON without an action,
// and must get through the lookup and the log without an error.
test.each([
  ['INIT_TEST', {}],
  ['7', 7],
  ['null', null],
  ['{"a":1}', {a: 1}],
])('%s is news for whoever listens', (message, data) => {
  post(message, START);
  expect(heard).toHaveBeenCalledWith(expect.objectContaining({data, url: 'now'}));
  expect(onAction).not.toHaveBeenCalled();
});

// `JSON.parse` hands values to its reader from the inside out, and a name for which it answers
// undefined is dropped. That is how the parts are found however deep they lie, here within the
// list of MULTIPLE_ACTIONS.
test('only the shop may send page definitions and scripts; of a web view, a checkout may name the exits and other sites nothing', () => {
  const inner = {
    action: 'OPEN_INAPP_PAGE',
    inAppPage: {blocks: [{name: 'a'}]},
    OPEN_IN_WEBVIEW_extraStyle: 'steal()',
    params: {
      toolBarItems: [1],
      listDataSource: {methodName: 'customerAddressDelete'},
      attributes: {dataSource: {}, exitFrameRegexList: ['done']},
    },
  };
  const message = {corvanaAction: {action: 'MULTIPLE_ACTIONS', params: {actions: [inner]}}};
  post(message, START);
  const sent = () => onAction.mock.lastCall![0];
  // For START as another site, `attributes` goes as a whole, exits included, and both the inner
  // and the outer action are marked.
  const bare = {action: 'OPEN_INAPP_PAGE', params: {}, isForeign: true};
  expect(sent()).toEqual({action: 'MULTIPLE_ACTIONS', params: {actions: [bare]}, isForeign: true});
  // With `isOwn` the same page may act for the shopper: no marks, and `exitFrameRegexList`
  // survives as the one attribute.
  post(message, START, {...shop, isOwn: true});
  const withExits = {action: 'OPEN_INAPP_PAGE', params: {attributes: {exitFrameRegexList: ['done']}}};
  expect(sent()).toEqual({action: 'MULTIPLE_ACTIONS', params: {actions: [withExits]}});
  // A page on one of the `shopOrigins` is read without any reader, so its message arrives
  // unchanged, even without `isOwn`.
  post(message, 'https://shop.example/pages/a');
  expect(onAction).toHaveBeenLastCalledWith(message.corvanaAction);
});

test('the log names the message without its content', () => {
  post({corvanaAction: {action: 'LOGIN', params: {gk_access_token: 'secret-1'}}}, START);
  post({email: 'secret-2'}, START);
  // An action is logged by its name and other news by the names of its members; neither secret may
  // turn up.
  expect(log.mock.calls).toEqual([
    ['corvana webview event parsedData', 'LOGIN'],
    ['corvana webview event parsedData', ['email']],
  ]);
});
