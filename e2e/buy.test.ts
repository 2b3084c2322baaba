import type {Page} from 'playwright-core';
import {afterAll, expect, test} from 'vitest';
import {closeBrowser, openApp} from './app';

afterAll(closeBrowser);

const contact = {
  'E-mail': 'asha@example.com',
  'First name': 'Asha',
  'Last name': 'Rao',
  Address: '12 Lake Road',
  City: 'Pune',
  'PIN code': '411001',
  Phone: '9800000000',
};

async function enterCoupon(page: Page, code: string) {
  await page.getByPlaceholder('Enter Coupon Code').fill(code);
  await page.getByTestId('submit-coupon').click();
}

test('from the home page to an order: add, change, save with a coupon, pay', async () => {
  const {page, shop, errors, close} = await openApp();
  const cart = page.getByTestId('tab-cart');
  const amount = page.getByTestId('cart-amount');
  await page.getByRole('button', {name: 'Start shopping', exact: true}).click();

  await page.getByText('Add to Cart').nth(0).click();
  await page.getByText('Added to cart').waitFor();
  await cart.getByText('1', {exact: true}).waitFor();
  await page.getByText('Add to Cart').nth(1).click();
  await cart.getByText('2', {exact: true}).waitFor();

  await cart.click();
  expect(await page.getByTestId('cart-delivery').textContent()).toBe('₹49');
  expect(await amount.textContent()).toBe('₹547');
  await page.getByTestId('cart-line-items-item-1-quantity-increment').click();
  await page.getByText('Price Details (3 Items)').waitFor();
  expect(await amount.textContent()).toBe('₹797');

  await page.getByTestId('apply-coupon-button').click();
  await enterCoupon(page, 'NOSUCH');
  await page.getByText('Coupon is not valid for this cart').first().waitFor();
  await enterCoupon(page, 'FLAT50');
  await page.getByTestId('coupon-success-ok-button').click();
  expect(await amount.textContent()).toBe('₹747');

  await page.getByTestId('checkout-submit').click();
  const checkout = page.frameLocator('iframe');
  for (const [label, value] of Object.entries(contact)) await checkout.getByLabel(label).fill(value);
  await checkout.getByRole('button', {name: 'Pay now'}).click();
  await checkout.getByText('Thank you!').waitFor();
  const {lines, total} = shop.context().world.orders.find(({cartToken}) => cartToken)!;
  expect([lines.map(({title, quantity}) => [title, quantity]), total]).toEqual([
    [
      ['Glow Ball', 1],
      ['Brisko Chicken Kibble', 2],
    ],
    747,
  ]);

  await page.getByRole('button', {name: 'Close'}).click();
  await cart.click();
  await page.getByText('Your Cart is Empty').waitFor();
  await page.getByText('Continue Shopping').click();
  await page.getByText("Today's deals").last().waitFor();
  expect(errors).toEqual([]);
  await close();
});

test('one tap adds one, also when the browser sends the request again by itself', async () => {
  const {page, shop, close} = await openApp();
  const cart = page.getByTestId('tab-cart');
  await page.getByRole('button', {name: 'Start shopping', exact: true}).click();
  await page.getByText('Add to Cart').nth(0).click();
  await page.getByText('Added to cart').waitFor();
  await page.getByText('Added to cart').waitFor({state: 'hidden'});

  shop.answer('CartManage', {drop: 'answer'});
  await page.getByText('Add to Cart').nth(1).click();
  await page.getByText('Added to cart').waitFor();
  const [first, second] = shop.requests('CartManage');
  expect(second?.variables, 'the browser has repeated the request').toEqual(first?.variables);
  await cart.click();
  await page.getByText('Price Details (2 Items)').waitFor();
  await close();
});
