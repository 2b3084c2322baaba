/*
 * Describes, purely as data, a page with a coupon entry box above a list of coupons to choose
 * from. The texts in double braces are templates over the page's state and data. The list's last
 * block brings its own data source: `getCouponList` of the class registered as `voila` is called,
 * the array `drp_cpns` is taken from its answer, and the block is repeated with one entry as
 * `blockItem`.
 */
import type {InAppPageDefinition} from '#/corvana-core/types';

/**
 * Used both as the code shown and as the code that APPLY_COUPON sends, so the two cannot differ.
 */
const code = '{{blockItem.dropdown_cpn_code}}';

/**
 * The constant's name is also the page's id, and the opening action spells it as a string, so a
 * new name is needed in both places.
 */
export const VoilaCartCouponList: InAppPageDefinition = {
  title: 'Apply Coupon',
  attributes: {
    rootContainerStyle: {backgroundColor: '#FFFFFF', flex: 1},
    contentContainerStyle: {paddingHorizontal: 12, paddingTop: 12},
  },
  blocks: [
    {
      name: 'corvana/CartCoupon',
      clientId: 'coupon-entry',
      attributes: {
        __display: '{{checkIfTrueFalse(plugins.shopify.settings.show_apply_coupon)}}',
        defaultEditMode: true,
        couponDiscounted: '{{blockData.discountCodes}}',
        __corvanaStylesClassName: 'cartCouponCustomStyle',
      },
    },
    {
      name: 'corvana/blocksView',
      clientId: 'available-coupons',
      attributes: {headerShown: false, rootContainerStyle: {marginTop: 12}},
      innerBlocks: [
        {
          name: 'corvana/text',
          clientId: 'available-coupons-title',
          attributes: {content: 'Available Coupons', category: 'bodyParagraph', status: 'demiDark'},
        },
        {
          name: 'corvana/coupon-block',
          clientId: 'available-coupon',
          attributes: {
            couponCode: code,
            description: '{{blockItem.dropdown_cpn_text}}',
            corvanaAction: {action: 'APPLY_COUPON', params: {coupon: code}},
            dataSource: {
              source: 'voila',
              attributes: {
                mapping: {items: 'drp_cpns'},
                methodName: 'getCouponList',
                params: "<%=plugins['voila-coupon-discount'].settings.shop_domain%>",
              },
              responseType: 'replace',
              repeatable: 'Yes',
              repeatItem: 'DataSource',
            },
          },
        },
      ],
    },
  ],
};
