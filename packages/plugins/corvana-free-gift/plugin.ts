/*
 * Connects the gift rules to the cart's hooks. Activation expands the rules once, and all handlers
 * share that list: one completes cart changes with gifts to add and remove, one answers requests
 * for the present gift state, and filters keep the shopper from removing or changing gift lines.
 * Products are read ahead when a theme is activated, but the handlers do not depend on it.
 */
import type {Attribute, LegacyCart} from '#/commerce/types';
import {CoreEvents, onEvent} from '#/corvana-core/hooks/events';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {textOr, wholeNumber} from '#/corvana-core/settings/readings';
import {asList} from '#/corvana-core/templates/values';
import type {AnyRecord, PluginDefinition} from '#/corvana-core/types';
import {attachFunction} from '../attach-function';
import {addCollectionToCartRequest, USUAL_COLLECTION_COUNT} from '../cart-rules/line-collections';
import {GIFT_MARK, hasAttribute, linesOf, type RuledChange} from '../cart-rules/lines';
import {loadFreeGiftProductsData} from './availability';
import {ADDED_MARK, getAllFreeGifts, getFreeGiftsToRemove} from './evaluate';
import {type FreeGiftRule, reformatGiftConfig} from './rules';

type WithCart = {cart?: LegacyCart | null};
type WithLine = {lineItem?: {attributes?: Attribute[]}};

/** Adds to a change the gifts that the cart has earned, and takes out those that it has lost. */
const addFreeGift =
  (freeGiftConfig: FreeGiftRule[]) =>
  async (pending: RuledChange | Promise<RuledChange>, {cart}: WithCart = {}): Promise<RuledChange> => {
    const change = await pending;
    // The cart within the change goes first; the one passed alongside serves only when the change
    // has none.
    const currentCart = change.currentCart ?? cart;
    const gifts = await getAllFreeGifts({input: {currentCart}, freeGiftConfig});
    // The gifts could not be worked out, so the change goes on marked as undecided, with no gift
    // added or removed.
    if (!gifts) return {...change, isUndecided: true};
    const lost = getFreeGiftsToRemove({currentCartItems: linesOf(currentCart), existingGift: gifts.existingFreeGifts});
    // Appended to what the change already holds, so entries of earlier handlers survive.
    change.lineItemsToAdd = [...(change.lineItemsToAdd ?? []), ...gifts.freeGiftsToAdd];
    change.lineItemsToRemove = [...(change.lineItemsToRemove ?? []), ...lost];
    return change;
  };

const returnAllFreeGifts =
  (freeGiftConfig: FreeGiftRule[]) =>
  (_: unknown, {cart}: WithCart = {}) =>
    getAllFreeGifts({input: {currentCart: cart}, freeGiftConfig});

/**
 * A collection condition without collections does not need the larger cart request.
 */
const needsCollections = ({cart_value_condition: condition, collections}: FreeGiftRule) =>
  (condition === 'include_collection' || condition === 'exclude_collection') && asList(collections).length > 0;

function guardGiftLines({can_delete_free_gift, can_modify_free_gift_quantity}: AnyRecord): void {
  const has = ({lineItem}: WithLine, mark: Attribute) => hasAttribute(lineItem?.attributes, mark);
  // A line that was added automatically can never be removed by the shopper; other gift lines are
  // held only when the setting is exactly false. Otherwise the earlier answer stands, so a refusal
  // by another filter is not overturned.
  addFilter('shopify-cart-can-remove-item', 'free-gift', (may: boolean, line: WithLine) =>
    has(line, ADDED_MARK) || (can_delete_free_gift === false && has(line, GIFT_MARK)) ? false : may,
  );
  addFilter('shopify-cart-can-update-line-item', 'free-gift', (may: boolean, line: WithLine) =>
    can_modify_free_gift_quantity === false && has(line, GIFT_MARK) ? false : may,
  );
}

/** Keeps the gifts that the shop's rules grant in the cart, and no others. */
export const freeGiftPlugin: PluginDefinition = {
  id: 'corvana-free-gift',
  name: 'Corvana-free-gift',
  activate({settings}) {
    // Without gift settings no hook is attached at all.
    if (!settings?.free_gifts) return;
    const rules = reformatGiftConfig({freeGiftConfig: asList<FreeGiftRule>(settings.free_gifts)});

    // What is missing afterwards is read when it is first needed.
    const preload = () => loadFreeGiftProductsData(rules).catch((error) => console.log('The gifts were not read ahead:', error));
    onEvent(CoreEvents.THEME_ACTIVATED, preload);
    onEvent(CoreEvents.THEME_DEFAULT_ACTIVATED, preload);

    // One function serves both the cart responses and the plain cart reads below, so both follow
    // the same rules.
    const keepGifts = addFreeGift(rules);
    attachFunction('manage-cart-after-response', 'corvana-free-gift-plugin', keepGifts);
    attachFunction('get-free-gifts', 'corvana-free-gift-plugin-get-free-gifts', returnAllFreeGifts(rules));
    if (rules.some(needsCollections)) {
      addCollectionToCartRequest(
        'corvana-free-gift',
        wholeNumber(textOr(settings.collection_query_limit, ''), USUAL_COLLECTION_COUNT),
      );
    }
    guardGiftLines(settings);
    // The switch works against its name, and shops have set it accordingly.
    if (settings.disable_free_gift_check_on_cart_get !== false) {
      // Also added when the setting is absent. Only a response marked as a cart read is completed
      // here; others pass through unchanged.
      addFilter('cart-response-validate', 'free-gift', (change: RuledChange, read: WithCart & {isGetCart?: boolean}) =>
        read.isGetCart === true ? keepGifts(change, read) : change,
      );
    }
  },
};
