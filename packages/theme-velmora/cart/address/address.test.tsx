/*
 * Draws the cart's address bar and checkout button against a local shop and checks which delivery
 * address the cart ends up with, and that the stored pincode goes with it. One shop, opened while
 * the module loads, serves the tests. They change the customer's record directly or act as a
 * second tab through the app's storage and the cart's own calls, then wait until the page has
 * caught up. Several also count the address requests, so that a needless or repeated one fails
 * even where the text on screen is right.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react';
import {expect, onTestFinished, test, vi} from 'vitest';
import {findCart} from '#/../local-shop/storefront/carts';
import {reloadAddressBook} from '#/commerce/addresses/book/address-book';
import {addCartDeliveryAddress} from '#/commerce/cart/buyer';
import {getCart} from '#/commerce/cart/stored-cart';
import {send} from '#/commerce/cart-changes/testing';
import {signInAs} from '#/commerce/customer/test-account';
import type {DeliveryAddress} from '#/commerce/types';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {checkoutBlocks} from '../../checkout/blocks';
import {tap} from '../../tile/testing';
import {comeBack, drawCart, fillCart, openCartShop, settle} from '../testing';
import {leaveToCard} from './address-upkeep';

const shop = await openCartShop();
registerBlockTypes(checkoutBlocks);
syncBlockStore();
/**
 * Looked up on every call and handed out as the shop's own record: a test that assigns to it
 * changes the account without the page being told.
 */
const asha = () => shop.context().world.customers.find(({email}) => email.startsWith('asha'))!;
const addresses = () => asha().addresses;
/**
 * Counts by the start of the operation's name. The tests take 1 as the count after a first
 * opening, so they rely on a request list that does not carry over from the test before.
 */
const sent = () => shop.requests().filter(({operation}) => operation?.startsWith('cartDeliveryAddresses')).length;

async function openCart() {
  await signInAs('asha');
  await fillCart(shop, {'tug-rope': 1});
  return drawCart('corvana/address-display', 'corvana/checkout-button');
}

test("the cart gets the default address once, then keeps the shopper's choice, and the pincode follows", async () => {
  const first = addresses()[0];
  // It must differ in its zip, or the pincode could not show which of the two addresses it
  // follows.
  const second = addresses().find(({zip}) => zip !== first!.zip);
  const {page, container} = await openCart();
  // The same choice is read in three places: the text drawn, the app's storage and the page's
  // state. They have to agree.
  const shown = () => [container.textContent, appStorageApi().getState().localPinCode, page.getState().cartAddressZip];
  await waitFor(() => expect(shown()).toEqual([expect.stringContaining(first!.address1!), first!.zip, first!.zip]), {
    timeout: 3000,
  });
  // The wait gives a second, unwanted request time to go out before the count.
  await settle(300);
  expect(sent()).toBe(1);

  tap('CHANGE');
  fireEvent.click(await screen.findByText(`${second!.zip}.`));
  await screen.findByText('CHANGE', {}, {timeout: 3000});
  await settle(300);
  expect(shown()).toEqual([expect.stringContaining(second!.address1!), second!.zip, second!.zip]);
  tap('CHANGE');
  // The list has been opened anew, and the chosen address has to come first in it and be the one
  // that is checked.
  const [top] = await screen.findAllByRole('radio');
  expect([top?.textContent, top?.getAttribute('aria-checked')]).toEqual([expect.stringContaining(second!.zip!), 'true']);
});

