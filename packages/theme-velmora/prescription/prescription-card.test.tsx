/*
 * Drives the prescription card from the shopper's side, against a test shop whose requests can be
 * counted, refused or held back. The cart is filled through the same actions that the app sends,
 * then the card is drawn and tapped. Results are read from the stored cart, from the messages the
 * shopper heard and from the requests that reached the shop. The later tests hold the shop's
 * answers to fix the order in which overlapping cart changes happen.
 */
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react';
import {beforeEach, expect, test, vi} from 'vitest';
import {getCart} from '#/commerce/cart/stored-cart';
import {contents} from '#/commerce/cart/testing';
import {heard, listed, quietMoment, send} from '#/commerce/cart-changes/testing';
import {signInAs} from '#/commerce/customer/test-account';
import type {ShopifyCart} from '#/commerce/types';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {OverlayRoot, showAlert} from '#/platform/overlays';
import {takePhoto} from '#/platform/pickers';
import {CameraRefused} from '#/platform/pickers/types';
import {checkoutBlocks} from '../checkout/blocks';
import {PickerSheetRoot} from '../design/picker-sheet';
import {prescriptionOf} from '../product/prescription-attribute';
import {drawPage, openBuyingShop, textOf} from '../product/test-page';
import {setSettings} from '../settings/settings';
import {tap} from '../tile/testing';

// With spy the real modules keep working while their calls are recorded, so dialogs still open and
// a single test can replace takePhoto.
vi.mock('#/platform/overlays', {spy: true});
vi.mock('#/platform/pickers', {spy: true});

const shop = await openBuyingShop();

const ATTACH = 'Attach Prescription (Optional)';
const BOTH = {'renal-diet': 2, 'tug-rope': 1};
const REFUSAL = {body: {errors: [{message: 'Not today'}]}};

// The card asks for its status text under this address, so it has to be set before a card is
// drawn.
beforeEach(() => setSettings({prescriptionApiBaseUrl: `${shop.address}/svc/backend`}));

/**
 * Leaves the cart as in BOTH: two of a diet that needs a prescription and one toy that does not.
 * The diet's own attribute is there to show that attaching keeps it.
 */
async function openCart(...more: string[]) {
  await send('ADD_TO_CART_V2', {
    ...listed(shop, 'renal-diet'),
    quantity: 2,
    customAttributes: [{key: 'ATCSource', value: 'search'}],
  });
  await send('ADD_TO_CART_V2', listed(shop, 'tug-rope'));
  render(
    <OverlayRoot>
      <PickerSheetRoot />
    </OverlayRoot>,
  );
  return drawPage(['theme-velmora/prescription-card', ...more], getCart());
}

/** Through the browser's own dialog. */
async function choose(files: File[]) {
  tap(ATTACH);
  await screen.findByText('Upload your prescription');
  tap('File Manager');
  const field = document.querySelector('input[type=file]')!;
  // Closing the browser's file dialog without a choice fires cancel and no change, so an empty
  // list takes the other branch.
  if (files.length > 0) fireEvent.change(field, {target: {files}});
  else fireEvent(field, new Event('cancel'));
}

/**
 * The space and the # would need escaping if the name became part of an address.
 */
const photo = () => new File(['a scan'], 'rx #1.png', {type: 'image/png'});
/**
 * Reads the stored cart at each call, so the line is the current one even after a change.
 */
const lineOf = (handle: string) => getCart()!.lines.nodes.find(({merchandise}) => merchandise.product.handle === handle)!;

test('a cart without a diet has no card', async () => {
  await send('ADD_TO_CART_V2', listed(shop, 'tug-rope'));
  expect(drawPage(['theme-velmora/prescription-card'], getCart()).container.textContent).toBe('');
});

test('the file is put on the cart and on the diet, which keeps its own attributes; it leaves with the diet', async () => {
  const {page} = await openCart();
  await choose([photo()]);
  await screen.findByText('Prescription attached');
  const url = prescriptionOf(getCart())!;
  expect(await (await fetch(url)).text()).toBe('a scan');
  // The toy's line must stay without the address, as markLines touches only lines that need a
  // prescription.
  expect([prescriptionOf(lineOf('renal-diet')), prescriptionOf(lineOf('tug-rope'))]).toEqual([url, undefined]);
  expect(lineOf('renal-diet').attributes).toContainEqual({key: 'ATCSource', value: 'search'});
  expect([contents(getCart()), heard.messages]).toEqual([BOTH, ['Prescription uploaded']]);
  expect(prescriptionOf(page.getState().blockData as ShopifyCart)).toBe(url);
  await waitFor(() => expect(textOf('vet-will-contact')).toContain('verify your prescription'));
  // The first question is asked when the card is drawn, the second once the cart was changed.
  await waitFor(() =>
    expect(shop.requests('*/appointmentStatusMsg/cart').map(({query}) => query.isUploaded)).toEqual(['false', 'true']),
  );

  // Counted before the removal, which should add two requests: one for the lines and one for the
  // cart's attribute. The two clicks fall into one act, before the card is drawn anew, so a second
  // run would show up as additional requests.
  const changes = shop.requests('CartManage').length;
  const remove = screen.getByLabelText('Remove prescription');
  act(() => {
    remove.click();
    remove.click();
  });
  await waitFor(() => expect(screen.queryByText('Next steps')).toBeNull());
  expect([contents(getCart()), prescriptionOf(getCart())]).toEqual([{'tug-rope': 1}, undefined]);
  expect(shop.requests('CartManage').length - changes).toBe(2);
});

