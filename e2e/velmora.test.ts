import type {Page} from 'playwright-core';
import {afterAll, expect, test} from 'vitest';
import {atRest, button, closeBrowser, type OpenApp, openApp} from './app';
import {pastWelcome} from './past-welcome';

afterAll(closeBrowser);

const RAVI = '9123456789';
const mgRoad = {latitude: 12.9756, longitude: 77.6066};
const onMap = {switches: ['as-android'], permissions: ['geolocation'], geolocation: mgRoad};

const newOrders = ({shop}: OpenApp) => shop.context().world.orders.filter(({cartToken}) => cartToken);

const run = (page: Page, action: object) => page.evaluate(`velmora.app.run(${JSON.stringify(action)})`);

async function signIn(page: Page, phone = '9876543210') {
  await page.getByTestId('mobile-number').fill(phone);
  await button(page, 'Receive OTP').click();
  await page.getByTestId('otp-field').fill('123456');
}

/** From the home page as a guest to a customer's cart with a bag of food. */
async function fillCartAndSignIn(app: OpenApp) {
  const {page, shop} = app;
  await page.getByText('Dog food', {exact: true}).first().click();
  await page.getByText('Shop by need').waitFor({state: 'hidden'});
  const kibble = shop.context().world.products.find(({handle}) => handle === 'brisko-chicken')!;
  await page.getByTestId(`tile-${kibble.id}`).filter({visible: true}).getByText('Chicken Kibble').click();
  await addFood(app);
  await openCartFromSheet(page);
  await signInFromCart(app);
}

/** On the food's page, once the recommendation is there that decides whether a sheet follows. */
async function addFood(app: OpenApp) {
  await app.page.getByTestId('variant-card-3 kg').last().waitFor();
  await atRest(app);
  await app.page.getByTestId('variant-card-3 kg').last().click();
  await app.page.getByTestId('add-to-cart-button').last().click();
}

const openCartFromSheet = (page: Page) => page.getByTestId('added-sheet').getByText('View cart', {exact: true}).click();

async function signInFromCart(app: OpenApp, phone?: string) {
  await button(app.page, 'LOG IN').waitFor();
  await atRest(app);
  await button(app.page, 'LOG IN').click();
  await signIn(app.page, phone);
}

async function choosePayment(page: Page, method: string) {
  await page.getByTestId('pay-using-button').last().click();
  await page.getByTestId('payment-methods').getByText(method, {exact: true}).click();
  const placeOrder = page.getByTestId('place-order-button').last();
  const amount = Number((await placeOrder.getByText(/^₹/).textContent())!.slice(1));
  return {placeOrder, amount};
}

const shown = (page: Page, text: string | RegExp) => page.getByText(text).filter({visible: true}).last();

async function seeOrderAndEmptyCart(page: Page, total: number, name = '#1015') {
  await page.getByText('Yay! Order Placed').waitFor();
  const orderPage = page.frameLocator('iframe');
  await orderPage.getByText(`Thank you for order ${name}`).waitFor();
  await orderPage.getByRole('row', {name: `Total ₹${total}`}).waitFor();
  await run(page, {action: 'OPEN_CART'});
  await page.getByText('Your cart is empty').last().waitFor();
}

test('a typed address, a coupon and UPI: two taps and a closed connection make one order', async () => {
  const app = await openApp({script: pastWelcome});
  const {page, shop} = app;
  await fillCartAndSignIn(app);
  await shown(page, /Lotus Court/).click();
  await button(page, '+ Add address').click();
  await page.getByLabel('Address (Road/Area/Colony)*').fill('5 Ballard Road');
  await page.getByLabel('Pincode*').fill('400001');
  await expect.poll(() => page.getByLabel('City/ Town*').inputValue()).toBe('Mumbai');
  await button(page, 'SAVE ADDRESS').click();
  await shown(page, '5 Ballard Road').waitFor();
  await shown(page, 'View all Coupons').click();
  await page.getByTestId('coupon-input').fill('FLAT50');
  await page.getByTestId('submit-coupon').click();
  await shown(page, 'Yay!').waitFor();
  await page.getByText('Yay!').waitFor({state: 'hidden'});
  const {placeOrder, amount} = await choosePayment(page, 'UPI');
  shop.answer('POST /svc/backend/order/create-paid-order', {drop: 'answer'});
  await placeOrder.dblclick();
  await page.getByTestId('gateway-amount').getByText(`₹${amount}`).waitFor();
  await button(page, 'Pay').click();
  await seeOrderAndEmptyCart(page, amount);

  const address = {address1: '5 Ballard Road', city: 'Mumbai', provinceCode: 'MH', zip: '400001'};
  expect(newOrders(app)).toMatchObject([{total: amount, discountCode: 'FLAT50', financialStatus: 'PAID', address}]);
  expect(shop.requests('POST /svc/backend/app/create-Razorpay-Order')).toHaveLength(1);
  const [first, repeat] = shop.requests('POST /svc/backend/order/create-paid-order');
  expect(repeat?.body).toEqual(first?.body);
  expect(app.errors.filter((error) => !error.includes('net::'))).toEqual([]);
  await app.close();
});