test("the cart follows the account's address that it has got, and no other", async () => {
  const {container} = await openCart();
  const [standard, other] = addresses();
  const bar = (text: string) => waitFor(() => expect(container.textContent).toContain(text), {timeout: 3000});
  await bar(standard!.address1!);
  async function inAccount(change: () => void) {
    change();
    await act(reloadAddressBook);
    await settle(300);
  }

  // The cart does not have this address, so its correction must cause no request: the count stays
  // at 1.
  await inAccount(() => Object.assign(other!, {address1: '1 Hill Street'}));
  expect(sent()).toBe(1);
  await inAccount(() => Object.assign(standard!, {address1: '2 Lake Road'}));
  await bar('2 Lake Road');
  await act(() => send('DELETE_ADDRESS', {id: `gid://shopify/MailingAddress/${standard!.id}`}));
  // Changes nothing more; it only has the address book read again, so that the page learns of the
  // deletion.
  await inAccount(() => {});
  await bar(addresses().at(-1)!.address1!);
  // One request for the default address, one for its correction and one for the address that
  // replaced the deleted one.
  expect(sent()).toBe(3);
});

test('a page that does not know of the chosen address yet does not put the default one in its place', async () => {
  await signInAs('asha');
  await fillCart(shop, {'tug-rope': 1});
  const {page} = drawCart('corvana/checkout-button');
  // Kept from before the address is added. Putting it back into the page below makes the page
  // older than the stored cart, which is the state under test.
  const before = getCart();
  const {id, ...chosen} = addresses().at(-1)!;
  await act(() => addCartDeliveryAddress({...chosen, countryCode: 'IN'} as DeliveryAddress));
  act(() => page.getState().setBlockData(before));
  await settle(500);
  const selected = getCart()?.delivery?.addresses.find((one) => one.selected)?.address;
  expect(selected?.address1).toBe(chosen.address1);
});

test('a page that still shows an earlier address does not bring its pincode back', async () => {
  await openCart();
  const [first, second] = [addresses()[0]!, addresses().find(({zip}) => zip !== addresses()[0]!.zip)!];
  const pincode = () => appStorageApi().getState().localPinCode;
  await waitFor(() => expect(pincode()).toBe(first.zip), {timeout: 3000});
  // Lets the page finish with the default address first, so that only the later choice is left to
  // work on.
  await settle(300);
  const {id, ...chosen} = second;
  await act(() => addCartDeliveryAddress({...chosen, countryCode: 'IN'} as DeliveryAddress));
  await settle(300);
  expect(pincode()).toBe(second.zip);
});

test('the last of two quick choices counts, also when the account is told late of the first one', async () => {
  const {container} = await openCart();
  const standard = addresses()[0];
  const other = addresses().find(({zip}) => zip !== standard!.zip);
  await waitFor(() => expect(container.textContent).toContain(standard!.address1), {timeout: 3000});
  await settle(300);
  async function choose({address1, zip}: {address1?: string; zip?: string}) {
    tap('CHANGE');
    const cards = await screen.findAllByRole('radio');
    // Both street and zip have to match, so that a card sharing just one of them is not taken.
    fireEvent.click(cards.find(({textContent}) => textContent?.includes(address1!) && textContent.includes(zip!))!);
    await screen.findByText('CHANGE', {}, {timeout: 3000});
  }
  // The wait of 2500 ms below outlasts this delay of 1500 ms, so the late answer has come in
  // before the cart is checked.
  shop.answer('customerDefaultAddressUpdate', {delay: 1500});
  await choose(other!);
  await choose(standard!);
  await settle(2500);
  const selected = getCart()?.delivery?.addresses.find((one) => one.selected)?.address;
  expect(selected?.address1).toBe(standard!.address1);
  expect(container.textContent).toContain(standard!.address1);
});

test('a cart in a tab that nobody looks at leaves the pincode as it is chosen elsewhere, until it is seen again', async () => {
  await openCart();
  const {zip} = addresses()[0]!;
  const pincode = () => appStorageApi().getState().localPinCode;
  await waitFor(() => expect(pincode()).toBe(zip));
  const visibility = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  // Restores the getter even when an expectation fails; otherwise later tests would run in a
  // hidden document.
  onTestFinished(() => visibility.mockRestore());
  await act(async () => appStorageApi().setState({localPinCode: '781001'}));
  await settle(100);
  expect(pincode()).toBe('781001');
  // Visible first, then the return: whatever reacts to the coming back must already read the new
  // state.
  visibility.mockReturnValue('visible');
  await comeBack();
  expect(pincode()).toBe(zip);
});

