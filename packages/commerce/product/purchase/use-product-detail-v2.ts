/** What the blocks of a product page show of the chosen variant, and how they buy it. */
import {analytics} from '#/corvana-core/analytics/analytics';
import {getOption} from '#/corvana-core/settings/build-config';
import {textOr} from '#/corvana-core/settings/readings';
import {usePageState, usePageStateApi} from '#/corvana-core/state/page-state';
import {asList} from '#/corvana-core/templates/values';
import type {Action, OnAction, PageState} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {useLoading} from '#/corvana-ui/buttons/use-loading';
import {currencyHelper, useMoneyFormat} from '../../money/price';
import type {Attribute, CartActionResult, VariantNode} from '../../types';
import {variantSale} from '../prices/sale';
import {isBuyNowOnly, isPurchaseDisabled, type PageVariant, type ProductEdge, productHasTag, type VariantEdge} from '../product';
import {useCount, useProductCartQuantity} from './cart-quantity';
import {checkStock, isPreOrderEnabled, picksNameNoVariant, stockRefusal} from './checks';
import {NO_SUCH_VARIANT, VIEW_CART} from './messages';
import {
  addFromPage,
  formatAttributes,
  type GivenAttributes,
  type LineChange,
  pageQuantity,
  updateFromPage,
} from './page-purchase';

interface Props {
  onAction?: OnAction;
  blockData?: unknown;
  currentAction?: Action;
  showAddedToCartMessage?: boolean;
}

interface AddOptions {
  /** Opens the cart afterwards. */
  buynow?: boolean;
  /** Sent in place of the add, once the checks have passed. */
  corvanaAction?: Action | false;
  /** In place of the page's variant. */
  variant?: VariantEdge;
}

/**
 * The main colours come from the build's options, each with a fallback; the labels and the
 * out-of-stock colours are fixed.
 */
function buttons() {
  const colour = (option: string, fallback: string) => textOr(getOption(option), fallback);
  return {
    addToCartText: 'Add to Cart',
    addToCartButtonColor: colour('primary_button_color', '#000'),
    addCartFontColor: colour('primary_button_text_color', '#FFFFFF'),
    buyNowText: 'Buy Now',
    buyNowButtonColor: colour('secondary_button_color', '#4F46E5'),
    buyNowFontColor: colour('secondary_button_text_color', '#FFFFFF'),
    outOfStockText: 'Out of Stock',
    outOfStockButtonColor: '#E5E7EB',
    outOfStockFontColor: '#6B7280',
  };
}

function prices(variant: VariantNode | undefined) {
  const sale = variantSale(variant);
  const {salePrice, regularPrice} = sale;
  // The currency comes from the price, or from the earlier price where the price has none.
  const currency = variant?.price?.currencyCode ?? variant?.compareAtPrice?.currencyCode;
  // The formatted earlier price is empty when it is 0 or equal to the price, so a block can show
  // it without comparing. The plain numbers stay beside it.
  return {
    ...sale,
    regularPriceWithCurrency: regularPrice === 0 || regularPrice === salePrice ? '' : currencyHelper(regularPrice, currency),
    salePriceWithCurrency: currencyHelper(salePrice, currency),
  };
}

type ExtraLine = {variantId?: string; customAttributes?: GivenAttributes};

/** What other blocks of the page want added with the product, such as gift wrap: one of each for every piece. */
function addingWithExtras(page: PageState, variant: VariantEdge | undefined, attributes: Attribute[]): Action | undefined {
  // No extras gives undefined, and the caller then sends the plain add.
  const extras = asList<ExtraLine>(page.lineItemsToAdd);
  if (extras.length === 0) return undefined;
  // The product's own line is built in the same shape as an extra, so one mapping serves all. It
  // goes last, and has attributes only if the shopper gave some.
  const own: ExtraLine = {variantId: variant!.node.id, ...(attributes.length > 0 && {customAttributes: attributes})};
  const lineItemsToAdd = [...extras, own].map(({variantId, customAttributes}) => ({
    variantId,
    quantity: pageQuantity(page),
    ...(customAttributes && {customAttributes: formatAttributes(customAttributes)}),
  }));
  // Everything travels in one action. With a page quantity of 3 and one extra, it holds two lines
  // of 3 each.
  return {action: 'MANAGE_CART', params: {lineItemsToAdd}};
}

/**
 * Joins the page's variant, the cart's line for it and the product of the block into one model.
 * What is shown comes from the last drawing, while `addToCart` and `buyNow` read the page anew
 * when they are called.
 */
