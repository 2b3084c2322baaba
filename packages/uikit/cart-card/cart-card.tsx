/*
 * Draws one line of a cart as a card. `CartCard` chooses between a full and a bare layout by
 * whether `blockData` holds a node. In the full one, the title, prices, permissions and change
 * handlers come from `useCartProduct`, while the picture, the other texts and the count come from
 * the attributes. Changes flow out through `onAction`, and the new count comes back in as a prop.
 */
import type {ComponentType} from 'react';
import {tellingRefusals} from '#/commerce/cart-page/tell-refusals';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {Action, OnAction} from '#/corvana-core/types';
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import {t} from '#/corvana-screens/texts/translations';
import {Icon} from '#/platform/icons';
import {StyleSheet, View} from '#/platform/views';
import {Button} from '../buttons/button';
import {Stepper, type StepperProps, type StepperSlots} from '../buttons/stepper';
import {AppTouchable} from '../primitives/app-touchable';
import {CorvanaText} from '../primitives/corvana-text';
import {AppImage} from '../primitives/images';
import type {TileSlots} from '../product-tiles/attributes';
import {useCvThemeState} from '../theme/theme-provider';
import {type CartLineViewModel, useCartProduct} from './use-cart-product';

export interface CartCardProps {
  /** They come from the page's cart, so the count is always the cart's own. */
  attributes: {
    /** Counts only for a card without a line. */
    title?: string;
    featureImg?: string;
    variation?: string;
    aditionalInfo?: string;
    specialText?: string;
    /**
     * Given to the stepper both as its count and as the number it displays, so after a refused
     * change the card still shows what the cart holds.
     */
    count?: number;
    /**
     * Goes to the stepper alone, like `max_value` and `step`; the limit set by the stock is worked
     * out in `useCartProduct`.
     */
    min_value?: StepperProps['minValue'];
    max_value?: StepperProps['maxValue'];
    step?: StepperProps['step'];
    corvanaAction?: Action;
    /**
     * Styles by slot, each optional. They stand last in the style lists, so they win over the
     * kit's own.
     */
    __corvanaCustomStyles?: TileSlots;
  };
  /** The line, in the shape of the older checkout. */
  blockData?: unknown;
  /**
   * Not read here by name: it reaches `actionOnPressHelper` with the whole props when the picture
   * is pressed.
   */
  onPress?(): unknown;
  onAction?: OnAction;
}

/**
 * Callers pass their text unchecked, since null, undefined and an empty string all draw nothing.
 * The icon takes its colour as a prop and not from a style, so the colour is read out of the
 * `metaIcon` slot by hand.
 */
function Tag({text, slots}: {text: string | null | undefined; slots?: TileSlots}) {
  const {color} = useCvThemeState();
  // Has to stay below the hook: returning earlier would change the number of hooks between renders
  // when a text appears or goes.
  if (!text) return null;
  return (
    <View style={[styles.tag, slots?.metaItem]}>
      <View style={slots?.metaIcon}>
        <Icon name="tag" size={12} color={(slots?.metaIcon?.color as string | undefined) ?? color.grey} />
      </View>
      <CorvanaText category="highlighter2" status="demiDark" style={[styles.shrinking, slots?.variationText]}>
        {text}
      </CorvanaText>
    </View>
  );
}

/**
 * A gift reads Free with a price struck through beside it: the regular one or, with `||`, the sale
 * price when the regular one is empty. Any other line strikes its regular price only while on
 * sale, so one at ₹20 that used to cost ₹25 shows both.
 */
function Prices({line: {isFreeGift, onSale, salePrice, regularPrice}, slots}: {line: CartLineViewModel; slots?: TileSlots}) {
  // A gift that never cost more has only its own price to strike.
  const struck = isFreeGift ? regularPrice || salePrice : onSale && regularPrice;
  return (
    <View style={[styles.prices, slots?.priceDataContainer]}>
      <CorvanaText category="h1Heading" status={isFreeGift ? 'danger' : 'dark'} style={slots?.salePriceText}>
        {isFreeGift ? 'Free' : salePrice}
      </CorvanaText>
      {struck ? (
        <CorvanaText category="highlighter1" status={isFreeGift ? 'danger' : undefined} style={styles.struck}>
          {struck}
        </CorvanaText>
      ) : null}
    </View>
  );
}

/**
 * Takes the props of the whole card, though it reads only one text, so that it and a plugin's
 * replacement share one signature.
 */
function Band({attributes}: CartCardProps) {
  const {color} = useCvThemeState();
  return (
    <View style={[styles.tag, styles.band]}>
      <Icon name="tag" size={12} color={color.demiDark} />
      <CorvanaText category="smallButtonText" status="demiDark" style={styles.shrinking}>
        {attributes.specialText}
      </CorvanaText>
    </View>
  );
}

