/** The events as the shop's Firebase dashboards read them. All of it is synchronous: the forwarder does not wait. */
import type {AnalyticsFilterEvent, FilteredEvent} from '#/commerce/catalogue/tracked-event';
import type {Action} from '#/corvana-core/types';
import {fireLeadGenEvent} from './appsflyer';
import {addToCart, purchase, viewCart} from './firebase-cart';
import {collectionView, viewItem, viewItemList, withClassifiedItem} from './firebase-products';
import {byRow, dropped, logged, type Row, renamed, reshaped, without} from './rows';

/**
 * The part of a tapped block's attributes that is read here. Each field may be absent.
 */
interface TappedBlock {
  __corvana_analytics?: {resourceName?: string; blockLabel?: string};
  corvanaAction?: Action;
}

/**
 * The given parameters are discarded. Each label fills two fields: the resource name gives the
 * creative's name and slot, the block label the promotion's id and name. A tap without attributes
 * still yields the event, with these fields undefined.
 */
const selectPromotion = reshaped((_, {blockAttributes}) => {
  const {__corvana_analytics: labels, corvanaAction} = (blockAttributes ?? {}) as TappedBlock;
  return {
    creative_name: labels?.resourceName,
    creative_slot: labels?.resourceName,
    promotion_id: labels?.blockLabel,
    promotion_name: labels?.blockLabel,
    collection_name: corvanaAction?.title,
  };
}, 'select_promotion');

/**
 * Keys are the shop's own event names, and a second argument to reshaped is the name Firebase
 * gets. Rows without one, such as add_to_wishlist, keep theirs. The bottom bar replaces the first
 * space alone, so 'All my pets' is sent as All-my pets.
 */
const rows: Record<string, Row> = {
  'cart.invalidcoupon': reshaped(
    (params) => ({...without(params, 'action', 'category', 'couponCode'), coupon_code: params.couponCode}),
    'coupon_failed',
  ),
  ApplyCouponCode: reshaped(({couponCode, ...params}) => ({...params, coupon: couponCode}), 'coupon_applied'),
  corvana_block_click: selectPromotion,
  corvana_bottom_tab_click: reshaped(
    ({tabLabel, tabPageId}) => ({bottom_elements: String(tabLabel ?? tabPageId ?? 'bottom-nav').replace(' ', '-')}),
    'bottom_navigation',
  ),
  select_menu_content: reshaped(({title, ...params}) => ({...params, hbm_elements: title}), 'hbm_navigation'),
  'Screen View': reshaped((params) => ({...params, tab_name: params.subPageName}), 'screen_view'),
  collection_view: collectionView,
  view_item_list: viewItemList,
  view_item: viewItem,
  add_to_wishlist: reshaped(withClassifiedItem),
  view_cart: viewCart,
  add_to_cart: addToCart,
  purchase,
  lead_gen_submit: reshaped((params) => {
    // AppsFlyer hears of a lead from here and not through its own filter, so removing this row
    // would silence both the reshaping and that report.
    fireLeadGenEvent(params);
    return params;
  }),
  reorder_item_list: renamed('view_item_list'),
  ipa_select_item: renamed('select_item'),
  ipa_view_item: renamed('view_item'),
  'Return Product Selected': renamed('return_product_selected'),
  'Return Btn Clicked': renamed('return_btn_clicked'),
  'Return Confirmation Screen Viewed': renamed('return_confirmation_screen_viewed'),
  'Return Details Page Viewed': renamed('return_details_page_viewed'),
  'Return Reason Selected': renamed('return_reason_selected'),
  'Return Requested': renamed('return_requested'),
  'Product Viewed': dropped,
  cart_error: dropped,
  cancel_screen_view: dropped,
};

/**
 * More than a pure mapping: rows clear the noted attribution, write to the log sink and send leads
 * to AppsFlyer. Calling it twice for one event would repeat those reports and lose the origin on
 * the second call.
 */
export const enrichForFirebase = (event: AnalyticsFilterEvent): FilteredEvent => logged('firebase', byRow(rows, event));
