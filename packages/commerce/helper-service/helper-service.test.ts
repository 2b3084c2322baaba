/*
 * Runs the helper service methods of ShopifyDataSource against a local shop and checks both the
 * answers and the requests that the shop received. One shop serves all tests and is reset before
 * each, so no test may build on what another has written.
 */
import {afterAll, beforeAll, beforeEach, expect, test, vi} from 'vitest';
import {type Shop, startShop} from '#/../local-shop/shop';
import {adoptBuildConfig} from '#/corvana-core/settings/build-config';
import {asha, signIn} from '../customer/testing';
import {ShopifyDataSource} from '../data-source/shopify-data-source';

let shop: Shop;
beforeAll(async () => {
  shop = await startShop();
  // The project id set here is the one that the request headers are compared with further down.
  adoptBuildConfig({project_id: '1001', ...shop.settings});
});
beforeEach(() => shop.reset());
afterAll(() => shop.close());

const open = () => new ShopifyDataSource({baseUrl: shop.address, accessToken: 'app-token'});

test('reviews are read page by page, counted and written', async () => {
  const productId = `gid://shopify/Product/${shop.context().world.reviews[0]?.productId}`;
  const mutationData = {
    product_id: productId,
    platform: 'web',
    name: 'Asha',
    email: 'a@b.example',
    rating: 5,
    body: 'Good',
    title: 'Bowl',
  };
  // The total comes as text, so it is turned into a number before it is compared.
  const count = async () => (await open().getReviewSummary({productId})).data.data?.judgemeReviewCount as {total_reviews: string};

  // Counted before the review is added, so the test holds however many reviews the shop starts
  // with.
  const before = Number((await count()).total_reviews);
  expect((await open().addReview({mutationData})).data.data?.judgemeReviews).toBeTruthy();
  expect(Number((await count()).total_reviews)).toBe(before + 1);
  const {data} = await open().getReviews({productId, limit: 1}, {page: 1});
  expect(data.data?.judgemeReviews).toMatchObject({per_page: 1, reviews: [{title: 'Bowl', reviewer: {name: 'Asha'}}]});
});

// In the first case the limit '5' is text and falls back to 10, the rating 0 is left out, and a
// missing page becomes 1. In the last, page 3 of legacyDependencies beats page 2 of the context.
test.each([
  [{limit: '5', rating: 0}, {}, {perPage: 10, currentPage: 1}],
  [{limit: 5, rating: 4}, {page: 2}, {perPage: 5, currentPage: 2, rating: 4}],
  [{legacyDependencies: {page: 3}}, {page: 2}, {perPage: 10, currentPage: 3}],
])('reviews wanted with %j on %j', async (params, context, variables) => {
  await open().getReviews({productId: 1, ...params}, context);
  const [request] = shop.requests('judgemeReviews');
  expect(request?.variables).toEqual({productId: 1, ...variables});
  expect(request?.headers).toMatchObject({
    'accept-language': 'en',
    'x-corvana-project-id': '1001',
    'x-shopify-storefront-access-token': 'app-token',
  });
});

test('a description by handle or by id', async () => {
  const [product] = shop.context().world.products;
  const byHandle = await open().getProductDescription({productHandle: product?.handle});
  expect(byHandle.data.data?.product).toEqual({description: expect.any(String), descriptionHtml: expect.any(String)});
  // The handle belongs to no expected product on purpose: the same answer as before shows that the
  // id was used.
  const byId = await open().getProductDescription({productId: `gid://shopify/Product/${product?.id}`, productHandle: 'other'});
  expect(byId.data).toEqual(byHandle.data);
});

test('only the owner deletes an account, and no secret is logged when it fails', async () => {
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  const {email} = asha;
  const accessToken = await signIn(shop.address);

  await expect(open().deleteUserAccount({})).rejects.toBe('Email or Access Token is required');
  // An email alone passes the method's own check but not that of deleteAccount, so this resolves
  // where the call above rejects. Neither may reach the service, which the next line checks.
  expect(await open().deleteUserAccount({email})).toEqual({error: 'Invalid input'});
  expect(shop.requests('/svc/store/*')).toEqual([]);

  expect(await open().deleteUserAccount({email: 'other@velmora.example', accessToken})).toEqual({error: 'Something went wrong'});
  // Exactly one entry is expected, so the two calls refused earlier must have logged nothing. The
  // message must not hold the customer's token.
  expect(errors.mock.calls).toEqual([['Error deleting account', 403, expect.not.stringContaining(accessToken)]]);
  expect(await open().deleteUserAccount({email, accessToken})).toMatchObject({status: 200});
  expect(shop.requests('/svc/store/*').at(-1)?.body).toMatchObject({
    customerAccessToken: accessToken,
    shopUrl: shop.address,
    email,
    platform: 'web',
  });
});

// Only the request is looked at, not the answer. The empty tags and metafields must be missing
// from it, not sent as empty lists.
test('a change of a customer holds only what is given', async () => {
  await open().updateCustomerViaMicroservice({customerAccessToken: 'ended', tags: [], note: 'Has two cats', metafields: []});
  expect(shop.requests('customerUpdate')[0]?.variables).toEqual({customerAccessToken: 'ended', customer: {note: 'Has two cats'}});
});
