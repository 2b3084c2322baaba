/** The older model of the product page: finished texts for the product's data, and a purchase without stock or tag checks. */
import {useState} from 'react';
import {getExtensionAsBoolean, getExtensionConfig} from '#/corvana-core/plugins/settings';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import {usePageState, usePageStateApi} from '#/corvana-core/state/page-state';
import type {Action, OnAction} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {useLoading} from '#/corvana-ui/buttons/use-loading';
import {moneyText} from '../../money/money-text';
import {differenceAmountCalculator, useMoneyFormat} from '../../money/price';
import {shopifyIdHelper} from '../../shop/ids';
import type {Attribute, CartActionResult, VariantNode} from '../../types';
import {variantSale} from '../prices/sale';
import {defaultVariant, type PageVariant, type ProductEdge} from '../product';
import {productRating, type Rating} from '../rating';
import {shareProduct} from '../share';
import {useCount, useProductCartQuantity} from './cart-quantity';
import {isPreOrderEnabled, picksNameNoVariant} from './checks';
import {NO_SUCH_VARIANT} from './messages';
import {addFromPage, type LineChange, pageQuantity, updateFromPage} from './page-purchase';

/**
 * The attributes of the block around the page. Its two rating fields are only a starting point:
 * productRating sends them through a filter before they reach the model.
 */
interface Props {
  attributes?: Rating & {product_subtitle?: string; blockItem?: unknown};
  onAction?: OnAction;
  showAddedToCartMessage?: boolean;
}

/**
 * What a caller may change about one purchase. Left out altogether, it is an ordinary add to the
 * cart of the variant on the page.
 */
interface AddOptions {
  buynow?: boolean;
  /**
   * Takes the place of the whole built action, so the quantity, product and variant of the page
   * are not merged into it. False counts as not given.
   */
  corvanaAction?: Action | false;
  customAttributes?: Attribute[];
}

/**
 * Gives each price twice, as text to show and as the value from variantSale. A missing variant
 * gives empty text, not undefined. The regular price is also empty when nothing is on sale,
 * because the false from the && falls through to the last ''.
 */
function prices(variant: VariantNode | undefined) {
  const {salePrice, regularPrice, onSale, salePercentage} = variantSale(variant);
  return {
    salePrice: moneyText(variant?.price) ?? '',
    regularPrice: (onSale && moneyText(variant?.compareAtPrice)) || '',
    salePriceValue: salePrice,
    regularPriceValue: regularPrice,
    onSale,
    salePercentage,
    /** Means something only while on sale. */
    savedAmount: differenceAmountCalculator(regularPrice, salePrice, variant?.price?.currencyCode),
  };
}

/**
 * The two disable settings are turned round here: true in the settings becomes false in the model.
 * Without the tax setting the text is null, so a view can leave its line out.
 */
function shopChoices() {
  const namesTaxes = isLooselyTrue(getExtensionConfig('shopify', 'show_mrp_inclusive_tax_message'));
  return {
    tax_included_text: namesTaxes ? 'MRP (Incl. of all taxes)' : null,
    displayWishlist: !getExtensionAsBoolean('shopify', 'disable_pdp_wishlist'),
    displayShareButton: !getExtensionAsBoolean('shopify', 'disable_pdp_share'),
    preOrderEnabled: isPreOrderEnabled(),
  };
}

export function useProductDetail({attributes = {}, onAction, showAddedToCartMessage = true}: Props = {}) {
  const {getState} = usePageStateApi();
  const product = usePageState((state) => state.blockData as (ProductEdge & {title?: string}) | undefined);
  const node = product?.node;
  const firstVariantAvailable = defaultVariant(node);
  // The variant in the page state wins. Until one is there, the default variant of the product
  // stands in, so price, stock and cart quantity belong to the same variant from the first
  // drawing.
  const variant = usePageState((state) => state.variant as PageVariant | undefined) ?? firstVariantAvailable;
  const [inCart, line] = useProductCartQuantity({variantId: variant?.node?.id});
  // Two flags, so that pressing one of the two buttons does not show the other one as loading.
  const [addtoCartLoading, whileAdding] = useLoading();
  const [buyNowLoading, whileBuying] = useLoading();
  const [adding, setAdding] = useState(false);
  useMoneyFormat();

  async function addToCart({
    buynow = false,
    corvanaAction,
    customAttributes,
  }: AddOptions = {}): Promise<CartActionResult | undefined> {
    // Read at the press and not while drawing, so the quantity is the one the page holds now.
    // Product and variant are those of the drawing that made this function.
    const page = getState();
    // Ends before a loading flag is raised. The caller gets undefined, and onAction carries the
    // message.
    if (picksNameNoVariant(node, page)) return void tell(onAction, NO_SUCH_VARIANT);
    // Spreading undefined adds nothing, so without custom attributes the params lack that key
    // instead of holding it empty.
    const params = {quantity: pageQuantity(page), product, variant, ...(customAttributes && {customAttributes})};
    const build = () => corvanaAction || {action: 'ADD_TO_CART_V2', params};
    const add = () => addFromPage({onAction, build, buynow, tellsSuccess: showAddedToCartMessage, tellsRefusal: false});
    return buynow ? whileBuying(add) : whileAdding(add);
  }

  // Changes the cart line found for the current variant. It has its own flag, adding, which is
  // also handed out with its setter, so a view can raise it too.
  async function updateCart(change: LineChange = {}): Promise<void> {
    setAdding(true);
    await updateFromPage(onAction, line, change, {product, variant});
    setAdding(false);
  }

  // useCount is a hook that is called inside this object. No return may come before this point, or
  // the order of hooks would differ between drawings.
  return {
    product,
    title: node?.title ?? product?.title,
    description: node?.description,
    descriptionHtml: node?.descriptionHtml,
    tags: node?.tags,
    productId: node?.id,
    productHandle: node?.handle,
    product_subtitle: attributes.product_subtitle,
    ...productRating(attributes, product),
    firstVariantAvailable,
    productVariant: variant?.node,
    variantId: shopifyIdHelper(variant?.node?.id, true),
    currentVariantInStock: variant?.node?.availableForSale,
    ...prices(variant?.node),
    ...shopChoices(),
    ...useCount(inCart),
    addtoCartLoading,
    buyNowLoading,
    adding,
    setAdding,
    addToCart,
    updateCart,
    // Takes no arguments, so the press event of a button cannot end up as the options of
    // addToCart.
    buyNow: () => addToCart({buynow: true}),
    // Gives neither address nor message, so shareProduct falls back on the product's web address
    // and title.
    shareProduct: () => shareProduct(node, onAction, {context: {product}}),
  };
}

export type LegacyProductDetailModel = ReturnType<typeof useProductDetail>;
