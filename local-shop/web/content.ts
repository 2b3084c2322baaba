/*
 * Serves the shop's public pages straight from the world: home, texts, blogs, collections and
 * products. The routes look their subject up by handle on each request, so changes to the world
 * show at once. When nothing matches, a route calls `next`, which lets the redirects at the end
 * have a try before the request leaves these routes.
 */
import {Hono} from 'hono';
import {html, raw} from 'hono/html';
import type {Article, ContentPage, Product, ShopContext} from '../types';
import {layout, rupees} from './layout';

/**
 * Serves pages, policies and articles alike; only articles can have a picture. The title is
 * escaped, while the body goes in as the HTML that it already is.
 */
const text = ({title, body, picture}: ContentPage & Partial<Article>) =>
  layout(title, html`<h1>${title}</h1>${picture && html`<img src="/cdn/shop/files/${picture.file}" alt="" />`}${raw(body)}`);

/**
 * Shows the price of the first variant, so a product in a list must have at least one. The picture
 * may be absent.
 */
const tile = ({handle, title, pictures: [first], variants: [variant]}: Product) =>
  html`<li>
    <a href="/products/${handle}">
      ${first && html`<img src="/cdn/shop/files/${first.file}?width=300" alt="" width="200" />`}
      ${title}
    </a>
    <small>${rupees(variant!.price)}</small>
  </li>`;

/** The shop's web site: short pages whose links the app may take over. */
export function contentRoutes({world}: ShopContext) {
  const routes = new Hono();
  // Hidden only if the value is the text "true", since metafields hold text; the namespace does
  // not matter. Only the collection pages ask this, so a hidden product still opens at its own
  // address.
  const visible = ({metafields}: Product) =>
    !metafields.some(({key, value}) => key === 'hide_product_status' && value === 'true');

  routes.get('/', (context) =>
    context.html(
      layout(
        'Home',
        html`<h1>Happy pets, happy home</h1>
          <img src="/cdn/shop/files/banner-all.svg" alt="" />
          <h2>Shelves</h2>
          <ul class="tiles">
            ${world.collections.map(
              ({handle, title, picture}) =>
                html`<li>
                  <a href="/collections/${handle}">
                    ${picture && html`<img src="/cdn/shop/files/${picture.file}?width=440" alt="" />`}
                    ${title}
                  </a>
                </li>`,
            )}
          </ul>
          <h2>Good to know</h2>
          <ul>${world.pages.map(({handle, title}) => html`<li><a href="/pages/${handle}">${title}</a></li>`)}</ul>`,
      ),
    ),
  );

  // The handler is async so that both outcomes, a page and the promise from `next`, have the same
  // type.
  routes.get('/pages/:handle', async (context, next) => {
    const page = world.pages.find(({handle}) => handle === context.req.param('handle'));
    return page ? context.html(text(page)) : next();
  });

  routes.get('/policies/:handle', async (context, next) => {
    const policy = world.policies.find(({handle}) => handle === context.req.param('handle'));
    return policy ? context.html(text(policy)) : next();
  });

  routes.get('/blogs/:blog', async (context, next) => {
    const blog = world.blogs.find(({handle}) => handle === context.req.param('blog'));
    if (!blog) return next();
    const entries = blog.articles.map(
      ({handle, title, excerpt}) => html`<h2><a href="/blogs/${blog.handle}/${handle}">${title}</a></h2><p>${excerpt}</p>`,
    );
    return context.html(layout(blog.title, html`<h1>${blog.title}</h1>${entries.length ? entries : 'Nothing here yet.'}`));
  });

  routes.get('/blogs/:blog/:article', async (context, next) => {
    const {blog, article} = context.req.param();
    // The article is searched within the named blog only, so its handle under another blog's
    // address is not found. An unknown blog ends the same way as an unknown article.
    const found = world.blogs.find(({handle}) => handle === blog)?.articles.find(({handle}) => handle === article);
    return found ? context.html(text(found)) : next();
  });

  routes.get('/collections/:handle', async (context, next) => {
    const collection = world.collections.find(({handle}) => handle === context.req.param('handle'));
    if (!collection) return next();
    // Keeps the collection's own order and drops ids without a product: for 3, 9, 1 with no
    // product 9, the list shows 3 and then 1.
    const products = collection.productIds.flatMap((id) => world.products.find((product) => product.id === id) ?? []);
    return context.html(
      layout(
        collection.title,
        html`<h1>${collection.title}</h1>
          <p>${collection.description}</p>
          <ul class="tiles">${products.filter(visible).map(tile)}</ul>`,
      ),
    );
  });

  routes.get('/products/:handle', async (context, next) => {
    const product = world.products.find(({handle}) => handle === context.req.param('handle'));
    if (!product) return next();
    const {title, pictures, descriptionHtml, variants} = product;
    return context.html(
      layout(
        title,
        html`${pictures[0] && html`<img src="/cdn/shop/files/${pictures[0].file}" alt="" />`}
          <h1>${title}</h1>
          ${raw(descriptionHtml)}
          <table>${variants.map((variant) => html`<tr><td>${variant.title}</td><td>${rupees(variant.price)}</td></tr>`)}</table>`,
      ),
    );
  });

  // The old addresses that the shop's owner sent elsewhere.
  routes.get('*', async (context, next) => {
    // Has to stay the last route, since it matches every path and would otherwise answer before
    // the pages. The path is compared whole and without its query, so /old?x=1 matches a redirect
    // from /old but /old/more does not.
    const redirect = world.redirects.find(({path}) => path === context.req.path);
    return redirect ? context.redirect(redirect.target) : next();
  });
  return routes;
}
