/*
 * Draws the cart's notice about lines that had to leave for lack of stock: a card that folds open,
 * and a popup over it. The lines come from useSoldOutLines, which does the removing and keeps its
 * list in the page's state. Whether the popup was seen is kept apart from them, as oosPopupShown
 * in the app storage, so closing the popup leaves the card in place. Both choices in the open card
 * end in settle, which asks once more for the removal of the listed lines and then lowers that
 * flag.
 */
import {useState} from 'react';
import {useProductWishList} from '#/commerce/wishlist/use-product-wishlist';
import {appStorageApi, useAppStorage} from '#/corvana-core/state/app-storage';
import type {BlockViewProps} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {Icon} from '#/platform/icons';
import {Image} from '#/platform/images';
import {Modal} from '#/platform/overlays';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {MainButton} from '../../design/button';
import {color, spacing} from '../../design/tokens';
import type {CartLine} from '../figures';
import {ink, look} from '../look';
import {removeLine, TOO_FEW_LEFT, useSoldOutLines} from './sold-out';

const setPopupShown = (wasShown: boolean) => appStorageApi().getState().setkeyValue('oosPopupShown', wasShown);

/**
 * The circle is twice as wide as its icon: size 28 gives 56 and size 15 gives 30. The radius of 40
 * in the styles is more than half of either, so both come out round.
 */
const CardIcon = ({size}: {size: number}) => (
  <View style={[styles.icon, {width: 2 * size, height: 2 * size}]}>
    <Icon name="shopping-bag" size={size} color={color.dark_red} />
  </View>
);

function Popup({onReview}: {onReview(): void}) {
  // Only a stored true counts as seen. With nothing stored yet the comparison is false, and the
  // popup opens.
  const wasShown = useAppStorage(({oosPopupShown}) => oosPopupShown === true);
  const close = () => setPopupShown(true);
  // Raises the flag before it calls onReview, so the popup is on its way out when the card beneath
  // unfolds.
  function review() {
    close();
    onReview();
  }
  return (
    <Modal visible={!wasShown} onClose={close}>
      <View style={[look.card, styles.popup]}>
        <CardIcon size={28} />
        <Text accessibilityRole="header" style={[look.title, look.centred]}>
          Your cart has been modified
        </Text>
        <Text style={[look.small, look.centred, styles.reason]}>{TOO_FEW_LEFT}</Text>
        <MainButton title="REVIEW CHANGES" onPress={review} style={[look.button, styles.review]} />
        <Touchable
          accessibilityRole="button"
          accessibilityLabel="Close"
          hitSlop={spacing.base}
          onPress={close}
          style={styles.close}
        >
          <Text style={look.small}>X</Text>
        </Touchable>
      </View>
    </Modal>
  );
}

function RemovedLine({line: {title, variant}}: {line: CartLine}) {
  const picture = variant.image?.url;
  return (
    <View style={[look.row, styles.padded, styles.belowLine]}>
      {picture ? <Image source={picture} fit="contain" style={styles.picture} /> : null}
      <View style={look.fill}>
        <Text numberOfLines={2} style={look.text}>
          {title}
        </Text>
        <Text style={[look.small, styles.soldOut]}>Out of stock</Text>
      </View>
    </View>
  );
}

const Choice = ({title, onPress}: {title: string; onPress(): void}) => (
  <Touchable accessibilityRole="button" onPress={onPress} style={[look.fill, styles.padded]}>
    <Text style={[look.link, look.centred]}>{title}</Text>
  </Touchable>
);

/** Tells the shopper what had to leave the cart because it is sold out. */
export function OutOfStockCard({onAction}: BlockViewProps) {
  const [removed, setRemoved] = useSoldOutLines(onAction);
  const {addProductsToWishlist} = useProductWishList({onAction});
  const [isOpen, setIsOpen] = useState(false);
  // This has to stay below the hooks. They must run in the same order on each render, and
  // useSoldOutLines has to work while the list is still empty, since it is what fills it.
  if (removed.length === 0) return null;

  async function settle() {
    // One removal is awaited before the next begins. removeLine catches a rejected action and logs
    // it, so a refused line stops neither the loop nor the lowering of the flag after it.
    for (const line of removed) await removeLine(line, onAction);
    setPopupShown(false);
  }

  async function moveToWishlist() {
    addProductsToWishlist({productIds: removed.map(({variant}) => variant.product.id)});
    await tell(onAction, 'Products added to wishlist');
    await settle();
  }

  // The list is emptied first, so the card and its popup have nothing to show by the time settle
  // lowers the flag. In the other order the popup could open again. The loop in settle still sees
  // the old lines, because it reads the list of the render in which the button was pressed.
  function dismiss() {
    setRemoved([]);
    void settle();
  }

  return (
    <View style={look.card}>
      <Touchable
        accessibilityRole="button"
        aria-expanded={isOpen}
        onPress={() => setIsOpen(!isOpen)}
        style={[look.row, styles.padded]}
      >
        <CardIcon size={15} />
        <Text style={[look.text, look.bold, look.fill]}>{`${removed.length} items removed from cart`}</Text>
        <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={18} color={ink.quiet} />
      </Touchable>
      {isOpen && removed.map((line) => <RemovedLine key={line.id} line={line} />)}
      {isOpen && (
        <View style={[look.row, styles.belowLine]}>
          <Choice title="Move to wishlist" onPress={moveToWishlist} />
          <View style={styles.upright} />
          <Choice title="Dismiss" onPress={dismiss} />
        </View>
      )}
      <Popup onReview={() => setIsOpen(true)} />
    </View>
  );
}

const styles = StyleSheet.create({
  padded: {padding: spacing.base},
  belowLine: {borderTopWidth: 1, borderTopColor: ink.line},
  upright: {width: 1, height: 20, backgroundColor: ink.line},
  icon: {alignItems: 'center', justifyContent: 'center', borderRadius: 40, backgroundColor: color.light_red},
  picture: {width: 50, height: 60},
  soldOut: {marginTop: 2, color: ink.red},
  popup: {alignItems: 'center', gap: spacing.base, width: '86%', padding: spacing.md, paddingTop: spacing.lg},
  reason: {lineHeight: 18},
  review: {alignSelf: 'stretch', marginTop: spacing.nano},
  close: {
    position: 'absolute',
    top: spacing.base,
    right: spacing.base,
    alignItems: 'center',
    justifyContent: 'center',
    width: 24,
    height: 24,
    borderWidth: 1,
    borderColor: color.grey_border,
    borderRadius: 12,
  },
});
