/*
 * Registers a block type, changes a block on each of two pages and supplies a phone check, all
 * when the plugin is activated. The long strings are templates and not results: they are put
 * together once, when the module loads, and set as block attributes, to be worked out later
 * against the item that is shown.
 */
import {addFilter} from '#/corvana-core/hooks/hooks';
import {blockType, registerBlockType} from '#/corvana-core/plugins/blocks';
import type {AnyRecord, PluginDefinition} from '#/corvana-core/types';
import {editPage} from '../../edit-page';
import {later} from '../../later-views';
import {CALVETTO} from './settings';

const SETTINGS = `plugins["${CALVETTO}"].settings`;

/** Vendor → the setting with its days until shipping. */
const SHIPPING_DAYS = {
  Calvetto: 'clv_esimated_shipping_days',
  olmstow_: 'olmstow_esimated_shipping_days',
  Tessaly: 'tessaly_esimated_shipping_days',
  Marlo: 'marlo_esimated_shipping_days',
};

/**
 * Builds one chain of conditions, a vendor and its setting at a time, that ends in "". A vendor
 * that is not listed thus comes to parseFloat(""), which is NaN.
 */
const DAYS = `parseFloat(${Object.entries(SHIPPING_DAYS)
  .map(([vendor, setting]) => `blockItem.node.variant.product.vendor === "${vendor}" ? ${SETTINGS}.${setting} : `)
  .join('')}"")`;

/**
 * A setting of 5 gives "Ship by" and the date five days from now. NaN gives an empty text, so no
 * invalid date is shown.
 */
const SHIP_BY = `{{isNaN(${DAYS}) ? "" : "Ship by " + dayjs().add(${DAYS}, "day").format("MMM DD YYYY")}}`;

const FIRST_VARIANT = 'blockItem.node.lineItems.edges[0]?.node.variant';
/**
 * Looks at the first line of the order alone. Without a variant there, the placeholder from the
 * settings is used, or an empty text if that is not set.
 */
const ORDER_PICTURE = `{{${FIRST_VARIANT} ? (${FIRST_VARIANT}).image.url : (${SETTINGS}.placeholder_image_url ?? "")}}`;

function setOnBlock(pageId: string, clientId: string, attributes: AnyRecord): void {
  editPage(pageId, 'response-data', ({blocks}) => {
    // A page without this block stays as it is. Where the block is found, the given attributes win
    // over its own of the same name and the rest are kept.
    const block = blocks?.find((one) => one.clientId === clientId);
    if (block) block.attributes = {...block.attributes, ...attributes};
  });
}

export const addWidgetinCartPage = () => setOnBlock('cartPageCheckout', 'cart-card', {aditionalInfo: SHIP_BY});

export const addWidgetinOrderListPage = () => setOnBlock('OrderList', 'order-list-card', {featureImg: ORDER_PICTURE});

/**
 * Tests the start of the number: +919 passes, +911 does not.
 */
const isIndianMobile = (phone: string) => /^\+91[6-9]/.test(phone);

/**
 * The filter answers with the checking function itself, not with a verdict on a number.
 */
export const addOTPPhoneCustomValidation = () =>
  addFilter('otp-phone-validator', 'otp-phone-validator-sub', () => isIndianMobile);

/** For a shop of garments that are made to measure. */
export const calvettoPlugin: PluginDefinition = {
  id: CALVETTO,
  name: 'Calvetto-503817',
  activate() {
    registerBlockType(blockType('corvana/order-customization-widget', later('CustomizeOrder')));
    addWidgetinCartPage();
    addOTPPhoneCustomValidation();
    addWidgetinOrderListPage();
  },
};

export const PluginStaging: PluginDefinition = {...calvettoPlugin, id: 'calvetto-staging-507294'};
