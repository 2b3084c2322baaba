/** What a signed-in customer sees of the account and its orders. */
import type {Action, Block, BlockAttributes, InAppPageDefinition} from '#/corvana-core/types';
import {spacing} from '#/corvana-ui/theme/tokens';
import {
  anchored,
  around,
  block,
  FULL_SCREEN,
  fromShop,
  money,
  ON_WHITE,
  openPage,
  over,
  type Pages,
  shortDate,
  text,
  whenOff,
} from '../parts';
import {pictures} from '../pictures';
import {CENTRED_LIST} from './sign-in';

/**
 * Names the part of the state that the orders row reads in its template. If the template comes to
 * read another key, this has to name it too.
 */
const followsUser = {dependencies: {appStorageState: ['user']}};

/**
 * `attributes` go into the block's attributes and can replace title or action; `more` goes onto
 * the block itself, where dependencies belong.
 */
const row = (clientId: string, title: string, corvanaAction: Action, attributes?: BlockAttributes, more?: Partial<Block>) =>
  anchored(clientId, 'corvana/actionbar', {title, corvanaAction, ...attributes}, more);

/**
 * The orders row hands the stored user to the list as pageData. Its empty attributes are only
 * there to reach the last parameter. Deleting the account is offered on iOS alone, and the row
 * just opens the confirmation page.
 */
const account = (): InAppPageDefinition => ({
  title: 'My Account',
  attributes: {
    renderType: 'normal',
    renderInScroll: true,
    backgroundColor: '#FFFFFF',
    scrollViewContentContainerStyle: {paddingHorizontal: 6, paddingTop: 8},
    ...FULL_SCREEN,
  },
  blocks: [
    block('corvana/shopify-access-token-checker', {user: '{{appStorageStateApi.user}}'}),
    block('shopify/profile-card-item'),
    row('my-account-menu-orders', 'Orders', openPage('OrderList', {pageData: '{{appStorageState.user}}'}), {}, followsUser),
    row('address-list', 'Address', {action: 'OPEN_ADDRESS_LIST_PAGE'}, {__display: whenOff('hide_myaccount_address')}),
    row('my-account-menu', 'Delete account', openPage('DeleteAccountConfirmation'), {__display: '{{__platformOS === "ios" }}'}),
    row('my-account-menu', 'Log out', {action: 'LOGOUT'}),
  ],
});

/**
 * The name ends the block's id: "no" gives delete-account-confirmation-button-no. Background comes
 * before font colour, and as both are strings, swapping them raises no type error.
 */
const answer = (name: string, content: string, corvanaAction: Action, backgroundColor: string, fontColor: string) =>
  anchored(`delete-account-confirmation-button-${name}`, 'corvana/ActionButton', {
    content,
    baseSize: true,
    wholeContainerStyle: {backgroundColor, borderWidth: 0, marginTop: spacing.base},
    fontColor,
    contextValues: true,
    corvanaAction,
  });

/**
 * Only the second button starts the deletion, and its isConfirmed says that the customer has been
 * asked. The first one just goes back.
 */
const deletion = (): InAppPageDefinition => ({
  title: 'Delete Account',
  blocks: [
    around('corvana/blocksView', CENTRED_LIST, [
      block('corvana/image', {
        uri: pictures.warning(),
        resizeMode: 'contain',
        width: 150,
        height: 150,
        advancedStyle: {alignSelf: 'center'},
      }),
      text('Your account will be permanently deleted and you will lose access to your orders and other data.', {
        category: 'h1Heading',
        size: 'xl',
        style: {textAlign: 'center', marginVertical: spacing.lg},
      }),
      answer('no', 'Keep account and Go back', {action: 'GO_BACK'}, '#BBF7D0', '#047857'),
      answer('yes', 'Delete account anyway', {action: 'DELETE_ACCOUNT', params: {isConfirmed: true}}, '#FECACA', '#B91C1C'),
    ]),
  ],
});

/**
 * Takes the path of an order edge as text and writes it into templates. With blockData[0] the
 * orderId becomes {{blockData[0].node.name.replace("#", "")}}, which turns "#1001" into "1001".
 * The paths have no guards, so the edge must be loaded before the header is shown. numberOfItems
 * counts lines, not pieces. Both pages spread this first and can therefore replace any of these
 * values.
 */
