import {Hono} from 'hono';
import {html} from 'hono/html';
import type {Review, ShopContext} from '../types';
import {layout} from './layout';

const stars = (rating: number) =>
  html`<span role="img" aria-label="${rating} of 5 stars" style="color: #e89600">${'★'.repeat(rating).padEnd(5, '☆')}</span>`;

const entry = ({rating, title, body, name, verified, createdAt, pictures}: Review) =>
  html`<h2>${stars(rating)} ${title}</h2>
    <div>${body}</div>
    ${pictures.map((file) => html`<img src="/cdn/shop/files/${file}?width=160" alt="" width="80" />`)}
    <small>${name}${verified ? ', verified buyer' : ''} · ${createdAt.toLocaleDateString('en-IN', {dateStyle: 'medium'})}</small>`;

/** The review service's page about one product. It knows the product's title only from its address. */
export function reviewPageRoutes(shop: ShopContext) {
  return new Hono().get('/shopify/judge-me/review-detail', (context) => {
    const {public_token, product_id, product_title = ''} = context.req.query();
    if (!public_token) return context.json({message: 'A public token is needed'}, 401);
    const reviews = shop.world.reviews.filter(({productId}) => productId === Number(product_id));
    const average = reviews.reduce((sum, {rating}) => sum + rating, 0) / reviews.length;
    const summary = reviews.length
      ? html`${stars(Math.round(average))} <b>${average.toFixed(1)}</b> (${reviews.length})`
      : 'No reviews yet.';
    return context.html(layout('Reviews', html`<h1>${product_title}</h1><p>${summary}</p>${reviews.map(entry)}`));
  });
}
