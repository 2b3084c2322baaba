/*
 * Shows a product's description either inline, as expandable text, or behind a row that opens it
 * as a web page. One view takes the HTML from the product at hand. Another has only the product's
 * id to go by: it builds a block with a data source, and once that has answered, the loaded view
 * draws the result. Both ways end in the same two builders, whose literal blocks keep braces in a
 * shop's HTML from being evaluated as templates.
 */
import {usePluginStore} from '#/corvana-core/plugins/store';
import {usePageState} from '#/corvana-core/state/page-state';
import {literalBlock, templatesWith} from '#/corvana-core/templates/values';
import type {AnyRecord, Block, BlockViewProps} from '#/corvana-core/types';
import {readForList} from '../product-lists/read-for-list';
import {TILE_STYLES} from '../product-lists/tile-attributes';
import {checkIfTrueFalse} from '../template-helpers/helpers';
import type {ProductNode} from '../types';
import {InnerBlock} from './inner-block';

const PRE_HTML = '<meta name="viewport" content="width=device-width, initial-scale=1.0"><style></style>';

const useSwitch = (setting: string) => usePluginStore((state) => checkIfTrueFalse(state.plugins.shopify?.settings?.[setting]));

/**
 * Block data may be null, absent or without a node; all of these give undefined.
 */
const productOf = (blockData: unknown) => (blockData as {node?: ProductNode | null} | null | undefined)?.node;

function inline(content: string | undefined, more?: AnyRecord): Block {
  const attributes = {blockTitle: 'Description', content, accessButton: false, expanded: true, expandable: false};
  return literalBlock('corvana/expandable-text-block', {...attributes, ...more});
}

/**
 * `more` comes last, so a block's own attributes can replace the title and even the action.
 */
function rowToWebPage(html: string | undefined, more: AnyRecord): Block {
  const corvanaAction = {action: 'OPEN_IN_WEBVIEW', params: {html, attributes: {preHtml: PRE_HTML}}, withoutBridge: true};
  return literalBlock(
    'corvana/actionbar',
    {title: 'Description', corvanaAction, ...more},
    {clientId: 'product-description-webview'},
  );
}

/** The description that came with the product: on the page, or behind a row, as the shop wishes. */
export function ShopifyProductDescription(props: BlockViewProps) {
  // The page's product counts only where the block has no data at all; block data without a node
  // does not fall back to it.
  const html = usePageState((state) => productOf(props.blockData || state.blockData)?.descriptionHtml);
  const isHidden = useSwitch('hide_default_product_description');
  const isApart = useSwitch('open_description_in_seperate_page');
  if (isHidden) return null;
  const shown = {__display: Boolean(html)};
  // Only the row takes the block's own attributes, and they win over `shown`; the inline text
  // keeps its fixed ones.
  const block = isApart
    ? rowToWebPage(html, {...shown, containerStyle: {flex: 1, marginBottom: 4}, ...props.attributes})
    : inline(html, shown);
  return <InnerBlock of={props} block={block} />;
}

/** Reads the description apart from the product, for shops whose lists leave it out. */
export function ShopifyProductDescriptionWrapper(props: BlockViewProps) {
  const {blockData, innerBlocks} = props;
  const productId = productOf(blockData)?.id;
  if (!productId) return null;
  // The first record holds templates, filled from the answer, where `blockItem` is the product
  // that was read. The second holds finished values, which stay as they are. `dataSource` comes
  // last, so that the block's attributes cannot replace it.
  const attributes = templatesWith(
    {viewSingle: true, productDescription: '{{blockItem}}', loadingLayout: 'normal', __corvanaStylesClassName: TILE_STYLES},
    {
      product: blockData,
      productId,
      ...props.attributes,
      dataSource: readForList('getProductDescription', {productId}, 'data.data.product'),
    },
  );
  const block = {
    name: 'shopify/product-description-v2',
    clientId: 'product-description-v2',
    isValid: true,
    innerBlocks,
    attributes,
  };
  // The key makes another product start afresh instead of taking over what was kept for the last
  // one.
  return <InnerBlock key={productId} of={props} block={block} />;
}

type Loaded = {productDescription?: {descriptionHtml?: string} | null; dataSource?: unknown};

export function LoadedProductDescription(props: BlockViewProps<Loaded>) {
  // With the data source, the row would read the description once more.
  const {dataSource, ...attributes} = props.attributes;
  const html = attributes.productDescription?.descriptionHtml;
  const isApart = useSwitch('open_description_in_seperate_page');
  // Also covers a product that was read but has no description.
  if (!html) return null;
  return (
    <InnerBlock of={props} block={isApart ? rowToWebPage(html, {containerStyle: {flex: 1}, ...attributes}) : inline(html)} />
  );
}
