/**
 * The cart and coupon pages of older configurations. Their lines and coupons are blocks that such a configuration brings
 * along; without them a page draws only the rest.
 */
import {getOption, getOptionAsBoolean} from '#/corvana-core/settings/build-config';
import type {Block, BlockAttributes, InAppPageDefinition} from '#/corvana-core/types';
import {around, block, exceeds, FULL_SCREEN, fromShop, money, over, type Pages, text, whenOn} from '../parts';
import {amountsOfBar, checkoutBar, orderNotes} from './cart';

/**
 * A path without braces, so that it can stand inside a longer expression such as
 * `{{Number(blockItem.node.quantity)}}`.
 */
const line = 'blockItem.node';
/**
 * Shopify gives a product without options one variant titled "Default Title", which would mean
 * nothing to a shopper, so it becomes an empty text; a title such as "Red / L" is shown as it is.
 * The comparison is part of the template and runs for each line when it is drawn.
 */
const variantName = (variant: string) => `{{${variant}.title === "Default Title" ? "" : ${variant}.title}}`;

/**
 * Holds what both carts share: one card for each item under `lines`, with its quantity as a
 * number. Titles, prices and pictures come from the caller, since a checkout keeps them under
 * `variant` and a stored cart under `merchandise`. The caller's attributes are spread last and win
 * over those here.
 */
const cartCard = (lines: string, attributes: BlockAttributes) =>
  block('corvana/CartCard', {
    contextValues: true,
    dataSource: over(lines),
    hasPages: false,
    product: '{{blockItem}}',
    count: `{{Number(${line}.quantity)}}`,
    ...attributes,
  });

/**
 * Naming `checkout` as a dependency ties the reading to the stored checkout, so that the page
 * follows when that changes. `itemCount` counts lines, not pieces: two lines of three pieces each
 * give 2. The option `hide_cart_coupon` is read while the page is built, so a later change to it
 * does not reach a page that is already there.
 */
const cartOfCheckout = (): InAppPageDefinition => ({
  title: 'Cart',
  attributes: {showLoadingTillData: true, renderType: 'normal', ...FULL_SCREEN},
  dataSource: fromShop('checkoutById', '{{appStorageState.checkout.id}}', 'data.data.node', {
    dependencies: {appStorageState: ['checkout']},
  }),
  blocks: [
    cartCard('blockData.lineItems.edges', {
      title: `{{${line}.title}}`,
      salePrice: `{{${money(`${line}.variant.price`)}}}`,
      featureImg: `{{${line}.variant.image.src}}`,
      variation: variantName(`${line}.variant`),
    }),
    block('corvana/CartCoupon', {
      couponDiscounted: '{{blockData.discountApplications.edges}}',
      __display: !getOptionAsBoolean('hide_cart_coupon'),
    }),
  ],
  fixedFooter: checkoutBar({
    itemCount: '{{blockData.lineItems.edges.length}}',
    totalPrice: `{{${money('blockData.lineItemsSubtotalPrice')}}}`,
    corvanaAction: {action: 'OPEN_CHECKOUT'},
  }),
});

/**
 * Text for a template, without braces: the plugin is looked up when a block is drawn, not here.
 */
const couponPlugin = 'getObjectOfAnArray(plugins, "app-only-coupons")';

/**
 * `codes` is a bare path, because the stored cart keeps its codes in `discountCodes` and a
 * checkout in `discountApplications.edges`. Attributes of the caller come last, so they can
 * replace the class name too.
 */
const appliedCoupons = (codes: string, attributes: BlockAttributes) =>
  block('corvana/CartCoupon', {
    __corvanaStylesClassName: 'cartCouponCustomStyle',
    couponDiscounted: `{{${codes}}}`,
    ...attributes,
  });

/**
 * Shared by the stored cart and the list of offered coupons, so that both follow the same plugin
 * settings. The gift card page does not take these.
 */
const autoApplied = {
  enableAutoApplyCoupon: `{{checkIfTrueFalse(${couponPlugin}?.settings?.enable_auto_apply_coupon)}}`,
  autoApplyCoupon: `{{${couponPlugin}.settings.auto_apply_coupon}}`,
};

/**
 * What the line costs before discounts; `after` is what it costs with them. A line that falls from
 * 500 to 450 gets `onSale` 1, and one that stays at 500 gets 0. Both are amounts for the whole
 * line, not for one piece.
 */
const before = `${line}.estimatedCost.subtotalAmount`;
const after = `${line}.estimatedCost.totalAmount`;
/** The store lists a cart's lines without edges today. */
const cartLines = '(blockData.lines.edges ?? blockData.lines.nodes.map((node) => ({node})))';

/**
 * `cartLines` feeds both the cards and the footer's count, so the two agree whichever shape the
 * answer has: two nodes without edges become `[{node}, {node}]` and count as 2. A tap on a line
 * opens its product, and `reloadOnFocus` has the cart read again on return, when its lines may
 * have changed.
 */