export function useProductDetailV2({onAction, blockData, currentAction, showAddedToCartMessage = true}: Props) {
  const {getState} = usePageStateApi();
  const selectedVariant = usePageState((state) => state.variant as PageVariant | undefined);
  // Looked up by variant alone, so another size of the same product in the cart does not count.
  const [inCart, line] = useProductCartQuantity({variantId: selectedVariant?.node?.id});
  const [addtoCartLoading, whileAdding] = useLoading();
  const [buyNowLoading, whileBuying] = useLoading();
  useMoneyFormat();
  const product = (blockData as ProductEdge | undefined)?.node;
  const referrer = currentAction?.params?.referrer;
  // Undefined spreads to nothing, so without a referrer the actions carry no such key.
  const origin = referrer ? {referrer} : undefined;

  async function addToCart({
    buynow = false,
    corvanaAction,
    variant: given,
  }: AddOptions = {}): Promise<CartActionResult | undefined> {
    // Read once for the whole call, so the checks and the built action work from the same variant
    // and quantity, provided nothing changes that state object in place.
    const page = getState();
    if (isPurchaseDisabled(product)) return void tell(onAction, 'This product is not available for purchase');
    // A variant handed in by the caller skips this check, since the page's picks say nothing about
    // it.
    if (!given && picksNameNoVariant(product, page)) return void tell(onAction, NO_SUCH_VARIANT);
    // Counts the cart too: with 1 in the cart, 2 on the page and 2 in stock, 3 is above 2 and the
    // add is refused with a way to the cart.
    const refused = stockRefusal((given ?? (page.variant as PageVariant | undefined))?.node, pageQuantity(page));
    if (refused) return void tell(onAction, refused, VIEW_CART);

    // Runs only after the checks have passed, within `addFromPage`, so the tracking of a quick
    // purchase is never sent for a refused check.
    function build(): Action {
      const variant = given ?? (page.variant as PageVariant | undefined);
      const [quantity, attributes] = [pageQuantity(page), formatAttributes(page._lineItemAttributes as GivenAttributes)];
      const lineItem = {variantId: variant?.node?.id, quantity, attributes};
      if (buynow) analytics.track('product_buy_now', {lineItem}, {postAction: 'cart', product});
      const alone = {action: 'ADD_TO_CART_V2', params: {product, quantity, variant, customAttributes: attributes, ...origin}};
      // The caller's own action wins, then the joint action if other blocks want lines added, then
      // the plain add.
      return corvanaAction || (addingWithExtras(page, variant, attributes) ?? alone);
    }
    const adding = {onAction, build, buynow, tellsSuccess: showAddedToCartMessage, tellsRefusal: true};
    // The two spinners are separate, so only the button that was tapped shows progress.
    return (buynow ? whileBuying : whileAdding)(() => addFromPage(adding));
  }

  /** A checkout of this variant alone; the shopper's cart stays as it is. */
  async function buyNow(): Promise<void> {
    if (!onAction) return;
    const page = getState();
    if (picksNameNoVariant(product, page)) return void tell(onAction, NO_SUCH_VARIANT);
    // The page may hold a variant wrapped in a node or one with its id directly on it, and the
    // direct id is taken first.
    const variant = page.variant as (Partial<VariantEdge> & {id?: string}) | undefined;
    const lineItem = {variantId: variant?.id ?? variant?.node?.id, quantity: pageQuantity(page)};
    // Tracked as a checkout, whereas the quick purchase in `addToCart` is tracked as going to the
    // cart.
    analytics.track('product_buy_now', {lineItem}, {postAction: 'checkout', product});
    await whileBuying(() => onAction({action: 'BUY_NOW_V2', params: lineItem}));
  }

  // `count` starts from the cart's quantity and follows it, though a stepper may run ahead. It is
  // not the page's quantity, which decides how many are added.
  return {
    ...buttons(),
    isBuyNowOnly: isBuyNowOnly(product),
    isDisablePurchase: isPurchaseDisabled(product),
    buyNowLoading,
    addtoCartLoading,
    buyNow,
    addToCart,
    // Works on the cart line known at the last drawing. The quantity is the new total, not a
    // difference, so 0 takes the line out. It shares its spinner with adding.
    updateCart: (change: LineChange = {}) =>
      whileAdding(() => updateFromPage(onAction, line, change, {product, variant: selectedVariant, ...origin})),
    product,
    tags: product?.tags,
    hasTag: (tag: string) => productHasTag(product, tag),
    vendorName: product?.vendor,
    ...useCount(inCart),
    ...prices(selectedVariant?.node),
    currentVariantInStock: selectedVariant?.node?.availableForSale,
    selectedVariant,
    preOrderEnabled: isPreOrderEnabled(),
    // The number asked for comes on top of what the cart holds, and the answer is always a success
    // where the shop has not switched the check on.
    checkStockAvailability: (requested: number) => checkStock(selectedVariant?.node, requested),
  };
}

/**
 * Derived from the hook, so a change to what it returns reaches the users of this type by itself.
 */
export type ProductDetailModel = ReturnType<typeof useProductDetailV2>;