const headOf = (edge: string) => ({
  data: `{{${edge}}}`,
  orderId: `{{${edge}.node.name.replace("#", "")}}`,
  orderDate: shortDate(`${edge}.node.processedAt`),
  numberOfItems: `{{${edge}.node.lineItems.edges.length}}`,
  topNotice: [],
  can_repeat_order: false,
  canCancelOrder: false,
});

/**
 * Has no data source of its own: blockData must be an edge with the order under `node`.
 * useRenewedOrder writes the same shape when it reads the order again.
 */
const order = (): InAppPageDefinition => ({
  title: ' ',
  attributes: {showLoadingTillData: true, ...FULL_SCREEN},
  blocks: [
    anchored('order-detail-header', 'shopify/order-detail-header', {
      ...headOf('blockData'),
      status: '{{blockData.node.fulfillmentStatus}}',
      paymentMethod: '{{blockData.node.financialStatus}}',
      orderFulfillment: '{{blockData.node.successfulFulfillments}}',
    }),
    anchored('order-detail-fulfillment-status', 'shopify/fulfillment-status'),
    anchored('143f1163-10ac-4b22-bf57-2ba78c94b551', 'shopify/order-line-items'),
    anchored('order-detail-shipping-address', 'shopify/shipping-address'),
    anchored('143f1163-10ac-4b22-bf57-2ba78c94b516', 'shopify/order-detail-price-table'),
  ],
});

/**
 * On the page below blockData is the list of edges, and recentOrder asks for a single order, so
 * the first entry is the newest.
 */
const newest = 'blockData[0]';
/**
 * Holds inside the card that repeats over the order's lines, where blockItem is the edge of one
 * line.
 */
const line = 'blockItem.node';

/**
 * Loads its order itself, with the parameters of the action that opened it. Payment and status are
 * fixed words here and are not read from the order. A line shows its variant in brackets, as in
 * "Shirt (Blue)"; without a variant just the title is left. If there is no order, the card repeats
 * over an empty list.
 */
const newestOrder = (): InAppPageDefinition => ({
  title: 'Order Details',
  attributes: {showLoadingTillData: true, ...FULL_SCREEN},
  dataSource: fromShop('recentOrder', '{{currentAction.params}}', 'data.data.customer.orders.edges'),
  blocks: [
    anchored('ProductListPage', 'corvana/order-detail-header', {
      ...headOf(newest),
      context: true,
      paymentMethod: 'payment',
      status: 'processing',
    }),
    anchored('ProductListPage', 'corvana/card', {
      context: true,
      type: 'type-2',
      hasPages: false,
      dataSource: over(`${newest}?.node.lineItems.edges ?? []`),
      featureImg: `{{${line}.variant.image.url}}`,
      title: `{{${line}.variant ? ${line}.title + " (" + ${line}.variant.title + ")" : ${line}.title}}`,
      excerpt: `{{${money(`${line}.variant.price`)} + " x " + ${line}.quantity}}`,
    }),
    block('corvana/table-cell', {title: 'Total Amount', value: `{{${money(`${newest}.node.totalPrice`)}}}`}),
  ],
});

/**
 * The page adds only a title and its layout; the fields are left to the one block it is given.
 */
const accountForm = (name: string): InAppPageDefinition => ({
  title: 'My Account',
  attributes: {renderInScroll: true, ...ON_WHITE},
  blocks: [block(name)],
});

/**
 * The keys are the page names that openPage is called with, such as OrderList and
 * DeleteAccountConfirmation, so a renamed key breaks those rows. orderDetail shows an order that
 * it is handed, orderCompleteDetail fetches the newest one.
 */
export const accountPages = (): Pages => ({
  MyAccount: account(),
  UserProfileUpdate: accountForm('shopify/user-profile-update'),
  UserPasswordUpdate: accountForm('shopify/user-password-update'),
  DeleteAccountConfirmation: deletion(),
  OrderList: {
    title: 'Orders',
    attributes: {showLoadingTillData: true, renderType: 'normal', ...FULL_SCREEN},
    blocks: [anchored('order-list-card', 'shopify/order-list')],
  },
  orderDetail: order(),
  orderCompleteDetail: newestOrder(),
});
