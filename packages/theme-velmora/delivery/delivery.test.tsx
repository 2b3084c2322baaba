/*
 * Draws the delivery lines and the pincode chooser over a test shop, and checks their words, the
 * requests they send and the pincode that is saved. `savePincode` sets the place before a line is
 * drawn, `check` works the chooser as a shopper would, and `saved` reads back what was kept. The
 * expected dates hold only with the clock that is set before each test.
 */
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react';
import {beforeEach, expect, test} from 'vitest';
import {heard, quietMoment} from '#/commerce/cart-changes/testing';
import {testPage} from '#/commerce/product-lists/testing';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {queryClient} from '#/platform/query';
import {pause} from '#/platform/time';
import {drawBlock, openTileShop, savePincode, tap, tracked} from '../tile/testing';
import {EddWidget as CartEddWidget} from './cart-edd-widget';
import {EddWidget} from './edd-widget';
import {RecommendationEdd} from './recommendation-edd';

const shop = await openTileShop();
// Wednesday, 14 January 2026, 11:30 in India. It is set before each test because one of them moves
// the clock on by a day.
beforeEach(() => shop.clock.set(new Date('2026-01-14T06:00:00Z')));

const sku = 'VEL-1001-1';
/**
 * A product with a later day than the others: for 781001 it comes on 22 January, not on the 20th.
 */
const cedarBed = shop.context().world.products.find(({handle}) => handle === 'cedar-bed')!.variants[0]!.sku;
const saved = () => appStorageApi().getState().localPinCode;

// The whole text is compared, spaces included. The cart line is put together from "Fast ",
// "Delivery by " and "Thu, 15 Jan"; the recommendation gets its answer as a prop.
test.each([
  ['110001', '2 hours', <EddWidget key="banner" skuData={sku} isBanner />],
  ['781001', ' Tuesday, 20 Jan', <EddWidget key="banner" skuData={sku} isBanner />],
  [
    '560001',
    'Fast Delivery by Thu, 15 Jan',
    <CartEddWidget key="cart" skuData={sku} skuList={`VEL-1002-1,${sku}`} qtyList="1,2" />,
  ],
  [
    '110001',
    'Delivery by Fri',
    <RecommendationEdd key="card" eddResponse={{deliveryDate: 'set', dayCount: 2, appMessage: 'Fri'}} />,
  ],
])('for %s a line reads "%s"', async (pincode, text, line) => {
  savePincode(pincode);
  const {container} = render(line, testPage());
  await waitFor(() => expect(container.textContent).toBe(text));
});

test('products that are drawn together share one request, and each keeps its own day', async () => {
  savePincode('781001');
  const {container} = render(
    ['VEL-1002-1', 'cedar', 'VEL-1002-1'].map((name, place) => (
      <EddWidget key={place} skuData={name === 'cedar' ? cedarBed : name} isBanner />
    )),
    testPage(),
  );
  await waitFor(() => expect(container.textContent).toBe(' Tuesday, 20 Jan Thursday, 22 Jan Tuesday, 20 Jan'));
  // Three lines with two different skus make one request, in which the repeated sku stands once.
  expect(shop.requests('/svc/promise/edd').map(({query}) => query.skuid)).toEqual([`VEL-1002-1,${cedarBed}`]);
});

test("a cart line's day stays while more pieces are asked about, and is not told of another place", async () => {
  savePincode('781001');
  const line = (pieces: number) => <CartEddWidget skuData={sku} skuList={sku} qtyList={String(pieces)} />;
  const {container, rerender} = render(line(1), testPage());
  await waitFor(() => expect(container.textContent).toContain('20 Jan'));
  // The answer for two pieces is held back, so the day seen below can only be the one kept from
  // the question about one piece.
  const release = shop.hold('*/cartedd');
  rerender(line(2));
  await waitFor(() => expect(shop.requests('*/cartedd')).toHaveLength(2));
  expect(container.textContent).toContain('20 Jan');
  act(() => savePincode('560001'));
  // The single space is that of `EmptyDeliveryRow`: a day promised for the old place must not
  // stand under the new one.
  expect(container.textContent).toBe(' ');
  release();
  await waitFor(() => expect(container.textContent).toContain('15 Jan'));
});

