/** What the membership adds to the menu, the cart and the account. */
import {getCart} from '#/commerce/cart/stored-cart';
import {findBlockIndex, insertBlock} from '#/corvana-core/pages/edit-blocks';
import {isLooselyTrue, textOr} from '#/corvana-core/settings/readings';
import {getUser} from '#/corvana-core/state/user';
import type {AnyRecord, Block, InAppPageDefinition} from '#/corvana-core/types';
import {spacing} from '#/corvana-ui/theme/tokens';
import {isMember, isPlan, linesOf, PLAN_TYPE} from './membership';
import {LINE_DISCOUNT_TEMPLATE, LINE_TYPE} from './prices';

const CART_BUTTON = 'dovrane-orrinel-button-cart';
const REWARDS_ROW = 'my-account-menu-xeno-subscription';

/**
 * `query` has to end in "&", as the fixed part follows it directly. Without a query,
 * "/pages/rewards" becomes "/pages/rewards?from_mobile_app=1&inapp=true" after the shop's address.
 */
export const sitePage = (settings: AnyRecord, path: string, query = ''): string =>
  `${textOr(settings.shopWebsiteUrl, '')}${path}?${query}from_mobile_app=1&inapp=true`;

/**
 * Changes the page's own array, so callers need no result. A missing block is left at that:
 * without the check, -1 would make `splice` take the last one.
 */
function remove(blocks: Block[], clientId: string): void {
  const place = findBlockIndex(blocks, clientId);
  if (place >= 0) blocks.splice(place, 1);
}

export function editMenu({blocks}: InAppPageDefinition, settings: AnyRecord): void {
  if (!blocks || !isLooselyTrue(settings.showMembershipPageButtonOnMenu)) return;
  const pageId = textOr(settings.membershipLandingPageId, 'DovraneOrrinelPage');
  insertBlock(
    blocks,
    // At the top, where there is no header.
    {at: findBlockIndex(blocks, 'drawer-header') + 1},
    {
      name: 'corvana/TouchableImage',
      clientId: 'xeno-membership-button',
      attributes: {
        corvanaAction: {action: 'OPEN_INAPP_PAGE', pageId},
        label: 'Join Orrinel',
        style: {width: 200, height: 60, alignSelf: 'flex-start', resizeMode: 'contain', marginBottom: spacing.xl},
        src: {uri: settings.joinBannerUrl},
      },
    },
  );
}

/**
 * Does in a template what `linesOf` and `variantOf` do in code: it reads both shapes of a cart,
 * and gives an empty list for neither.
 */
const VARIANTS_IN_CART =
  'blockItem?.lines?.nodes?.map(line => line.merchandise) ?? blockItem?.lineItems?.edges?.map(edge => edge.node.variant) ?? []';

/**
 * The `!` applies to the outcome of `some`, not to the list, so the button hides as soon as one
 * variant is a plan and shows for an empty cart.
 */
const cartButton = (): Block => ({
  name: 'corvana/dovrane-orrinel-button',
  clientId: CART_BUTTON,
  attributes: {
    type: 'cart_button',
    corvanaAction: {action: 'OPEN_DOVRANE_ORRINEL_PAGE_CART'},
    __display: `{{!(${VARIANTS_IN_CART}).some(variant => variant?.product?.productType === "${PLAN_TYPE}")}}`,
  },
});

export function editCart({blocks, stickyFooter}: InAppPageDefinition, settings: AnyRecord): void {
  // Read while the page is edited, unlike the templates below, which are worked out when the
  // blocks are drawn.
  const member = isMember(getUser(), settings);
  const card = blocks?.find(({clientId}) => clientId === 'cart-card');
  if (card?.attributes) {
    Object.assign(card.attributes, {
      orrinel: member || linesOf(getCart()).some(isPlan),
      displayQuantity: `{{${LINE_TYPE} === "${PLAN_TYPE}" ? "0" : "1"}}`,
      specialText: LINE_DISCOUNT_TEMPLATE,
      productType: `{{${LINE_TYPE}}}`,
    });
  }
  const footer = stickyFooter?.blocks;
  if (!footer) return;
  // A page edited before the shopper became a member may still hold the button, so it is taken out
  // and not merely left unadded.
  if (member) remove(footer, CART_BUTTON);
  else if (isLooselyTrue(settings.showMembershipPageButtonOnCart)) insertBlock(footer, {at: 0}, cartButton());
}

/**
 * Works on the page's array in place, for members and others alike. The row is taken away from
 * others because an earlier edit may have put it there.
 */
export function editAccount({blocks = []}: InAppPageDefinition, settings: AnyRecord): void {
  if (!isMember(getUser(), settings)) {
    remove(blocks, REWARDS_ROW);
    return;
  }
  // The page renews the token as it opens, so the row follows the stored one.
  const url = sitePage(settings, '/pages/rewards', 'accessToken={{encodeURIComponent(appStorageState.user.accessToken)}}&');
  // The row goes just before the orders: with those at 3, it gets 3. Without them it goes before
  // the last block, so at 4 of five, and at 0 on an empty page.
  const orders = findBlockIndex(blocks, 'my-account-menu-orders');
  insertBlock(
    blocks,
    {at: orders < 0 ? Math.max(0, blocks.length - 1) : orders},
    {
      name: 'corvana/actionbar',
      clientId: REWARDS_ROW,
      attributes: {
        title: 'View Orrinel details',
        corvanaAction: {action: 'OPEN_IN_WEBVIEW', params: {url, deniedPatterns: ['shopify-login-page']}},
      },
      dependencies: {appStorageState: ['user']},
    },
  );
}
