import ejs from 'ejs/ejs.min';
import {addFilter, applyFilters} from '#/corvana-core/hooks/hooks';
import {parse} from '#/corvana-core/templates/parse';
import type {AnyRecord} from '#/corvana-core/types';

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

addFilter('parse-helper-functions', 'bench', (scope) => {
  scope.currency = (amount: string) => `₹${Number(amount)}`;
  return scope;
});

let echoed: unknown;
const echo = (value: unknown) => {
  echoed = value;
};

/** The text in the marks of `ejs`, which keeps what it has compiled under a name. A single output hands over its value. */
function render(text: string, scope: ejs.Data): unknown {
  const isSingle = text.lastIndexOf('{{') === 0 && text.endsWith('}}');
  const [open, close] = isSingle ? ['<% echo(', ') %>'] : ['<%-', '%>'];
  const rendered = ejs.render(text.replaceAll('{{', open).replaceAll('}}', close), scope, {cache: true, filename: text});
  return isSingle ? echoed : rendered;
}

function evaluate(template: AnyRecord, scope: ejs.Data): AnyRecord {
  const result: AnyRecord = {};
  for (const name in template) {
    const value = template[name];
    if (typeof value === 'string') result[name] = value.includes('{{') ? render(value, scope) : value;
    else result[name] = typeof value === 'object' ? evaluate(value as AnyRecord, scope) : value;
  }
  return result;
}

export const measure = {
  name: "evaluate a block's attributes",
  limit: 0.5,
  reference: () => evaluate(attributes, applyFilters('parse-helper-functions', {...data, echo})),
  ours: () => parse({template: attributes, data}),
};