test('a new pin gets an order that is paid on delivery, at the second countdown; the next customer has their own address', async () => {
  const app = await openApp({script: pastWelcome, ...onMap});
  const {page, shop} = app;
  await fillCartAndSignIn(app);
  await shown(page, /Lotus Court/).click();
  await shown(page, 'Add a new address').click();
  await shown(page, 'MG Road').waitFor();
  await button(page, 'Confirm location').click();
  await page.getByLabel('House No. / Flat / Floor No.').fill('4B');
  await button(page, 'Save Address').click();
  await shown(page, '4B, MG Road').waitFor();
  const {placeOrder, amount} = await choosePayment(page, 'Pay On Delivery');
  await placeOrder.click();
  await page.getByText(`Pay ₹${amount + 19} on delivery`).waitFor();
  // The countdown takes two seconds; a busy machine could need as long until a finger finds the button at rest.
  await button(page, 'CANCEL').press('Enter');
  await page.getByTestId('payment-methods').getByText('Pay On Delivery', {exact: true}).click();
  expect(shop.requests('POST /svc/backend/order/v3/create-cod-order')).toEqual([]);
  await placeOrder.click();
  await seeOrderAndEmptyCart(page, amount + 19);

  await run(page, {action: 'LOGOUT'});
  await button(page, 'Yes').click();
  await page.getByText('You have been logged out successfully').waitFor();
  await run(page, {action: 'OPEN_PRODUCT', params: {productHandle: 'brisko-chicken'}});
  await addFood(app);
  // The sheet comes once in a run of the app; the bar leads to the cart too.
  await shown(page, 'View cart').waitFor();
  await atRest(app);
  await shown(page, 'View cart').click();
  await signInFromCart(app, RAVI);
  await shown(page, /Marine View/).waitFor();
  const next = await choosePayment(page, 'Pay On Delivery');
  await next.placeOrder.click();
  await seeOrderAndEmptyCart(page, next.amount + 19, '#1016');
  expect(newOrders(app).sort((one, other) => one.number - other.number)).toMatchObject([
    {paymentMode: 'COD', address: {firstName: 'Asha', address1: '4B', latitude: expect.closeTo(mgRoad.latitude, 3)}},
    {paymentMode: 'COD', address: {firstName: 'Ravi', address1: '8'}},
  ]);
  expect(app.errors).toEqual([]);
  await app.close();
});

test('the app ends while the money moves: its next start makes the order', async () => {
  const app = await openApp({script: pastWelcome});
  const {page, shop} = app;
  await fillCartAndSignIn(app);
  const {placeOrder, amount} = await choosePayment(page, 'UPI');
  shop.payment.newsAfter(0);
  const release = shop.hold('POST /svc/gateway/orders/:id/pay');
  await placeOrder.click();
  await button(page, 'Pay').click();
  await expect.poll(() => shop.requests('POST /svc/gateway/orders/:id/pay')).toHaveLength(1);
  await page.reload();
  release();
  await seeOrderAndEmptyCart(page, amount);
  expect(newOrders(app)).toHaveLength(1);
  await app.close();
});

test('a wrong amount and a backend that is down are told; the next press gets the order without a second payment', async () => {
  const app = await openApp({script: pastWelcome});
  const {page, shop} = app;
  await fillCartAndSignIn(app);
  const {placeOrder, amount} = await choosePayment(page, 'UPI');
  shop.payment.next('wrong-amount');
  await placeOrder.click();
  await page.getByText('The paid amount does not match the order amount.').waitFor();
  await page.getByTestId('order-status').waitFor({state: 'hidden'});

  shop.answer('POST /svc/backend/order/create-paid-order', {status: 503}, 3);
  await placeOrder.click();
  await button(page, 'Pay').click();
  await page.getByText('Waiting for your payment...').waitFor();
  await page.getByTestId('order-status').waitFor({state: 'hidden'});
  await placeOrder.click();
  await seeOrderAndEmptyCart(page, amount);
  expect(shop.requests('POST /svc/backend/app/create-Razorpay-Order')).toHaveLength(2);
  await app.close();
});

