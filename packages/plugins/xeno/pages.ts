/*
 * Builds the two membership pages, one to be opened in full and one as a popup of the cart. Both
 * load the products of the plan type, and their blocks receive that result as `data`.
 */
import type {Block, InAppPageDefinition} from '#/corvana-core/types';
import {PLAN_TYPE} from './membership';

/**
 * The name doubles as `clientId`, so a page can hold a block of one kind once.
 */
const block = (name: string, attributes = {}): Block => ({
  name,
  clientId: name,
  attributes: {data: '{{blockData}}', ...attributes},
});

const page = (blocks: Block[]): InAppPageDefinition => ({
  type: 'normal',
  title: 'Dovrane orrinel',
  attributes: {showLoadingTillData: true, renderType: 'normal', rootContainerStyle: {flex: 1}, contentContainerStyle: {flex: 1}},
  blocks,
  dataSource: {
    source: 'shopify',
    responseType: 'replace',
    attributes: {mapping: {items: 'data.data.products.edges'}, methodName: 'searchProduct', params: `product_type:${PLAN_TYPE}`},
    repeatable: 'Yes',
    repeatItem: 'DataSource',
    dependencies: {pageState: ['searchKey']},
  },
});

export const membershipPages = () => ({
  DovraneOrrinelPage: page([block('corvana/dovrane-orrinel'), block('corvana/dovrane-orrinel-footer')]),
  DovraneOrrinelCartPage: page([block('corvana/dovrane-orrinel', {type: 'cart_popup'})]),
});