const storedCart = (): InAppPageDefinition => ({
  title: 'Cart',
  attributes: {
    insideSafeAreaView: true,
    loadingLayout: 'product',
    showLoadingTillData: true,
    reloadOnFocus: true,
    renderType: 'normal',
    ...FULL_SCREEN,
  },
  dataSource: fromShop('cartById', '{{appStorageStateApi.cart.id}}', 'data.cart', {paramsValidations: {required: true}}),
  blocks: [
    cartCard(cartLines, {
      __corvanaStylesClassName: 'cartCardCustomStyle',
      corvanaAction: {
        action: 'OPEN_PRODUCT',
        productId: `{{${line}.merchandise.product.id}}`,
        variantId: `{{${line}.merchandise.id}}`,
      },
      title: `{{${line}.merchandise.product.title}}`,
      featureImg: `{{${line}.merchandise.image.src}}`,
      variation: variantName(`${line}.merchandise`),
      regularPrice: `{{${money(before)}}}`,
      priceSale: `{{${money(before)}}}`,
      salePrice: `{{${money(after)}}}`,
      onSale: `{{${exceeds(before, after)} ? 1 : 0}}`,
      currency: `{{getCurrency(${after}.currencyCode)}}`,
      discountTotal: `{{${line}.discountAllocations}}`,
      aditionalInfo: `{{${line}.sellingPlanAllocation?.sellingPlan.name ?? ""}}`,
    }),
    orderNotes(),
    appliedCoupons('blockData.discountCodes', {
      plugin: `{{${couponPlugin}}}`,
      ...autoApplied,
      couponDiscountedLength: '{{blockData.discountCodes.length}}',
      __display: whenOn('show_apply_coupon'),
    }),
  ],
  fixedFooter: checkoutBar({
    __corvanaStylesClassName: 'checkoutCustomStyle',
    itemCount: `{{${cartLines}.length}}`,
    ...amountsOfBar('blockData.estimatedCost'),
    corvanaAction: {action: 'OPEN_CHECKOUT'},
  }),
});

/**
 * What fills the coupon block depends on the attributes: `offeredCoupons` passes a data source
 * that repeats it for each coupon, `giftCard` passes one fixed coupon, and `couponForm` passes
 * nothing.
 */
const available = (attributes: BlockAttributes = {}): Block =>
  around('corvana/blocksView', {headerShown: false}, [
    text('Available Coupons', {style: {padding: 12}}),
    block('corvana/coupon-block', attributes),
  ]);

const couponForm = (): InAppPageDefinition => ({
  title: 'Apply Coupon',
  attributes: {renderType: 'normal', contentContainerStyle: {padding: 12}},
  blocks: [
    block('corvana/input', {label: 'Enter Coupon Code', leftIcon: 'gift'}),
    block('corvana/button', {content: 'Apply', small: true}),
    available(),
  ],
});

/**
 * Works with two sources: the page reads the checkout, which tells the coupons already applied,
 * and the list below reads the coupons on offer by itself. Both the code field and a tap on an
 * offered coupon ask to go back once the coupon is applied.
 */
const offeredCoupons = (): InAppPageDefinition => ({
  title: 'Apply Coupon',
  attributes: {showLoadingTillData: true, ...FULL_SCREEN},
  dataSource: fromShop('checkoutById', '{{appStorageStateApi.checkout.id}}', 'data.data.node', {
    attributes: {reloadOnFocus: true},
  }),
  blocks: [
    appliedCoupons('blockData.discountApplications.edges', {
      defaultEditMode: true,
      couponDiscountedLength: '{{blockData.discountApplications.edges.length}}',
      ...autoApplied,
      gobackAfterApply: true,
    }),
    available({
      dataSource: {
        source: 'appCouponsList',
        attributes: {methodName: 'getCouponList'},
        responseType: 'replace',
        repeatable: 'Yes',
        repeatItem: 'DataSource',
      },
      couponCode: '{{blockItem.coupon}}',
      description: '{{blockItem.description}}',
      corvanaAction: {action: 'APPLY_COUPON', params: {coupon: '{{blockItem.coupon}}', goBackAfterApply: true}},
    }),
  ],
});

/**
 * Offers one coupon from the build's options instead of a list read from a source, and applies it
 * by `CHECKOUT_APPLY_GIFT_CARD`, not by `APPLY_COUPON`.
 */
function giftCard(): InAppPageDefinition {
  // Read once, so that the code shown and the code sent by the action cannot differ.
  const couponCode = getOption('gift_card_code', '');
  return {
    title: 'Apply Coupon',
    blocks: [
      appliedCoupons('blockData.discountCodes', {defaultEditMode: true, __display: whenOn('show_apply_coupon')}),
      available({
        couponCode,
        description: '10000 INR gift card',
        corvanaAction: {action: 'CHECKOUT_APPLY_GIFT_CARD', params: {couponCode}},
      }),
    ],
  };
}

/**
 * Builds the five pages at once, whether or not they are ever opened. Two of them read options
 * while being built, so the build's settings must be there before the call.
 */
export const olderCartPages = (): Pages => ({
  cartPage: cartOfCheckout(),
  cartPageV2: storedCart(),
  CouponListing: couponForm(),
  CartCouponList: offeredCoupons(),
  ApplyGiftCard: giftCard(),
});
