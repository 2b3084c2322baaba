/*
 * Checks that secrets in actions are masked wherever they sit, that the action passed in stays
 * unchanged, and that records without secrets come back as the same object.
 */
import {expect, test} from 'vitest';
import {redactAction} from './redact-action';

// The rows cover member names in any case, nested lists, reset and order links, an address packed
// inside another, and an action held as JSON text. The name "key" is masked in an address but left
// alone as a member.
test.each([
  [
    {action: 'LOGIN', params: {email: 'a@b.example', Password: 'x'}},
    {action: 'LOGIN', params: {email: 'a@b.example', Password: '***'}},
  ],
  [
    {params: {customFormData: [{newPassword: 'x'}, {phoneOTP: 1234}]}},
    {params: {customFormData: [{newPassword: '***'}, {phoneOTP: '***'}]}},
  ],
  [{url: 'https://shop.example/account/reset/77/abc?x=1'}, {url: 'https://shop.example/account/reset/***'}],
  [{url: 'https://shop.example/in?page=2&accessToken=abc#top'}, {url: 'https://shop.example/in?page=2&accessToken=***#top'}],
  [
    {url: `app://open?link=${encodeURIComponent('https://shop.example/account/reset/77/abc')}`},
    {url: `app://open?link=${encodeURIComponent('https://shop.example/account/reset/***')}`},
  ],
  [{url: 'https://shop.example/cart/c/abc?key=opens'}, {url: 'https://shop.example/cart/c/abc?key=***'}],
  [{url: 'https://shop.example/account/activate/77/abc'}, {url: 'https://shop.example/account/activate/***'}],
  [{params: {url: 'https://shop.example/9/orders/abc/authenticate?x=1'}}, {params: {url: 'https://shop.example/9/orders/***'}}],
  [{data: {action: '{"params":{"password":"x","key":"size"}}'}}, {data: {action: '{"params":{"password":"***","key":"size"}}'}}],
])('%j is told as %j', (action, told) => {
  // The clone is taken before the call, so the last expectation would notice a mask written into
  // the original.
  const original = structuredClone(action);
  expect(redactAction<unknown>(action)).toEqual(told);
  expect(action).toEqual(original);
});

test('an action without secrets is published as it is', () => {
  // "50%" is no valid escape, so decoding it throws and the value has to stay as it was.
  const action = {action: 'OPEN_INAPP_PAGE', url: 'https://shop.example/a?b=50%', params: {list: [1]}};
  expect(redactAction(action)).toBe(action);
});

test('records that hold themselves come to an end, and their secrets are masked', () => {
  const page: Record<string, unknown> = {token: 'x'};
  page.self = page;
  const told = redactAction(page);
  expect(told.token).toBe('***');
  // The copy must point to itself, not to the original, which still holds the token.
  expect(told.self).toBe(told);
});
