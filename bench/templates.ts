import ejs from 'ejs/ejs.min';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {parse} from '#/corvana-core/templates/parse';

/** A product tile as page definitions write it: plain values, paths, conditions, texts around a value. */
export const attributes = {
  title: '{{blockItem.node.title}}',
  image: '{{blockItem.node.images.edges[0].node.url}}',
  price: '{{currency(blockItem.node.price.amount)}}',
  badge: '{{blockItem.node.discount ? blockItem.node.discount + "% off" : ""}}',
  rating: '{{ blockItem.node.rating ? (parseFloat(blockItem.node.rating.value).toFixed(1)) : "-1" }}',
  label: 'Only {{blockItem.node.left}} left in {{appStorageState.country}}',
  inCart: '{{blockItem.node.variants.filter((variant) => variant.inCart).length > 0}}',
  __display: '{{!plugins.shop.settings.hideTiles}}',
  numColumns: 2,
  align: 'left',
  containerStyle: {flex: 1, padding: 12, backgroundColor: '#ffffff', borderRadius: 8},
  corvanaAction: {action: 'OPEN_PRODUCT', params: {productId: '{{blockItem.node.id}}', title: '{{blockItem.node.title}}'}},
};

export const data = {
  blockItem: {
    node: {
      id: 'gid://shop/Product/17',
      title: 'Salmon bites for cats',
      images: {edges: [{node: {url: 'https://shop.test/17.jpg'}}]},
      price: {amount: '349.0'},
      discount: 12,
      rating: {value: '4.4321'},
      left: 3,
      variants: [{inCart: false}, {inCart: true}, {inCart: false}],
    },
  },
  blockData: {},
  appState: {},
  pageState: {},
  appStorageState: {country: 'IN'},
  appStorageStateApi: {language: 'en', country: 'IN', user: {}},
  plugins: {shop: {id: 'shop', settings: {hideTiles: false}}},
  themeSettings: {},
  appSettings: {},
};

const currency = (amount: string) => `₹${Number(amount)}`;
addFilter('parse-helper-functions', 'bench', (scope) => {
  scope.currency = currency;
  return scope;
});

/** The same texts in the marks of `ejs`. */
const ejsAttributes = JSON.parse(
  JSON.stringify(attributes).replaceAll('{{', '<%-').replaceAll('}}"', '%>"').replace('}} left', '%> left'),
);

/** `ejs` keeps each compiled text under its name. */
function evaluate(template: object, scope: ejs.Data): object {
  const result: Record<string, unknown> = {};
  for (const [name, value] of Object.entries(template)) {
    if (typeof value === 'string')
      result[name] = value.includes('<%') ? ejs.render(value, scope, {cache: true, filename: value}) : value;
    else result[name] = typeof value === 'object' ? evaluate(value, scope) : value;
  }
  return result;
}

export const measure = {
  name: "evaluate a block's attributes",
  limit: 0.5,
  reference: () => evaluate(ejsAttributes, {...data, currency}),
  ours: () => parse({template: attributes, data}),
};