/** A plugin's view takes the place of the band, and is given the card's props. */
function SpecialTextBadge(props: CartCardProps) {
  // Asked anew on each render. A plugin has to return the same component every time, because React
  // would take a new one for another type and mount it again, losing its state.
  const Shown = applyFilters<ComponentType<CartCardProps>>('corvana-cart-product-card-review-special-text', Band);
  return <Shown {...props} />;
}

/** One line of a cart in the kit's own templates. */
export function CartCard(props: CartCardProps) {
  // These are two components and not one with a branch, because `useCartProduct` reads the node at
  // once and a hook cannot be called conditionally.
  return (props.blockData as {node?: unknown} | undefined)?.node ? <LineCard {...props} /> : <BareCard {...props} />;
}

/** Without a line there is neither a price nor anything to change. */
function BareCard({attributes: {title, featureImg}}: CartCardProps) {
  const {color} = useCvThemeState();
  return (
    <View style={[styles.card, {backgroundColor: color.white, borderColor: color.light}]}>
      <AppImage uri={featureImg} style={styles.picture} />
      <CorvanaText status="demiDark" numberOfLines={2} style={styles.column}>
        {title}
      </CorvanaText>
    </View>
  );
}

function LineCard(props: CartCardProps) {
  // The props are kept whole as well, since the press helper and the special text badge need all
  // of them.
  const {attributes, blockData, onAction} = props;
  const {featureImg, variation, aditionalInfo, specialText, count, __corvanaCustomStyles: slots} = attributes;
  const {color} = useCvThemeState();
  // Only the changes made through the hook use the wrapped handler; a press on the picture goes
  // out with the bare one from the props. Without a handler there is nothing to wrap, and the hook
  // gets undefined.
  const line = useCartProduct({blockData, onAction: onAction && tellingRefusals(onAction)});
  // The two controls are independent: each has its own permission and its own loading flag, so a
  // running removal does not mark the stepper as busy. A `stepper` slot switches `themeColor` off,
  // which leaves the colours to the slot.
  return (
    <View style={[styles.card, {backgroundColor: color.white, borderColor: color.light}, slots?.container]}>
      <AppTouchable accessibilityLabel={line.title} onPress={actionOnPressHelper(props)}>
        <AppImage uri={featureImg} style={[styles.picture, slots?.image]} />
      </AppTouchable>
      <View style={styles.column}>
        <View style={styles.row}>
          <View style={[styles.column, slots?.cardContent]}>
            <CorvanaText category="bodyParagraph" status="demiDark" numberOfLines={2} style={slots?.title}>
              {line.title}
            </CorvanaText>
            <View style={slots?.metaContainer}>
              <Tag text={variation} slots={slots} />
              <Tag text={aditionalInfo} slots={slots} />
              <Tag text={line.discountTitle} slots={slots} />
            </View>
          </View>
          <Prices line={line} slots={slots} />
        </View>
        {specialText ? <SpecialTextBadge {...props} /> : null}
        <View style={styles.row}>
          {line.canUpdateQuantity && (
            <Stepper
              count={count}
              displayCount={count}
              minValue={attributes.min_value}
              maxValue={attributes.max_value}
              step={attributes.step}
              adding={line.quantityLoading}
              onChange={line.onQuantityChange}
              themeColor={slots?.stepper ? undefined : color.demiDark}
              __corvanaCustomStyles={slots?.stepper as StepperSlots | undefined}
            />
          )}
          {line.canRemoveItem && (
            <Button
              small
              outline
              status="demiDark"
              accessibilityLabel={t('Remove')}
              loading={line.removeLoading}
              onPress={line.onRemoveItem}
              wholeContainerStyle={[styles.remove, slots?.removeButton]}
              style={slots?.removeButtonIcon}
            >
              <Icon name="trash-2" size={19} color={(slots?.removeButtonIcon?.color as string | undefined) ?? color.demiDark} />
            </Button>
          )}
        </View>
      </View>
    </View>
  );
}

/**
 * `remove` has an automatic start margin because the stepper may be absent, and a lone child of a
 * `space-between` row would stand at its start. `shrinking` lets a long text wrap beside its icon,
 * and `column` takes the width that the picture leaves.
 */
const styles = StyleSheet.create({
  card: {flexDirection: 'row', alignItems: 'flex-start', gap: 12, padding: 12, borderBottomWidth: 1},
  picture: {width: 100, height: 100, borderRadius: 6},
  column: {flex: 1, gap: 6},
  row: {flexDirection: 'row', justifyContent: 'space-between', gap: 8},
  tag: {flexDirection: 'row', alignItems: 'center', gap: 4},
  shrinking: {flexShrink: 1},
  band: {padding: 6, borderRadius: 4, backgroundColor: '#F2F2F2'},
  prices: {alignItems: 'flex-end'},
  struck: {textDecorationLine: 'line-through'},
  remove: {marginStart: 'auto'},
});
