/*
 * Connects a coupon service to the cart. Activation registers an action, the coupon page, and the
 * data source class with its settings, then puts a button where the cart page had its coupon box.
 * A tap on the button runs the action, which opens the page; the page's list in turn calls
 * `getCouponList`.
 */
import {replaceBlock} from '#/corvana-core/pages/edit-blocks';
import {corvana} from '#/corvana-core/registry/corvana';
import {getOption} from '#/corvana-core/settings/build-config';
import type {Action, ActionContext, Block, DataSourceInstance, PluginDefinition} from '#/corvana-core/types';
import {request} from '#/platform/http';
import {editPage} from '../edit-page';
import {VoilaCartCouponList} from './page';

class SearchTapDataSource implements DataSourceInstance {
  readonly isAsync = true;

  /** `base_url`: where the coupon app is reached, unless it is among the build's other services. */
  constructor(private readonly config: {base_url?: string}) {}

  async getCouponList(shopDomain?: string): Promise<unknown> {
    // An empty `base_url` counts as missing, because `||` is used and not `??`.
    const address = `${this.config.base_url || getOption('otherServicesBaseUrl', '')}/ajax/get_customizer_api.php`;
    return (await request('GET', address, {query: {shop_domain: shopDomain ?? ''}})).data;
  }
}

/**
 * A function, so that an edit of the page gets a block of its own and not one shared object.
 */
const listButton = (): Block => ({
  clientId: 'cart-coupon-list-button',
  name: 'corvana/actionbar',
  attributes: {containerStyle: {flex: 1}, corvanaAction: {action: 'OPEN_CART_COUPON_LIST'}, title: 'Apply Coupon'},
  dependencies: {appStorageState: ['user']},
});

const OPEN_CART_COUPON_LIST = (_: Action, {handleAction}: ActionContext) =>
  handleAction({action: 'OPEN_INAPP_PAGE', pageId: 'VoilaCartCouponList', params: {pageData: {}}});

/** Offers the coupons that a coupon app of the shop's store publishes. */
export const couponAppPlugin: PluginDefinition = {
  id: 'voila-coupon-discount',
  name: 'Voila Coupon Discount on Cart',
  activate({settings}) {
    corvana.actions.registerActions({OPEN_CART_COUPON_LIST});
    corvana.pages.registerPages({VoilaCartCouponList});
    corvana.dataStore.registerDataSourceClass('voila', SearchTapDataSource);
    corvana.dataSourceConfig.registerDataSource('voila', {source: 'voila', config: settings});
    // The entry box on the coupon page bears the same block name, but stays, as this edit is
    // registered for `cartPageV2`.
    editPage('cartPageV2', 'bold-sub', ({blocks = []}) => replaceBlock(blocks, {name: 'corvana/CartCoupon'}, listButton()));
  },
};
