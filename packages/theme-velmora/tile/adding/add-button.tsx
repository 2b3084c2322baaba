/*
 * Draws the cart control of a tile and, beside it, the sheet that a press may bring. The state
 * lives in useAddPress, which decides between button and stepper, names the sheet and says whether
 * it is open. A closed sheet stays mounted under its name, so that it can slide away. Button and
 * stepper take the same place, which is why the focus is carried over and a cover guards the swap.
 */
import type {ComponentType} from 'react';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {SwapCover} from '#/platform/overlays/cover';
import {KeepsFocus, Spinner, StyleSheet, Touchable, View} from '#/platform/views';
import {mostIn, mostOnOrange, onOrange} from '../../design/face';
import {color, font} from '../../design/tokens';
import type {AddedSheetProps} from '../../recommendations/after-add';
import {ProductSelectionModal} from '../sheets/quick-add-sheet';
import {ProductVariantsModalProduct} from '../sheets/tile-size-sheet';
import type {TileButtonProps, TileCartAttributes} from './attributes';
import {CONTROL_HEIGHT, Stepper} from './stepper';
import {useAddPress} from './use-add-press';

/**
 * Sold out wins over the title and blocks the press. Being busy only puts a spinner in place of
 * the label: the control can still be pressed, and the press itself drops repeats.
 */
function Button({of: attributes, isBusy, onPress}: {of: TileCartAttributes; isBusy: boolean; onPress(): void}) {
  const {outOfStock, title = 'Add to cart', isWide} = attributes;
  const label = outOfStock ? 'Out of Stock' : title;
  const fontSize = outOfStock ? font.size.small : onOrange.fontSize;
  // A wide button lets its label grow as far as the height allows. Otherwise the largest drawn
  // size is the same for both font sizes: with a limit of 1.2 at size 15, a label of size 12 may
  // grow 1.5 times, and both end at 18.
  const most = isWide ? mostIn(CONTROL_HEIGHT, fontSize) : (mostOnOrange * onOrange.fontSize) / fontSize;
  return (
    <Touchable
      accessibilityRole="button"
      accessibilityLabel={label}
      aria-busy={isBusy}
      disabled={outOfStock}
      activeOpacity={0.7}
      onPress={onPress}
      style={[styles.button, outOfStock && styles.soldOut]}
    >
      {isBusy ? (
        <Spinner color={color.white} />
      ) : (
        <ThemeText numberOfLines={1} maxFontSizeMultiplier={most} style={[styles.label, {fontSize}]}>
          {label}
        </ThemeText>
      )}
    </Touchable>
  );
}

interface AddButtonProps extends TileButtonProps {
  /** The sheet that follows an add. It is handed in because its own cards have this button too. */
  Recommendations?: ComponentType<AddedSheetProps>;
}

/** The cart control of a tile: a button, and a stepper once the variant is in the cart. */
export function TileAddCartButton({Recommendations, ...props}: AddButtonProps) {
  const {attributes, onAction} = props;
  // Taken out because the stepper would apply the same style a second time inside the container.
  const {containerStyle, ...control} = attributes;
  const {press, isWaiting, showsStepper, sheet, isSheetOpen, close} = useAddPress(props);
  // The size sheet and the quick-add sheet take the same two props, so one open state serves
  // whichever is named.
  const ofSheet = {...props, openSizeChartModal: isSheetOpen, setOpenSizeChartModal: close};
  return (
    <>
      <View style={containerStyle}>
        <KeepsFocus>
          {showsStepper ? (
            <Stepper {...control} />
          ) : (
            <Button of={control} isBusy={isWaiting || Boolean(attributes.addingTocartLoading)} onPress={press} />
          )}
        </KeepsFocus>
        {/* Another size brings its own control, and was not chosen here. */}
        <SwapCover key={attributes.variant?.node.id} control={showsStepper} />
      </View>
      {sheet === 'size' ? <ProductVariantsModalProduct {...ofSheet} /> : null}
      {sheet === 'quick-add' ? <ProductSelectionModal {...ofSheet} /> : null}
      {sheet === 'recommendations' && Recommendations ? (
        <Recommendations
          openProductRecommendationsModal={isSheetOpen}
          setOpenProductRecommendationsModal={close}
          productData={attributes.product}
          selectedVariantId={attributes.selectedVariant?.node.id}
          onAction={onAction}
        />
      ) : null}
    </>
  );
}

/**
 * The height is the stepper's, so the tile keeps its size when the controls change places.
 */
const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    height: CONTROL_HEIGHT,
    paddingHorizontal: 4,
    borderRadius: 8,
    backgroundColor: color.main_button,
  },
  soldOut: {backgroundColor: '#545454'},
  label: {fontFamily: font.family.lato_bold, color: color.white},
});
