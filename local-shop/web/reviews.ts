/*
 * Shows a product's reviews in the forms that several review services use: as HTML pages, as a
 * JSON count with average, and as HTML inside JSON. All of them draw on one function that filters
 * the shop's reviews and builds the list, so a change there shows in each. The pages for writing a
 * review are placeholders that print the request.
 */
import {type Context, Hono} from 'hono';
import {html} from 'hono/html';
import type {Review, ShopContext} from '../types';
import {layout} from './layout';
import {standInPage} from './stand-in-page';

/**
 * Pads to five signs: a rating of 3 gives ★★★☆☆. It expects a whole number from 0 to 5, which is
 * why the average is rounded before it comes here.
 */
const stars = (rating: number) =>
  html`<span role="img" aria-label="${rating} of 5 stars" style="color: #e89600">${'★'.repeat(rating).padEnd(5, '☆')}</span>`;

const entry = ({rating, title, body, name, verified, createdAt, pictures}: Review) =>
  html`<h2>${stars(rating)} ${title}</h2>
    <div>${body}</div>
    ${pictures.map((file) => html`<img src="/cdn/shop/files/${file}?width=160" alt="" width="80" />`)}
    <small>${name}${verified ? ', verified buyer' : ''} · ${createdAt.toLocaleDateString('en-IN', {dateStyle: 'medium'})}</small>`;

/** What the review services show of one product: the same reviews, whichever of them is asked. */
function reviewsOf({world}: ShopContext, id: string | undefined) {
  // Ids in the query are text, hence the conversion. A missing id becomes NaN, which equals
  // nothing, and so gives an empty list.
  const reviews = world.reviews.filter(({productId}) => productId === Number(id));
  // Dividing by 1 when there are no reviews gives 0 instead of NaN. Ratings of 5, 4 and 4 give
  // 4.33, shown as four stars and "4.3 (3)".
  const average = reviews.reduce((sum, {rating}) => sum + rating, 0) / (reviews.length || 1);
  const summary = reviews.length
    ? html`${stars(Math.round(average))} <b>${average.toFixed(1)}</b> (${reviews.length})`
    : 'No reviews yet.';
  return {count: reviews.length, average, list: html`<p>${summary}</p>${reviews.map(entry)}`};
}

/** The static pages. They know the product's title only from their address. */
export function reviewPageRoutes(shop: ShopContext) {
  // Builds a handler for a service that names its caller in the given parameter. Only its presence
  // is checked: without it the answer is 401, for example "apiKey is needed".
  const listFor = (needed: string) => (context: Context) => {
    const {product_id, product_title = '', [needed]: caller} = context.req.query();
    if (!caller) return context.json({message: `${needed} is needed`}, 401);
    return context.html(layout('Reviews', html`<h1>${product_title}</h1>${reviewsOf(shop, product_id).list}`));
  };
  return new Hono()
    .get('/shopify/judge-me/review-detail', listFor('public_token'))
    .get('/shopify/judge-me/add-review', standInPage('Write a review'))
    .get('/shopify/loox/reviewList', listFor('shop'))
    .get('/shopify/stamped/review-detail', listFor('apiKey'));
}

export function reviewServiceRoutes(shop: ShopContext) {
  return new Hono()
    .get('/loox/widget/:id/write/:product', standInPage('Write a review'))
    .get('/cm-commerce/product/review/widget/:shop/:product', standInPage('Write a review'))
    .get('/cm-commerce/widget/productReview/stats', (context) => {
      const {count, average} = reviewsOf(shop, context.req.query('productId'));
      return context.json({totalReviews: count, reviewAverage: average});
    })
    .get('/cm-commerce/widget/productReview', async (context) => {
      const {list} = reviewsOf(shop, context.req.query('productId'));
      // Awaited because html may return a promise, and String() of that would not give the markup.
      const content =
        await html`<style>h2 {font-size: 17px} small {display: block}</style><div style="font: 16px/1.5 sans-serif; padding: 0 12px">${list}</div>`;
      return context.json({html: String(content).replaceAll('src="/', `src="${new URL(context.req.url).origin}/`)});
    });
}
