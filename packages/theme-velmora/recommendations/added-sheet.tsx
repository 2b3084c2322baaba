/*
 * Shows a sheet after an add, with the added product, tabs of recommendations and past purchases,
 * and the view-cart bar. The caller holds whether it is open, while the recommendation store keeps
 * a note of what it shows. Closing therefore has two forms: leave only hides the sheet, and
 * dismiss also clears the note. Effects close it without a press when the variant's quantity falls
 * to zero or another screen comes in front.
 */
import {useEffect, useEffectEvent, useState} from 'react';
import {type ProductEdge, variantById} from '#/commerce/product/product';
import {useProductCartQuantity} from '#/commerce/product/purchase/cart-quantity';
import {ADDED} from '#/commerce/product/purchase/messages';
import type {ProductNode} from '#/commerce/types';
import {isExactlyOne} from '#/corvana-core/settings/readings';
import {useUser} from '#/corvana-core/state/user';
import type {Action, OnAction} from '#/corvana-core/types';
import {useIsFocused} from '#/platform/navigation';
import {withdrawSnackbar} from '#/platform/overlays';
import {ScrollView, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {ThemeSheet} from '../design/theme-sheet';
import {color, font, spacing} from '../design/tokens';
import {getSettings} from '../settings/settings';
import {useProductRecommendationStore, userPetProfileStore} from '../stores/stores';
import {AddedProduct} from './added-product';
import type {AddedSheetProps} from './after-add';
import {BlockByName} from './block-by-name';
import {RecommendationRow, RecommendationRowSkeleton} from './recommendation-row';
import {useRecommendedFor} from './use-recommended';

/**
 * Also the widget name handed to the recommendation row, which stays the same when the tab's title
 * names a pet.
 */
const WIDGET = 'You might also need';

/**
 * The tab has a border of the same width whether or not it is current, transparent in the second
 * case, so switching does not move the text.
 */
function Tab({title, isCurrent, onPress}: {title: string; isCurrent: boolean; onPress(): void}) {
  return (
    <Touchable
      accessibilityRole="tab"
      aria-selected={isCurrent}
      onPress={onPress}
      style={[styles.tab, isCurrent && styles.currentTab]}
    >
      <Text numberOfLines={1} style={[styles.tabText, isCurrent && styles.currentTabText]}>
        {title}
      </Text>
    </Touchable>
  );
}

function Suggestions({product, onAction, onLeave}: {product: ProductNode; onAction?: OnAction; onLeave(): void}) {
  const {products, isLoading} = useRecommendedFor(product.tags, 'post-atc');
  // The product just added may be among its own recommendations and is taken out. If it was the
  // only one, the list counts as empty.
  const others = products.filter(({node}) => node.id !== product.id);
  // A name is used only when there is exactly one pet; with none or several the general title
  // stands.
  const onlyPet = userPetProfileStore(({petDetailsLists: {petNames}}) => (petNames.length === 1 ? petNames[0] : undefined));
  const {user, isLoggedin} = useUser();
  // Only the string '0' means no orders, so a logged-in shopper whose count is absent is offered
  // the tab too.
  const hasOrdered = isLoggedin && user?.numberOfOrders !== '0';
  const [wantsBuyAgain, setWantsBuyAgain] = useState(false);
  // Loading counts as having recommendations, so the sheet does not jump to "Buy again" before the
  // answer is in.
  const hasRecommendations = isLoading || others.length > 0;
  // An empty answer shows "Buy again" without a press, but only to someone who has ordered. For
  // anyone else the line below drops the whole section.
  const showsBuyAgain = hasOrdered && (wantsBuyAgain || !hasRecommendations);
  if (!hasRecommendations && !hasOrdered) return null;

  function fromBuyAgain(action?: Action | null) {
    // Actions that open something else hide the sheet first, or it would lie over what they open.
    // Others, such as an add, leave it standing.
    if (action?.action?.startsWith('OPEN_')) onLeave();
    return onAction?.(action);
  }

  function content() {
    if (showsBuyAgain) return <BlockByName name="theme-velmora/reorder" onAction={fromBuyAgain} />;
    if (isLoading) return <RecommendationRowSkeleton />;
    return (
      <RecommendationRow
        products={others}
        source="Post ATC recommendations"
        widget={WIDGET}
        onAction={onAction}
        onLeave={onLeave}
      />
    );
  }

  return (
    <View style={styles.suggestions}>
      <View accessibilityRole="tablist" style={styles.tabs}>
        {hasRecommendations ? (
          <Tab
            title={onlyPet ? `${onlyPet} might also need` : WIDGET}
            isCurrent={!showsBuyAgain}
            onPress={() => setWantsBuyAgain(false)}
          />
        ) : null}
        {hasOrdered ? <Tab title="Buy again" isCurrent={showsBuyAgain} onPress={() => setWantsBuyAgain(true)} /> : null}
      </View>
      {content()}
    </View>
  );
}

/** The sheet that follows an add: the product with its counter, what goes with it, and the way to the cart. */
export function ProductRecommendationHelper(props: AddedSheetProps) {
  const {productData, selectedVariantId, onAction, setOpenProductRecommendationsModal: setOpen} = props;
  // Takes both shapes of productData: an edge has the product under node, a page's data has it
  // under product. Null becomes an empty object, which leaves product undefined and draws nothing
  // below.
  const {node, product: listed} = (productData ?? {}) as Partial<ProductEdge> & {product?: ProductNode};
  const product = node ?? listed;
  const variant = variantById(product, selectedVariantId);
  const [quantity] = useProductCartQuantity({variantId: variant?.node.id});
  const isOpen = Boolean(props.openProductRecommendationsModal);

  /** The sheet stays noted, so that its product's page shows it again when the shopper comes back. */
  const leave = () => setOpen?.(false);

  // For a sheet that is finished with: clearing the store keeps the product's page from showing it
  // again, which leave alone would allow.
  function dismiss(): void {
    leave();
    useProductRecommendationStore.setState({
      showProductRecommendationModal: false,
      productData: null,
      selectedVariantId: null,
      propsStorage: null,
    });
  }

  // The sheet says the same, and the message would lie over its way to the cart.
  useEffect(() => {
    if (isOpen) withdrawSnackbar(ADDED);
  }, [isOpen]);

  // An effect event calls the latest dismiss without being a dependency, so the effect below runs
  // on a change of isOpen or quantity and not on each render.
  const onEmptied = useEffectEvent(dismiss);
  useEffect(() => {
    // A zero at the moment of opening dismisses the sheet too, so the cart must hold the variant
    // before the sheet opens.
    if (isOpen && quantity === 0) onEmptied();
  }, [isOpen, quantity]);

  // The body of the view-cart bar opens the cart without a word to the sheet, which would then lie over it.
  const isInFront = useIsFocused();
  // Leaves rather than dismisses, so the note survives and the sheet can return with its page.
  const onCovered = useEffectEvent(leave);
  useEffect(() => {
    if (isOpen && !isInFront) onCovered();
  }, [isOpen, isInFront]);

  // Has to follow the hooks above, which run even when there is no product or the variant id
  // matches none.
  if (!product || !variant) return null;
  return (
    <ThemeSheet visible={isOpen} onClose={dismiss} testID="added-sheet" name="Added to cart">
      <ScrollView>
        <AddedProduct product={{node: product}} variant={variant} onAction={onAction} />
        <Suggestions product={product} onAction={onAction} onLeave={leave} />
      </ScrollView>
      <View style={isExactlyOne(getSettings().isViewCartShown) ? styles.viewCart : styles.end}>
        <BlockByName name="theme-velmora/view-cart" onAction={onAction} handleClosePostATC={leave} />
      </View>
    </ThemeSheet>
  );
}

const styles = StyleSheet.create({
  suggestions: {gap: spacing.base},
  tabs: {
    flexDirection: 'row',
    gap: spacing.semiLg,
    paddingHorizontal: spacing.base,
    borderBottomWidth: 1,
    borderBottomColor: color.grey1,
  },
  tab: {flexShrink: 1, paddingVertical: spacing.base, borderBottomWidth: 2, borderBottomColor: 'transparent'},
  currentTab: {borderBottomColor: color.dark_orange},
  tabText: {fontFamily: font.family.lato_bold, fontSize: font.size.base, color: color.grey_txt},
  currentTabText: {color: color.black},
  // The bar floats above its place; here it gets room of its own.
  viewCart: {justifyContent: 'flex-end', minHeight: 116},
  end: {height: spacing.md},
});
