/*
 * Starts the membership: it asks for the customer's current tags, then registers pages, block
 * types, actions, filters and page edits. What depends on the shopper is decided inside the
 * callbacks, when a price or a page is asked for, so a membership that shows up after the start
 * still counts. The settings, however, are those given at activation.
 */
import {addFilter} from '#/corvana-core/hooks/hooks';
import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {corvana} from '#/corvana-core/registry/corvana';
import {pages} from '#/corvana-core/registry/pages';
import {getUser} from '#/corvana-core/state/user';
import type {PluginDefinition} from '#/corvana-core/types';
import {TouchableImage} from '#/uikit/primitives/images';
import {editPage} from '../edit-page';
import {later} from '../later-views';
import {membershipActions} from './actions';
import {DovraneOrrinelCustomerFetch} from './customer';
import {hasPlanMark, isMember, type Line} from './membership';
import {editAccount, editCart, editMenu} from './page-rules';
import {membershipPages} from './pages';
import {listPriceTemplate} from './prices';
import {editProductPage} from './product-page-rules';
import {SpecialText} from './views/special-text';

/** The paid membership of the shop Dovrane. */
export const membershipLoyaltyPlugin: PluginDefinition = {
  id: 'xeno',
  name: 'Xeno',
  async activate({settings = {}}) {
    // Not awaited, so a slow loyalty service does not hold up the registrations below.
    DovraneOrrinelCustomerFetch({settings});
    pages.registerPages(membershipPages());
    // Button and badge share one view under two names; the blocks placed on the pages differ in
    // their `type` attribute.
    registerBlockTypes([
      blockType('corvana/dovrane-orrinel', later('DovraneOrrinel')),
      blockType('corvana/dovrane-orrinel-footer', later('DovraneOrrinelFooter')),
      blockType('corvana/dovrane-orrinel-button', later('OrrinelButton')),
      blockType('corvana/dovrane-orrinel-badge', later('OrrinelButton')),
      blockType('corvana/TouchableImage', () => TouchableImage),
    ]);
    addFilter('corvana-cart-product-card-review-special-text', 'cm-commerce-reviews', () => SpecialText);
    corvana.actions.registerActions(membershipActions);
    addFilter('product-list-special-price', 'bold-sub', () => (isMember(getUser()) ? listPriceTemplate(settings) : ''));
    addFilter('force-update-user-tags', 'user-tags', () => true);
    // Refuses changes to a line that carries the plan's mark, and passes on the earlier answer for
    // other lines.
    addFilter('shopify-cart-can-update-line-item', 'free-gift', (may: boolean, {lineItem}: {lineItem?: Line}) =>
      hasPlanMark(lineItem) ? false : may,
    );
    // The keys are page ids, and each edit changes the page it is given.
    const rules = {DrawerMenu: editMenu, cartPageCheckout: editCart, productDetail: editProductPage, MyAccount: editAccount};
    for (const [pageId, edit] of Object.entries(rules)) editPage(pageId, 'bold-sub', (page) => edit(page, settings));
  },
};