type Address = ReturnType<typeof addresses>[number];
/**
 * Copies the first address under a new id and street and returns the stored object itself. With
 * two addresses the copy gets id 5092, push returns 3 and index 2 is read.
 */
const addToAccount = (address1: string) =>
  addresses()[addresses().push({...addresses()[0]!, id: 5090 + addresses().length, address1}) - 1]!;
/**
 * The number becomes a global id again, by which the cart's address can be matched with the one in
 * the account.
 */
const deliver = ({id, ...address}: Address) =>
  addCartDeliveryAddress({...address, id: `gid://shopify/MailingAddress/${id}`} as DeliveryAddress);

/** Of the other tab this one hears what both keep, and its own list of addresses is from before. */
const otherTab: Record<string, (address1: string) => unknown> = {
  'saves an address for the cart': (address1) => {
    // Sends nothing to the cart: the new default address and the flag are all that is left behind,
    // and this tab has to deliver it.
    asha().defaultAddressId = addToAccount(address1).id;
    appStorageApi().setState({setCartAddress: true});
  },
  'chooses a new address': (address1) => deliver(addToAccount(address1)),
  'corrects the address': (address1) => deliver(Object.assign(addresses()[0]!, {address1})),
};

// Three deeds in two states of visibility make six cases.
test.each(
  Object.keys(otherTab).flatMap((does) =>
    ['visible', 'hidden'].map((state) => [does, state as DocumentVisibilityState] as const),
  ),
)('where another tab of the browser %s, this one does not undo it (%s)', async (does, state) => {
  const {container} = await openCart();
  await waitFor(() => expect(container.textContent).toContain(addresses()[0]!.address1));
  await waitFor(() => expect(sent()).toBe(1));
  await settle(300);
  const visibility = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(state);
  onTestFinished(() => visibility.mockRestore());
  await act(async () => otherTab[does]!('9 Riverside Road'));
  // Counted after the other tab's own request, so that only what this tab sends while hidden would
  // raise it.
  const before = sent();
  await settle(500);
  if (state === 'hidden') expect(sent()).toBe(before);
  visibility.mockReturnValue('visible');
  await comeBack();
  await settle(1000);
  await waitFor(() => {
    // Asks the shop's own cart, since the text on screen could be right while the shop holds
    // another address.
    expect(findCart(shop.context(), getCart()!.id)?.address?.address1).toBe('9 Riverside Road');
    expect(container.textContent).toContain('9 Riverside Road');
  });
  // The first is the default address at opening. The second comes from the other tab or, where
  // that one only saved an address, from this tab.
  expect(sent()).toBe(2);
});

test('the cart gets each address that another tab saves for it, not the first one again in the place of the second', async () => {
  await openCart();
  await waitFor(() => expect(sent()).toBe(1));
  // Each round adds an address with a new id and makes it the default, so the second street is
  // reached only if the page reads the account again.
  for (const street of ['9 Riverside Road', '10 Hill Road']) {
    await settle(500);
    await act(async () => otherTab['saves an address for the cart']!(street));
    await waitFor(() => expect(findCart(shop.context(), getCart()!.id)?.address?.address1).toBe(street));
  }
});

test('what another tab saves for the cart is read first, also after a choice has ended the wish for one that was saved here', async () => {
  await signInAs('asha');
  await fillCart(shop, {'tug-rope': 1});
  // The book is read before the other tab saves, so the list held here lacks the new address when
  // the cart is drawn.
  await reloadAddressBook();
  leaveToCard();
  // Ends the wish made here; the next line sets the same flag again, this time for an address that
  // only the account knows.
  appStorageApi().setState({setCartAddress: false});
  otherTab['saves an address for the cart']!('9 Riverside Road');
  await drawCart('corvana/address-display', 'corvana/checkout-button');
  await settle(1500);
  expect(findCart(shop.context(), getCart()!.id)?.address?.address1).toBe('9 Riverside Road');
});
