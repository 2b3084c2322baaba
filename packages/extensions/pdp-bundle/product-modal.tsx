/*
 * Shows the sheet in which the shopper ticks products, picks their options and adds them to the
 * cart together. ProductModal supplies the sheet and its close button; Panel holds the choices and
 * passes each one down to a ProductRow, whose callbacks change them through useChoices. The
 * changed choices then feed both the title of the button and useAddBundle, which sends them to the
 * cart. Pressing a picture, closing the sheet and a successful add all end in the same
 * onRequestClose.
 */
import type {ProductNode} from '#/commerce/types';
import type {OnAction} from '#/corvana-core/types';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Sheet} from '#/platform/overlays';
import {useSafeAreaInsets} from '#/platform/safe-area';
import {ScrollView, Spinner, StyleSheet, Touchable, View} from '#/platform/views';
import {RoundCloseButton} from '#/plugins/round-close-button';
import {titleWithTotal} from './button-title';
import {type Choice, calculateTotalPrice} from './choices';
import type {TileSize} from './product-image';
import {ProductRow} from './product-row';
import {getSettings} from './settings';
import {useAddBundle, useChoices} from './use-bundle';

interface PanelProps {
  /** The recommendations, then the page's product. */
  products: ProductNode[];
  /** The variant that is chosen on the page. */
  chosenId: string | undefined;
  imageSize: TileSize;
  /**
   * Comes from the page's product and is used for each row and for the total.
   */
  currencyCode: string | undefined;
  onAction: OnAction;
  onRequestClose(): void;
}

function Panel({products, chosenId, imageSize, currencyCode, onAction, onRequestClose}: PanelProps) {
  const settings = getSettings();
  const {bottom} = useSafeAreaInsets();
  const {choices, toggleProductSelection, selectOption} = useChoices(products, chosenId);
  // The third argument is called 2000 ms after a successful add. While isAdding is true a plain
  // view with a spinner replaces the button, so no second add can be started from it.
  const {isAdding, addToCart} = useAddBundle(choices, onAction, onRequestClose);
  // With nothing ticked there is no total to name. The button can still be pressed then: addToCart
  // answers with a message and leaves the cart alone.
  const title = choices.some(({isIncluded}) => isIncluded)
    ? titleWithTotal(settings.modalButtonTitle, 'Buy this bundle for', calculateTotalPrice(choices), currencyCode)
    : 'Choose products';
  // Opens the page at the variant that is chosen in the row, which may differ from the one on the
  // product page; the id is undefined if the row has none.
  function open({product, variant}: Choice) {
    void onAction({action: 'OPEN_PRODUCT', productId: product.id, variantId: variant?.node.id});
    onRequestClose();
  }
  return (
    <ScrollView
      style={[styles.panel, settings.modalContentContainerStyle]}
      contentContainerStyle={[styles.content, {paddingBottom: 16 + bottom}]}
    >
      {settings.hideModalTitle ? null : (
        <ThemeText accessibilityRole="header" size="lg" fontFamily="bold" style={[styles.title, settings.modalTitleTextStyle]}>
          {settings.modalTitle || 'Frequently Bought Together'}
        </ThemeText>
      )}
      {choices.map((choice) => (
        <ProductRow
          key={choice.product.id}
          choice={choice}
          imageSize={imageSize}
          currencyCode={currencyCode}
          onOpen={() => open(choice)}
          onToggle={() => toggleProductSelection(choice)}
          onSelect={(name, value) => selectOption(choice, name, value)}
        />
      ))}
      {isAdding ? (
        <View style={[styles.button, settings.modalButtonStyle]}>
          <Spinner size="small" color={settings.modalButtonLoadingColor || 'white'} />
        </View>
      ) : (
        <Touchable accessibilityRole="button" onPress={addToCart} style={[styles.button, settings.modalButtonStyle]}>
          <ThemeText fontFamily="bold" color="#FFFFFF" style={settings.modalButtonTitleStyle}>
            {title}
          </ThemeText>
        </Touchable>
      )}
    </ScrollView>
  );
}

/** The panel lives only while the sheet shows, so each opening begins with the defaults. */
export function ProductModal({isVisible, ...panel}: PanelProps & {isVisible: boolean}) {
  const {modalCloseIconColor, modalCloseIconContainerStyle} = getSettings();
  return (
    <Sheet visible={isVisible} onClose={panel.onRequestClose} backdrop={0.5} maxHeight={0.9}>
      <RoundCloseButton onPress={panel.onRequestClose} color={modalCloseIconColor} style={modalCloseIconContainerStyle} />
      <Panel {...panel} />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  panel: {borderTopLeftRadius: 16, borderTopRightRadius: 16, backgroundColor: '#FFFFFF'},
  content: {padding: 16},
  title: {marginBottom: 4, textAlign: 'center'},
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 48,
    marginTop: 16,
    borderRadius: 8,
    backgroundColor: '#212121',
  },
});