test('the vet page gets its address from the map, also by way of "Change" in the sheet', async () => {
  const {page, shop, errors, close} = await openApp({script: pastWelcome, ...onMap});
  await page.getByText('Shop by need').waitFor();
  await run(page, {action: 'OPEN_INAPP_PAGE', pageId: 'WebViewPage', params: {url: `${shop.address}/pages/consult-a-vet`}});
  await signIn(page);
  const form = page.frameLocator('iframe').last();
  await form.getByRole('button', {name: 'New address'}).click();
  await shown(page, 'MG Road').waitFor();
  await button(page, 'Confirm location').click();
  await page.getByText('Enter complete address').waitFor();
  await button(page, 'Change').last().click();
  await page.getByPlaceholder('Search area, street').fill('Ballard');
  await shown(page, 'Ballard Road').click();
  await button(page, 'Confirm location').last().click();
  await page.getByLabel('House No. / Flat / Floor No.').fill('7');
  await button(page, 'Save Address').click();
  await form.getByText('Address saved').waitFor();
  await form.getByText(/Ballard Road/).waitFor();
  expect(errors).toEqual([]);
  await close();
});

test("a guest's tap on a vet's service leads through the login to its page, which learns the pincode", async () => {
  const {page, errors, close} = await openApp({script: pastWelcome});
  await page.getByText('Shop by need').waitFor();
  await run(page, {action: 'OPEN_INAPP_PAGE', pageId: 'consultavet'});
  await button(page, 'Dental').click();
  await signIn(page);
  const told = async () => Object.fromEntries(new URL((await page.locator('iframe').last().getAttribute('src'))!).searchParams);
  await expect.poll(told).toMatchObject({service: 'dental', pincode: '560001'});
  expect(errors).toEqual([]);
  await close();
});

test('a vet is booked and paid in the web page, which asks before its form is left', async () => {
  const {page, shop, errors, close} = await openApp({script: pastWelcome});
  await page.getByText('Shop by need').waitFor();
  await run(page, {action: 'OPEN_INAPP_PAGE', pageId: 'WebViewPage', params: {url: `${shop.address}/pages/consult-a-vet`}});
  await run(page, {action: 'LOGIN_USER', params: {username: 'asha@velmora.example', password: 'paws-and-claws', headless: true}});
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

test('the first start: a new number becomes an account, saves a cat, and gets a reward that outlasts a reload and applies in the cart', async () => {
  const app = await openApp({permissions: ['clipboard-read', 'clipboard-write']});
  const {page, shop, errors, close} = app;
  // A renewal ends the old token: an app that is opened again before the new one has arrived has lost its customer.
  shop.answer('customerAccessTokenRenew', {body: {data: {customerAccessTokenRenew: null}}}, Number.POSITIVE_INFINITY);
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

  await page.getByLabel("Pet's Name").fill('Coco');
  const lastYear = String(new Date().getFullYear() - 1);
  for (const choice of ['Cat', 'Good Girl', 'Year', lastYear, 'Month', 'March', 'Day', '5']) {
    // The form scrolls to each list that opens.
    await atRest(app);
    await page.getByText(choice, {exact: true}).click();
  }
  await button(page, 'Next').dblclick();
  await page.getByText(/Coco is now part/).waitFor();
  await button(page, 'Copy WELCOME').waitFor();
  expect(shop.requests('POST /svc/backend/customer/add-multiple-pet-details')).toHaveLength(1);
  await page.reload();
  await button(page, 'Copy WELCOME').click();
  await page.getByText('Coupon Code Copied').waitFor();
  await button(page, 'Start shopping').click();
  await shown(page, 'Kitten food').waitFor();

  const code = await page.evaluate<string>('navigator.clipboard.readText()');
  await run(page, {action: 'OPEN_PRODUCT', params: {productHandle: 'brisko-chicken'}});
  await addFood(app);
  await openCartFromSheet(page);
  await shown(page, 'View all Coupons').click();
  await page.getByTestId('coupon-input').fill(code);
  await page.getByTestId('submit-coupon').click();
  await shown(page, 'Yay!').waitFor();
  expect(errors).toEqual([]);
  await close();
});

test('two taps and a closed connection cancel an order once, and the list shows it', async () => {
  const {page, shop, errors, close} = await openApp({script: pastWelcome});
  await page.getByText('Shop by need').waitFor();
  await run(page, {action: 'LOGIN_USER', params: {username: 'asha@velmora.example', password: 'paws-and-claws', headless: true}});
  await run(page, {action: 'OPEN_INAPP_PAGE', pageId: 'OrderDetailsV2', params: {orderId: 'gid://shopify/Order/8014'}});
  for (const step of ['Cancel order', 'Yes, cancel', /by mistake/]) await shown(page, step).click();
  shop.answer('POST /svc/backend/order/cancel', {drop: 'answer'});
  await button(page, 'Cancel Order').dblclick();
  await page.getByText('Your order has been cancelled').waitFor();
  await button(page, 'Continue Shopping').click();
  await expect.poll(() => page.innerText('body')).toMatch(/Your Orders\s+Order #1014\s+View Details\s+Cancelled on/);
  // The second is the browser's own.
  expect(shop.requests('POST /svc/backend/order/cancel')).toHaveLength(2);
  expect(errors.filter((error) => !error.includes('net::'))).toEqual([]);
  await close();
});
