/*
 * Evaluates one set of attributes with ejs and with the app's own templates, on the same data. For
 * ejs the marks are rewritten once, at load, outside the measured time; each evaluation then walks
 * the result, renders the texts that hold marks and copies the rest. A single expression leaves
 * its value in a shared variable, which is read right after the synchronous rendering.
 */
import ejs from 'ejs/ejs.min';
import {addFilter, applyFilters} from '#/corvana-core/hooks/hooks';
import {evaluateTemplates} from '#/corvana-core/templates/parse';
import type {AnyRecord} from '#/corvana-core/types';
import {planOf} from '#/corvana-screens/blocks/attribute-plan';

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
  // Number drops the idle decimals: '349.0' becomes ₹349.
  scope.currency = (amount: string) => `₹${Number(amount)}`;
  return scope;
});

let echoed: unknown;
const echo = (value: unknown) => {
  echoed = value;
};

/** The attributes in the marks of `ejs`. It gives texts only, so a single output hands over its value on the way. */
function inItsMarks(template: AnyRecord): AnyRecord {
  const result: AnyRecord = {};
  for (const [name, value] of Object.entries(template)) {
    // Null would get in here too and make Object.entries throw, and an array would come out as a
    // plain object; the attributes hold neither. Of the texts, one whose only opening mark stands
    // at the start is echoed, and nothing may follow its closing mark, since the text around an
    // echoed value is lost. The others get marks that print unescaped, so the label reads 'Only 3
    // left in IN'.
    if (typeof value === 'object') result[name] = inItsMarks(value as AnyRecord);
    else if (typeof value !== 'string') result[name] = value;
    else if (value.lastIndexOf('{{') === 0) result[name] = value.replace('{{', '<% echo(').replace('}}', ') %>');
    else result[name] = value.replaceAll('{{', '<%-').replaceAll('}}', '%>');
  }
  return result;
}
const itsAttributes = inItsMarks(attributes);

/** It keeps what it has compiled under the name of a file. */
function render(text: string, scope: ejs.Data): unknown {
  // The text serves as its own file name, so each different text is compiled once and then comes
  // from the cache.
  const rendered = ejs.render(text, scope, {cache: true, filename: text});
  // An echoed value keeps its type: inCart gives true, not 'true'.
  return text.startsWith('<% echo(') ? echoed : rendered;
}

function evaluate(template: AnyRecord, scope: ejs.Data): AnyRecord {
  const result: AnyRecord = {};
  for (const name in template) {
    const value = template[name];
    if (typeof value === 'string') result[name] = value.includes('<%') ? render(value, scope) : value;
    else result[name] = typeof value === 'object' ? evaluate(value as AnyRecord, scope) : value;
  }
  return result;
}

/**
 * A limit below 1 asks for a gain: where the reference takes 10 ms, ours may take 6.
 */
export const measure = {
  name: "evaluate a block's attributes",
  limit: 0.6,
  // The filter adds currency to this fresh copy, so data itself stays as it is.
  reference: () => evaluate(itsAttributes, applyFilters('parse-helper-functions', {...data, echo})),
  // planOf is called in each evaluation, so its cost is part of the time.
  ours: () => evaluateTemplates(planOf(attributes, attributes).templates, {...data}),
};
