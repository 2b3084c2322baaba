import {log} from '#/corvana-core/developer-log/log';
import {getExtensionAsBoolean} from '#/corvana-core/plugins/settings';
import {wholeNumber} from '#/corvana-core/settings/readings';
import {getUser} from '#/corvana-core/state/user';
import {asList} from '#/corvana-core/templates/values';
import type {Action, ActionContext, AnyRecord, PageState} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {toolkit} from '#/platform/script';
import {nodeOf} from '../catalogue/product-analytics';
import type {Attribute, CartActionResult, EdgeOrNode, Edges, ProductNode, VariantNode} from '../types';
import {answerTo} from './answers';
import {addToCart} from './lines';
import {attributesWithDetails, isShownBy, type Line} from './page-details';

type VariantEdge = {node: VariantNode};

interface AddParams {
  variant?: VariantEdge;
  product?: EdgeOrNode<ProductNode>;
  quantity?: number | string | null;
  customAttributes?: Attribute[];
  updateCartPageStateRequired?: boolean;
  fromCart?: boolean;
  /** The action tells the shopper how it went, and answers nothing. */
  showMessage?: boolean;
  referrer?: unknown;
}

/** The shopper is asked to sign in first, where the shop wants that. */
async function needsSignIn({handleAction}: ActionContext): Promise<boolean> {
  if (!getExtensionAsBoolean('shopify', 'enable_cart_force_login') || !toolkit.isEmpty(getUser())) return false;
  await tell(handleAction, 'Please login to Continue');
  await handleAction({action: 'OPEN_LOGIN_PAGE'});
  return true;
}

/** The list or search that the product was found in. */
function originOf(pageState: PageState | undefined) {
  const {collectionId, pageData} = (pageState?.currentAction?.params ?? {}) as {collectionId?: unknown; pageData?: AnyRecord};
  return {pageId: pageState?.pageId, collectionId, searchQuery: pageData?.searchQuery};
}

export async function addVariant({params = {}}: Action, context: ActionContext): Promise<CartActionResult | undefined> {
  if (await needsSignIn(context)) return {status: 'fail'};
  const {variant, product, quantity, customAttributes, referrer, showMessage, ...page} = params as AddParams;
  const variantId = variant?.node?.id;
  log('add to cart', {variantId, customAttributes});
  if (!variantId) throw new Error('Nothing was chosen that could be added to the cart');

  // A page without a number for it, or with 0, still means that the shopper wants the product.
  const line: Line<VariantNode> = {variant, product, quantity: wholeNumber(quantity) || 1, customAttributes};
  if (isShownBy(context.pageState, line)) {
    line.customAttributes = await attributesWithDetails(line, context);
    if (!line.customAttributes) return {status: 'fail', needsDetails: true};
  }
  const updateCartPageStateRequired = Boolean(page.updateCartPageStateRequired || page.fromCart);
  const result = await addToCart(
    {...line, variantId, referrer, ...originOf(context.pageState), updateCartPageStateRequired},
    context,
  );
  const answer = answerTo(result, 'Added to cart');
  if (!showMessage) return answer;
  await tell(context.handleAction, answer.message);
}

/** Older blocks hand over the product as an edge, as its node, or with a plain list of variants. */
type GivenProduct = EdgeOrNode<ProductNode> & {variants?: Edges<VariantNode> | EdgeOrNode<VariantNode>[]};

export function variantsOf(product: GivenProduct | undefined): VariantEdge[] {
  const variants = product?.variants ?? nodeOf(product).variants;
  const list = asList<EdgeOrNode<VariantNode>>(variants && 'edges' in variants ? variants.edges : variants);
  return list.map((variant) => ('node' in variant ? (variant as VariantEdge) : {node: variant}));
}

/** Adds one of a product that was tapped as a whole: of the variant chosen on the page, else of its first one. */
export async function addProduct(action: Action, context: ActionContext): Promise<CartActionResult | undefined> {
  const {product, fromList} = (action.params ?? {}) as {product?: GivenProduct; fromList?: boolean};
  const variants = variantsOf(product);
  const chosen = nodeOf(context.pageState?.variant as EdgeOrNode<VariantNode> | undefined).id;
  const variant = variants.find(({node}) => node.id === chosen) ?? variants[0];
  try {
    if (!variant) return {status: 'fail', message: 'Please select a product variant'};
    if (variant.node.availableForSale === false) return {status: 'fail', message: 'Product is not available'};
    return await addVariant({...action, params: {...action.params, variant, quantity: 1}}, context);
  } finally {
    if (fromList !== true) context.coreDispatch?.({type: 'SET_PAGE_VAR', name: 'addingToCart', value: false});
  }
}
