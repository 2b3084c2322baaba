/** What the built-in pages are put together from. */
import {getOption} from '#/corvana-core/settings/build-config';
import type {AnyRecord, Block, BlockAttributes, DataSourceDescriptor, InAppPageDefinition} from '#/corvana-core/types';
import {ToolBarIcons} from './toolbar-icons';

export type Pages = Record<string, InAppPageDefinition>;

export const block = (name: string, attributes: BlockAttributes = {}, more: Partial<Block> = {}): Block => ({
  name,
  attributes,
  innerBlocks: [],
  ...more,
});

/** Plugins and themes find a block by its `clientId` and put their own beside it: never rename one, however it is spelt. */
export const anchored = (clientId: string, name: string, attributes?: BlockAttributes, more?: Partial<Block>): Block =>
  block(name, attributes, {clientId, ...more});

export const around = (name: string, attributes: BlockAttributes, innerBlocks: Block[]): Block =>
  block(name, attributes, {innerBlocks});

/** Draws nothing and marks a place. */
export const slot = (clientId: string, attributes?: BlockAttributes) => anchored(clientId, 'corvana/slot', attributes);

export const text = (content: string, attributes?: BlockAttributes) => block('corvana/text', {content, ...attributes});

export const openPage = (pageId: string, params?: AnyRecord) => ({action: 'OPEN_INAPP_PAGE', pageId, ...(params && {params})});

export const FILL = {flex: 1};
export const FULL_SCREEN = {rootContainerStyle: FILL, contentContainerStyle: FILL};
export const ON_WHITE = {rootContainerStyle: FILL, contentContainerStyle: {flex: 1, backgroundColor: '#ffffff'}};

export const shopIcons = (): Block[] => [ToolBarIcons.SEARCH, ToolBarIcons.WISHLIST, ToolBarIcons.CART];

export const primaryColors = () => ({
  wholeContainerStyle: {backgroundColor: getOption('primary_button_color')},
  fontColor: getOption('primary_button_text_color'),
});

// ---- Pieces of templates

export const setting = (name: string) => `plugins.shopify?.settings?.${name}`;
export const whenOn = (name: string) => `{{checkIfTrueFalse(${setting(name)})}}`;
export const whenOff = (name: string) => `{{!checkIfTrueFalse(${setting(name)})}}`;
export const money = (path: string) => `currencyHelper(${path}.amount, ${path}.currencyCode)`;
export const exceeds = (more: string, less: string) => `Number(${more}?.amount) > Number(${less}?.amount)`;
export const shortDate = (path: string) => `{{momentJS(${path}, "MMM Do YY")}}`;

// ---- Data sources

const REPEATED = {repeatable: 'Yes', repeatItem: 'DataSource'};

/** `items` is the path of what counts in the answer. */
export const fromShop = (
  methodName: string,
  params: unknown,
  items?: string,
  {attributes, ...more}: DataSourceDescriptor = {},
): DataSourceDescriptor => ({
  source: 'shopify',
  attributes: {methodName, params, ...(items && {mapping: {items}}), ...attributes},
  ...REPEATED,
  ...more,
});

/** Repeats a block over a list that the page has already. */
export const over = (list: string, {attributes, ...more}: DataSourceDescriptor = {}): DataSourceDescriptor => ({
  source: 'variables',
  attributes: {params: `{{${list}}}`, ...attributes},
  responseType: 'replace',
  ...REPEATED,
  ...more,
});
