import type {Page} from 'playwright-core';
import {afterAll, expect, test} from 'vitest';
import {button, closeBrowser, type OpenApp, openApp} from './app';
import {pastWelcome} from './past-welcome';

afterAll(closeBrowser);

const newOrders = ({shop}: OpenApp) => shop.context().world.orders.filter(({cartToken}) => cartToken);

const run = (page: Page, action: object) => page.evaluate(`velmora.app.run(${JSON.stringify(action)})`);

async function signIn(page: Page, phone = '9876543210') {
  await page.getByTestId('mobile-number').fill(phone);
  await button(page, 'Receive OTP').click();
  await page.getByText('Edit phone number').waitFor();
  await page.keyboard.type('123456');
}

/** From the home page as a guest to Asha's cart with a bag of food, and a way to pay chosen. */
async function upToPayment(method: string, switches: string[] = []) {
  const app = await openApp({script: pastWelcome, switches});
  const {page} = app;
  await page.getByText('Dog food', {exact: true}).first().click();
  await page.getByText('Shop by need').waitFor({state: 'hidden'});
  const kibble = app.shop.context().world.products.find(({handle}) => handle === 'brisko-chicken')!;
  await page.getByTestId(`tile-${kibble.id}`).filter({visible: true}).getByText('Chicken Kibble').click();
  await page.getByTestId('variant-card-3 kg').last().click();
  await page.getByTestId('add-to-cart-button').last().click();
  await page.getByText('View Cart').last().click();
  await button(page, 'LOG IN').click();
  await signIn(page);
  await page.getByTestId('pay-using-button').last().click();
  await button(page, method).click();
  const placeOrder = page.getByTestId('place-order-button').last();
  const amount = Number((await placeOrder.getByText(/^₹/).textContent())!.slice(1));
  return {...app, placeOrder, amount};
}

async function seeOrderAndEmptyCart(page: Page, total: number) {
  await page.getByText('Yay! Order Placed').waitFor();
  const orderPage = page.frameLocator('iframe');
  await orderPage.getByText('Thank you for order #1015').waitFor();
  await orderPage.getByRole('row', {name: `Total ₹${total}`}).waitFor();
  await run(page, {action: 'OPEN_CART'});
  await page.getByText('Your cart is empty').last().waitFor();
}

test('from the home page to an order that is paid online: two taps and a closed connection make one order', async () => {
  const app = await upToPayment('UPI');
  const {page, shop, amount} = app;
  shop.answer('POST /svc/backend/order/create-paid-order', {drop: 'answer'});
  await app.placeOrder.dblclick();
  await page.getByTestId('gateway-amount').getByText(`₹${amount}`).waitFor();
  await button(page, 'Pay').click();
  await seeOrderAndEmptyCart(page, amount);

  const {addresses, defaultAddressId} = shop.context().world.customers[0]!;
  const {address1, zip} = addresses.find(({id}) => id === defaultAddressId)!;
  expect(newOrders(app)).toMatchObject([{total: amount, financialStatus: 'PAID', address: {address1, zip}}]);
  expect(shop.requests('POST /svc/backend/app/create-Razorpay-Order')).toHaveLength(1);
  const [first, repeat] = shop.requests('POST /svc/backend/order/create-paid-order');
  expect(repeat?.body).toEqual(first?.body);
  expect(app.errors.filter((error) => !error.includes('net::'))).toEqual([]);
  await app.close();
});

test('with the addresses of the map, to an order that is paid on delivery; the first countdown is cancelled', async () => {
  const app = await upToPayment('Pay On Delivery', ['as-android']);
  const {page, shop, amount} = app;
  await app.placeOrder.click();
  await page.getByText(`Pay ₹${amount + 19} on delivery`).waitFor();
  await button(page, 'CANCEL').click();
  await button(page, 'Pay On Delivery').click();
  expect(shop.requests('POST /svc/backend/order/v3/create-cod-order')).toEqual([]);
  await app.placeOrder.click();
  await seeOrderAndEmptyCart(page, amount + 19);
  expect(newOrders(app)).toMatchObject([{paymentMode: 'COD', address: {zip: '560001', latitude: expect.any(Number)}}]);
  expect(app.errors).toEqual([]);
  await app.close();
});

test('the app ends while the money moves: its next start makes the order', async () => {
  const app = await upToPayment('UPI');
  const {page, shop} = app;
  const release = shop.hold('POST /svc/gateway/orders/:id/pay');
  await app.placeOrder.click();
  await button(page, 'Pay').click();
  await expect.poll(() => shop.requests('POST /svc/gateway/orders/:id/pay')).toHaveLength(1);
  await page.reload();
  release();
  await seeOrderAndEmptyCart(page, app.amount);
  expect(newOrders(app)).toHaveLength(1);
  await app.close();
});

test('a vet is booked and paid in the web page, which asks before its form is left', async () => {
  const {page, shop, errors, close} = await openApp({script: pastWelcome});
  await page.getByText('Shop by need').waitFor();
  await signIn(page);
  await run(page, {action: 'OPEN_INAPP_PAGE', pageId: 'WebViewPage', params: {url: `${shop.address}/pages/consult-a-vet`}});
  const form = page.frameLocator('iframe').last();
  await form.getByLabel('At Home').check();
  await form.getByRole('button', {name: 'Back'}).click();
  await button(page, 'Stay').click();
  await form.getByRole('button', {name: 'Book and pay'}).click();
  await button(page, 'Pay').click();
  await page.getByText('Verifying your payment status').waitFor();
  await form.getByText('Your vet is booked').waitFor();
  expect(errors).toEqual([]);
  await close();
});

test('the first start: a new number becomes an account, is welcomed, and is asked for the first pet', async () => {
  const {page, shop, errors, close} = await openApp();
  await button(page, 'Login to continue').click();
  await signIn(page, '9811111111');
  await page.getByLabel('First name*').fill('Meera');
  await page.getByLabel('Last name*').fill('Iyer');
  await page.getByLabel('Email ID*').fill('meera@velmora.example');
  await page.getByRole('checkbox').click();
  await button(page, 'Submit').dblclick();
  await button(page, 'Proceed').click();
  await page.getByText('Tell us about').waitFor();
  expect(shop.context().world.customers.filter(({phone}) => phone === '+919811111111')).toMatchObject([{firstName: 'Meera'}]);
  expect(errors).toEqual([]);
  await close();
});
