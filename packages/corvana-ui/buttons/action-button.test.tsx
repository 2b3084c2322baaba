/*
 * Draws the button inside a real form page and follows a press from the action sent, through the
 * spinner and the lock against a second press, to the message shown at the end. The page's
 * onAction is played by a helper that records what arrives and answers as each test tells it. The
 * last table leaves the page aside and checks the colour functions directly.
 */
import {act, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import type {Action, AnyRecord} from '#/corvana-core/types';
import {openOutside} from '#/corvana-screens/actions/outside';
import {color, styles} from '#/corvana-ui/theme/tokens';
import {HttpError} from '#/platform/http';
import {openUrl} from '#/platform/links';
import {StyleSheet} from '#/platform/views';
import {registerFormBlocks} from '../fields/register';
import {drawForm, field, tap} from '../fields/test-form';
import {type ButtonLookProps, containerStyle, labelStyle, spinnerColor} from './ui-kit-button-look';

vi.mock('#/platform/links', async (original) => ({...(await original<object>()), openUrl: vi.fn(async () => {})}));
registerFormBlocks();
vi.spyOn(console, 'warn').mockImplementation(() => {});

/**
 * Messages travel through the same onAction as the button's own action, so they are sorted into
 * `told` and leave `sent` to count presses. `answer` decides how the action ends: by resolving,
 * rejecting or staying open.
 */
function drawButton(attributes: AnyRecord, answer: () => Promise<unknown>, state?: AnyRecord) {
  const sent: Action[] = [];
  const told: unknown[] = [];
  const onAction = async (action?: Action | null) => {
    if (action?.action === 'SHOW_MESSAGE') return told.push(action.params?.title);
    sent.push(action!);
    return answer();
  };
  // The attributes come last and may replace the action, but `press` finds the button by the name
  // "Save", so the content has to stay.
  const button = field('button', {content: 'Save', corvanaAction: {action: 'SAVE'}, ...attributes});
  return {...drawForm([button], {onAction, state}), sent, told, press: () => tap(screen.getByRole('button', {name: 'Save'}))};
}

const spins = () => Boolean(screen.queryByRole('progressbar'));

test('the whole action is sent', async () => {
  const corvanaAction = {action: 'OPEN_INAPP_PAGE', pageId: 'help', params: {from: 'cart', data: 'old'}};
  const {press, sent} = drawButton({corvanaAction}, async () => {});
  await press();
  // toEqual passes over keys whose value is undefined, such as the `t` that the button adds to
  // what it sends. The stale `data` of the page's action must not come through.
  expect(sent).toEqual([{action: 'OPEN_INAPP_PAGE', pageId: 'help', params: {from: 'cart', onAction: expect.any(Function)}}]);
});

// An address in the params wins over the one beside them, but an empty one does not count, so the
// second row still opens the vet's page.
test.each<[Action, string]>([
  [{action: 'OPEN_URL', url: 'https://vet.example'}, 'https://vet.example'],
  [{action: 'OPEN_URL', url: 'https://vet.example', params: {url: ''}}, 'https://vet.example'],
  [{action: 'OPEN_URL', url: 'https://vet.example', params: {url: 'tel:1800'}}, 'tel:1800'],
])('%j opens %s', async (corvanaAction, address) => {
  vi.mocked(openUrl).mockClear();
  const {press, sent} = drawButton({corvanaAction}, async () => {});
  await press();
  // The recorded action goes through the real openOutside, which shows that what the button sends
  // is still in a shape that can be opened.
  await openOutside(sent[0]!, {handleAction: async () => {}});
  expect(vi.mocked(openUrl).mock.calls).toEqual([[address]]);
});

// A page value of false hides the spinner although the action runs, yet the second press is still
// dropped: the lock does not depend on what is drawn.
test.each([
  [{}, true],
  [{loadingButton: false}, false],
])('with the page state %j a second press is dropped while the first runs', async (state, showsSpinner) => {
  // Keeps the promise's resolve, so that the test decides when the first action ends.
  let finish = () => {};
  const {press, sent} = drawButton({}, () => new Promise<void>((resolve) => (finish = resolve)), state);
  await press();
  await press();
  expect([sent.length, spins()]).toEqual([1, showsSpinner]);
  await act(async () => finish());
  expect(spins()).toBe(false);
  await press();
  expect(sent).toHaveLength(2);
});

// Here the page asks for the spinner, and it does not block the press. The string "true" is no
// boolean and is ignored, as is a value under a key that the button does not watch.
test.each([
  [{}, {loadingButton: true}, true],
  [{}, {loadingButton: 'true'}, false],
  [{loadingRequired: false}, {loadingButton: true}, false],
  [{loadingKey: 'saving'}, {loadingButton: true}, false],
  [{loadingKey: 'saving'}, {saving: true}, true],
])('a button with %j on a page with %j spins: %s, and takes a press', async (attributes, state, spinning) => {
  const {press, sent} = drawButton(attributes, async () => {}, state);
  await press();
  expect([spins(), sent.length]).toEqual([spinning, 1]);
});

const telling = {showMessage: true, successMessage: 'Saved'};

// Without showMessage a refusal stays silent, but a rejection is told anyway. An answer of
// undefined counts as success, and a refusal without a message says nothing. An HTML error body
// gives way to a general text, and an empty message to the one inside `data`.
test.each<[AnyRecord, () => Promise<unknown>, string[]]>([
  [telling, async () => undefined, ['Saved']],
  [telling, async () => ({status: 'fail', message: 'Only 2 left'}), ['Only 2 left']],
  [telling, async () => ({status: false, message: 'No such code'}), ['No such code']],
  [telling, async () => ({status: 'error'}), []],
  [{}, async () => ({status: 'fail', message: 'Only 2 left'}), []],
  [{}, () => Promise.reject(new Error('Lost')), ['Lost']],
  [{}, () => Promise.reject(new HttpError('GET /svc: 500', 500, '<html>')), ['Something went wrong']],
  [{}, () => Promise.reject(new HttpError('GET /svc: 429', 429, {message: 'Too many codes'})), ['Too many codes']],
  [telling, () => Promise.reject({message: '', data: {message: 'Refused'}}), ['Refused']],
  [telling, () => Promise.reject(undefined), []],
])('outcome %#: the shopper is told what happened', async (attributes, answer, messages) => {
  const {press, told} = drawButton(attributes, answer);
  await press();
  expect([told, spins()]).toEqual([messages, false]);
});

const red = {text: {color: 'red'}};

// The custom red reaches the spinner in both of its rows, but the label only where fontColor is
// set as well, and there it beats the blue. The status "constructor" is a name that every plain
// object inherits, and it must fall back to the primary look like any unknown status.
test.each<[ButtonLookProps, unknown[]]>([
  [{outline: true, status: 'danger'}, ['transparent', color.danger, color.danger, color.danger]],
  [{outline: true, status: 'light'}, ['transparent', color.light, color.dark, color.demiDark]],
  [{small: true, status: 'success'}, [color.success, 'transparent', color.white, color.white]],
  [{link: true, status: 'grey'}, ['transparent', color.grey, color.grey, color.white]],
  [{status: 'constructor'}, [color.primary, 'transparent', color.white, color.white]],
  [{__corvanaCustomStyles: red}, [color.primary, 'transparent', color.white, 'red']],
  [{__corvanaCustomStyles: red, fontColor: 'blue'}, [color.primary, 'transparent', 'red', 'red']],
])('fill, border, label and spinner of %j', (props, colors) => {
  // Flattening merges the style lists into one object in which later entries win, so the colours
  // compared are the ones that take effect.
  const {backgroundColor, borderColor} = StyleSheet.flatten(containerStyle(props, styles));
  expect([
    backgroundColor,
    borderColor,
    StyleSheet.flatten(labelStyle(props, styles)).color,
    spinnerColor(props, styles),
  ]).toEqual(colors);
});
