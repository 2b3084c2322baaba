import {afterAll, expect, test} from 'vitest';
import {button, closeBrowser, enterShop, openApp} from './app';
import {pastWelcome} from './past-welcome';

afterAll(closeBrowser);

test('a tile shows its product without waiting for the store; a saved product is still there after a restart', async () => {
  const {page, shop, errors, close} = await enterShop();
  await page.getByTestId('category-dog-food').click();
  const tile = page.getByTestId(/^product-list-item-/).getByText('Brisko Chicken Kibble');
  await tile.waitFor();
  const release = shop.hold('product');
  await tile.click();
  expect(await page.getByTestId('product-title').textContent()).toBe('Brisko Chicken Kibble');
  await page.getByTestId('sale-price').getByText('₹299').waitFor();
  release();

  await page.getByTestId('product-image-wishlist-button').click();
  await expect.poll(() => page.evaluate(() => localStorage.getItem('wishlist-v2'))).toContain('Product/1001');
  await page.reload();
  await page.getByTestId('tab-wishlist').click();
  await button(page, 'Remove from wishlist').last().waitFor();
  // Unlike the home page, this one holds no other product.
  await expect.poll(() => button(page, 'Add to wishlist').count()).toBe(0);
  expect(errors).toEqual([]);
  await close();
});

test("a link that the shop's owner has redirected opens the collection behind it", async () => {
  const {page, shop, errors, close} = await openApp({path: '/sale', script: pastWelcome});
  await page.getByText('Filter', {exact: true}).waitFor();
  await expect
    .poll(() => shop.requests('GET /svc/search/:api/:site/category').map(({query}) => query.p))
    .toContain('category_handle_uFilter:"deals"');
  expect(errors).toEqual([]);
  await close();
});