// The refusal is set for more than one request because attachPrescription tries the lines twice.
// In the last case the first answer lets the lines through, so the refusal meets the cart's
// attribute, which is changed after them.
test.each([
  ['the upload', () => shop.answer('*/upload', {status: 413})],
  ['an upload without an address', () => shop.answer('*/upload', {body: {}})],
  ['the change of the lines', () => shop.answer('CartManage', REFUSAL, 9)],
  ["the cart's attribute", () => [shop.answer('CartManage', {}), shop.answer('CartManage', REFUSAL, 9)]],
])('when %s fails, all lines stay and nothing counts as attached', async (_name, trouble) => {
  await openCart();
  trouble();
  await choose([photo()]);
  await waitFor(() => expect(heard.messages).toContain('Something went wrong'));
  await screen.findByText(ATTACH);
  expect([contents(getCart()), prescriptionOf(getCart())]).toEqual([BOTH, undefined]);
  expect(heard.messages).not.toContain('Prescription uploaded');
});

test('while the file is on its way nothing can be ordered without it', async () => {
  // The checkout button's type must be registered before the page that contains it is drawn.
  registerBlockTypes(checkoutBlocks);
  syncBlockStore();
  await signInAs('asha');
  await openCart('corvana/checkout-button');
  await screen.findByText('Place Order');
  // Holding the upload keeps the mutation in usePrescription running, so the button can be looked
  // at in that state. It must lose its text now and get it back after the release.
  const release = shop.hold('*/upload');
  await choose([photo()]);
  await waitFor(() => expect(textOf('place-order-button')).toBe(''));
  release();
  await screen.findByText('Prescription attached');
  await screen.findByText('Place Order');
});

/** What is done before the store has answered an earlier change. */
async function whileStoreIsBusy(...steps: (() => unknown)[]) {
  // The toy's change to 2 is sent but not awaited: it cannot end before the release below, and
  // waiting for it here would block for good. The steps therefore meet a cart change that is still
  // open. This is also why the tests that use this expect two toys.
  const release = shop.hold('CartManage');
  void send('UPDATE_CART_V2', {lineItemId: lineOf('tug-rope').id, quantity: 2});
  for (const step of steps) {
    // The quiet moment lets a step get as far as it can before the next begins, which makes
    // 'before' and 'after' real orders.
    await step();
    await act(quietMoment);
  }
  release();
}

const upload = () => choose([photo()]);
/**
 * Returns nothing to wait for, since the store answers only after all steps have been started.
 */
const takeThird = () => void send('UPDATE_CART_V2', {lineItemId: lineOf('renal-diet').id, quantity: 3});

test.each([
  ['before', [takeThird, upload]],
  ['after', [upload, takeThird]],
])('a diet of which one more is taken just %s the upload ends keeps its new quantity', async (_, steps) => {
  await openCart();
  await whileStoreIsBusy(...steps);
  await screen.findByText('Prescription attached');
  expect(contents(getCart())).toEqual({'renal-diet': 3, 'tug-rope': 2});
});

/**
 * This one comes without the ATCSource attribute and so gets a line of its own. The diet then
 * counts 2 + 1 = 3 on two lines, and both must carry the prescription.
 */
const addAnother = () => void send('ADD_TO_CART_V2', listed(shop, 'renal-diet'));

test.each([
  ['before', [addAnother, upload]],
  ['after', [upload, addAnother]],
])('a diet that is added just %s the upload ends gets the prescription too, and leaves with it', async (_, steps) => {
  await openCart();
  await whileStoreIsBusy(...steps);
  await screen.findByText('Prescription attached');
  expect(contents(getCart())).toEqual({'renal-diet': 3, 'tug-rope': 2});
  expect(getCart()!.lines.nodes.filter(prescriptionOf)).toHaveLength(2);
  // The diet added just before the removal has to go as well, which leaves the two toys.
  await whileStoreIsBusy(addAnother, () => tap('Remove prescription'));
  await waitFor(() => expect(screen.queryByText('Next steps')).toBeNull());
  expect([contents(getCart()), heard.messages]).toEqual([{'tug-rope': 2}, ['Prescription uploaded']]);
});

test('a refused removal keeps the diet and its prescription', async () => {
  await openCart();
  await choose([photo()]);
  await screen.findByText('Prescription attached');
  // The lines are still in the cart after the refusal, so removePrescription throws before it
  // clears the cart's attribute, and the card goes on showing the prescription.
  shop.answer('CartManage', REFUSAL, 9);
  tap('Remove prescription');
  await waitFor(() => expect(heard.messages).toContain('Something went wrong'));
  await screen.findByText('Prescription attached');
  expect(contents(getCart())).toEqual(BOTH);
});

test('a dialog that is closed without a file changes nothing', async () => {
  await openCart();
  // The focus is set by hand so that the end of the test can check that it comes back to this
  // button.
  screen.getByText(ATTACH).closest<HTMLElement>('[tabindex]')!.focus();
  await choose([]);
  await act(quietMoment);
  // A cancelled choice leaves the sheet open, because attachFrom returns before it closes it.
  tap('Close');
  await waitFor(() => expect(screen.queryByText('File Manager')).toBeNull());
  expect(document.activeElement?.textContent).toBe(ATTACH);
  expect([screen.getByText(ATTACH), shop.requests('*/upload'), heard.messages]).toEqual([expect.anything(), [], []]);
});

test('a shopper who has refused the camera for good is told where to allow it', async () => {
  // The refused camera is logged as a warning by pick, which would only clutter the test's output.
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.mocked(takePhoto).mockRejectedValue(new CameraRefused());
  await openCart();
  tap(ATTACH);
  await screen.findByText('Upload your prescription');
  tap('Camera');
  await waitFor(() => expect(showAlert).toHaveBeenCalledOnce());
  // The third argument of showAlert holds the buttons.
  expect(vi.mocked(showAlert).mock.lastCall?.[2]?.map(({text}) => text)).toEqual(['Open Settings', 'Cancel']);
});
