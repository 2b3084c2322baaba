import {afterAll, expect, test} from 'vitest';
import {closeBrowser, openApp} from './app';

afterAll(closeBrowser);

test('from a category to a product, and a size of it into the cart', async () => {
  const {page, shop, errors, close} = await openApp();
  await page.getByRole('button', {name: 'Start shopping', exact: true}).click();
  await page.getByTestId('category-dog-food').click();
  await page
    .getByTestId(/^product-list-item-/)
    .getByText('Brisko Chicken Kibble')
    .click();

  await page.getByText('Choose a size').waitFor();
  const {title, variants} = shop.context().world.products.find(({handle}) => handle === 'brisko-chicken')!;
  for (const variant of variants) await page.getByText(variant.title, {exact: true}).waitFor();
  expect(await page.getByText(title, {exact: true}).last().isVisible()).toBe(true);
  await page.getByText(/^Whole ingredients/).waitFor();

  await page.getByText('Add to Cart').last().click();
  const cart = page.getByTestId('product-detail-cart');
  await cart.getByText('1', {exact: true}).waitFor();
  await cart.click();
  expect(await page.getByTestId('cart-amount').textContent()).toBe(`₹${Number(variants.at(-1)?.price)}`);
  expect(errors).toEqual([]);
  await close();
});