test("a gap in the service's answer costs no line of the cart", async () => {
  savePincode('781001');
  // The empty entry comes first, so the line has to be found behind it.
  shop.answer('*/cartedd', {body: [null, {skuId: sku, deliveryDate: '20', deliveryDay: 'Tue', appMessage: 'Tue, 20 Jan'}]});
  const {container} = render(<CartEddWidget skuData={sku} skuList={sku} qtyList="1" />, testPage());
  await waitFor(() => expect(container.textContent).toContain('20 Jan'));
});

const drawChooser = () => drawBlock('corvana/pin-chooser', [{}], {}, {variant: {node: {id: '1', sku}}}).container;

/**
 * Once a place is shown, the field is hidden behind "Change pincode". While the field is open,
 * that button is missing and the step is skipped.
 */
function check(pincode: string) {
  if (screen.queryByLabelText('Change pincode')) tap('Change pincode');
  fireEvent.change(screen.getByPlaceholderText('Enter pincode'), {target: {value: pincode}});
  tap('Check');
}

test('a place that is not served does not keep the promise of the place before it', async () => {
  const chooser = drawChooser();
  // The same pincode is checked twice, first as a new place and then as the one already saved;
  // both must give the full promise. The pattern starts at the beginning of the text, so after the
  // next pincode a leftover "Superfast" would fail the test.
  for (const _ of ['new', 'saved']) {
    check('110001');
    await waitFor(() => expect(chooser.textContent).toMatch(/^Superfast delivery in 2 hours110001, New Delhi/));
  }
  check('744101');
  await waitFor(() => expect(chooser.textContent).toMatch(/^Delivery by 3 to 5 days\.744101, Port Blair/));
  expect(saved()).toBe('744101');
});

test('the field for another pincode stays while the promise for the present one is renewed', async () => {
  savePincode('781001');
  const chooser = drawChooser();
  await waitFor(() => expect(chooser.textContent).toContain('20 Jan781001'));
  tap('Change pincode');
  shop.clock.set(new Date('2026-01-15T06:00:00Z'));
  await act(() => queryClient.invalidateQueries());
  await quietMoment();
  // The second request proves that the renewal took place. Without it, the open field would prove
  // nothing.
  expect(shop.requests('/svc/promise/edd')).toHaveLength(2);
  screen.getByPlaceholderText('Enter pincode');
});

test('another size shows its own date, also while the field for another pincode is open', async () => {
  savePincode('781001');
  const {container, page} = drawBlock('corvana/pin-chooser', [{}], {}, {variant: {node: {id: '1', sku}}});
  await waitFor(() => expect(container.textContent).toContain('20 Jan781001'));
  tap('Change pincode');
  // The open field closes when the size changes: the text ends with the saved pincode again, next
  // to the new date.
  act(() => page.getState().setPageStateVar('variant', {node: {id: '2', sku: cedarBed}}));
  await waitFor(() => expect(container.textContent).toContain('22 Jan781001'));
});

test('an unknown pincode is refused and reported; a short one and a failed lookup are not reported; none is saved', async () => {
  savePincode('400001');
  drawChooser();
  await screen.findByText('400001, Mumbai');
  shop.answer('/svc/promise/GetPincodeDetails', {status: 500});
  check('560001');
  // The failing answer serves one request only. Without this wait, the next pincode could be the
  // one to receive it.
  await waitFor(() => expect(shop.requests('/svc/promise/GetPincodeDetails')).toHaveLength(1));
  check('999999');
  check('11000');
  await waitFor(() => expect(heard.messages).toEqual(['Please enter valid pincode']));
  await quietMoment();
  expect([saved(), tracked('edd_checked')]).toEqual(['400001', [{pincode: '999999', location: 'pdp'}]]);
});

test('a second tap asks nothing new, and a slow answer does not save its pincode over the one that was checked after it', async () => {
  drawChooser();
  // Only the first lookup is slow, so the second pincode is answered and saved before it.
  shop.answer('/svc/promise/GetPincodeDetails', {delay: 300});
  check('110001');
  await waitFor(() => expect(shop.requests('/svc/promise/GetPincodeDetails')).toHaveLength(1));
  tap('Check');
  check('781001');
  await waitFor(() => expect(saved()).toBe('781001'));
  // Longer than the 300 ms delay, so the late answer for 110001 has arrived by the time the saved
  // pincode is read again.
  await act(() => pause(500));
  expect(saved()).toBe('781001');
  expect(shop.requests('/svc/promise/GetPincodeDetails').map(({query}) => query.cpin)).toEqual(['110001', '781001']);
});
