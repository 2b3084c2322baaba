/** The store's checkout on a page of the app, and the steps of its older checkout. */
import type {InAppPageDefinition} from '#/corvana-core/types';
import {spacing} from '#/corvana-ui/theme/tokens';
import {followCheckout, followPayment} from '../../checkout/follow-checkout';
import {anchored, around, block, FULL_SCREEN, fromShop, money, ON_WHITE, type Pages, text} from '../parts';

/**
 * Both web checkouts differ just in the block that draws them and in the listener, which goes to
 * the block as a function among its attributes. The address to open comes from the page's data,
 * and the block depends on the stored checkout.
 */
const webCheckout = (name: string, urlListener: typeof followCheckout): InAppPageDefinition => ({
  title: 'Checkout',
  attributes: {renderType: 'normal', ...FULL_SCREEN},
  blocks: [
    anchored(
      'f496b61a-56c9-4862-b4a5-d5438bb530aa',
      name,
      {loadingLayout: 'home', source: '{{blockData.source}}', isCheckout: true, urlListener},
      {dependencies: {appStorageState: ['checkout']}},
    ),
  ],
});

/**
 * The radio item is repeated for each rate in the answer, with that rate as `blockItem`. All share
 * the name `shipping_method` and differ by `id`, the handle of the rate. The price goes through
 * `Number` before the comparison, so an amount written "0.00" is shown as "Free".
 */
const shippingRates = (): InAppPageDefinition => ({
  title: 'Shipping Method',
  attributes: {renderType: 'normal', insideSafeAreaView: true, ...ON_WHITE},
  blocks: [
    text('SHIPPING OPTIONS', {category: 'bodyParagraph', status: 'demiDark', style: {padding: spacing.base}}),
    block('corvana/form-radio-item', {
      dataSource: fromShop(
        'availableShippingRates',
        '{{appStorageStateApi.checkout.id}}',
        'data.data.node.availableShippingRates.shippingRates',
      ),
      name: 'shipping_method',
      id: '{{blockItem.handle}}',
      label: '{{blockItem.title}}',
      additionalText: `{{Number(blockItem.price.amount) === 0 ? "Free" : ${money('blockItem.price')}}}`,
    }),
  ],
  fixedFooter: anchored('checkout-sumbit', 'corvana/button', {
    content: 'Continue to payment',
    status: 'dark',
    wholeContainerStyle: {borderRadius: 0},
    corvanaAction: {action: 'SET_SHIPPING_METHOD'},
  }),
});

/**
 * The keys are page ids used elsewhere as strings: the handler of the bottom tabs hides them on
 * `CheckoutPaymentWebview` by that very name.
 */
export const checkoutPages = (): Pages => ({
  CheckoutPaymentWebview: webCheckout('corvana/shopify-payment-webview', followPayment),
  Checkout: webCheckout('corvana/webview', followCheckout),
  PickShippingMethod: shippingRates(),
  migrateCart: {
    title: 'Shipping Address',
    attributes: {showLoadingTillData: true, renderType: 'normal', ...ON_WHITE},
    blocks: [
      around('corvana/layout', {style: {flexDirection: 'row', padding: spacing.base}}, [
        block('corvana/button', {content: 'Migrate', corvanaAction: {action: 'MIGRAGE_CART'}}),
      ]),
    ],
  },
});
