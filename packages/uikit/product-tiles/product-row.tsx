/*
 * Draws one product as a horizontal list row, and a press on it runs what `actionOnPressHelper`
 * makes of the props. Texts and badges come straight from the attributes, while `Controls` chooses
 * between a quantity stepper and the wishlist by stock and grocery mode. The stepper waits for the
 * answer to its cart request before it shows a new count. The wishlist goes the other way: its
 * flag is set on the screen first and reported right after.
 */
import {useState} from 'react';
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import {TRY_AGAIN, tell} from '#/corvana-screens/actions/tell';
import {t} from '#/corvana-screens/texts/translations';
import {StyleSheet, View} from '#/platform/views';
import {Button} from '../buttons/button';
import {Stepper} from '../buttons/stepper';
import {AppTouchable} from '../primitives/app-touchable';
import {CorvanaText} from '../primitives/corvana-text';
import {ListImage} from '../primitives/images';
import {Badge} from '../rows/badge';
import {useCvThemeState} from '../theme/theme-provider';
import {groceryModeOf, type TileProps} from './attributes';
import {Heart} from './heart';
import {AttributeBadges, tileStyles} from './parts';
import {askForQuantity, useFollowing, useSavedFlag} from './use-product-hook';

function RowStepper({attributes: {cartCountMaps, corvanaAction}, data = {}, onAction, pageDispatch}: TileProps) {
  // The count is looked up by the row's `data.id`, not by `attributes.id`, and is 0 when the map
  // or the entry is missing.
  const [count, setCount] = useFollowing(cartCountMaps?.[data.id ?? ''] ?? 0);
  const [adding, setAdding] = useState(false);
  const isVariable = data.type === 'variable';

  async function change(to: number): Promise<unknown> {
    // A product with variants leaves before any request is made: its action is handed on if there
    // is one, and the count and the loading state stay as they were.
    if (isVariable) return corvanaAction && onAction?.(corvanaAction);
    setAdding(true);
    try {
      // The request carries both the count shown now and the one wanted, so a first press on the
      // button asks for a change from 0 to 1.
      const {answer, isRefused, quantity} = await askForQuantity(onAction, {product: data}, {from: count, to});
      // The page's `cartResponse` is replaced only by an accepted answer; a refused one leaves the
      // earlier cart in place and only its message is told.
      if (!isRefused) pageDispatch?.({type: 'set_value', name: 'cartResponse', value: answer});
      tell(onAction, isRefused ? answer?.message : t('Cart updated'));
      // This runs after a refusal as well, so the stepper shows the quantity that `askForQuantity`
      // returned and not the one that was pressed. If the request throws, this line is skipped and
      // the old count stays.
      setCount(quantity);
    } catch (error) {
      console.error('The cart was not changed:', error);
      tell(onAction, t(TRY_AGAIN));
    } finally {
      // Runs after success, refusal and error alike; without it a failed request would leave the
      // stepper in its loading state.
      setAdding(false);
    }
  }

  return (
    <Stepper
      count={count}
      displayCount={count}
      customizable={isVariable}
      buttonText="+ ADD"
      buttonLoadingText="Loading"
      adding={adding}
      addToCart={() => change(1)}
      onChange={change}
    />
  );
}

function Controls(props: TileProps) {
  const {attributes, data = {}, onAction} = props;
  const {color, font} = useCvThemeState();
  // One flag serves both the text button and the heart below, so they agree whenever both are
  // drawn.
  const {addwish, setAddwish, onSaved} = useSavedFlag(attributes, {item: data, id: data.id}, onAction);
  const groceryMode = groceryModeOf(attributes);
  const toggle = () => {
    setAddwish(!addwish);
    onSaved(!addwish);
  };
  // In stock with grocery mode on gives the stepper, and out of stock gives the text button in
  // either mode. The heart needs `wishList` to be exactly true and the mode exactly false, so it
  // never stands beside the stepper.
  return (
    <View style={styles.controls}>
      {attributes.in_stock && groceryMode ? <RowStepper {...props} /> : null}
      {!attributes.in_stock && (
        <Button small outline status={addwish ? 'light' : 'grey'} onPress={toggle}>
          {addwish ? 'Added to Wishlist' : 'Add to wishlist'}
        </Button>
      )}
      {attributes.wishList === true && groceryMode === false && (
        <Heart isSaved={addwish} onPress={toggle} size={font.size.lg} colors={{saved: color.danger, unsaved: color.grey}} />
      )}
    </View>
  );
}

/** A product as a row of a list: picture, texts, and at its end a stepper or the wishlist. */
export function ProductListBlock(props: TileProps) {
  // Stock is read here by plain truthiness, as in `Controls`, so a missing `in_stock` shows the
  // product as out of stock in both places.
  const {uri, title, salePrice, regularPrice, onSale, salePercentage, in_stock, short_description, attribute} = props.attributes;
  return (
    <AppTouchable clientId={props.clientId} accessibilityRole="link" onPress={actionOnPressHelper(props)} style={styles.row}>
      <View>
        <ListImage uri={uri} />
        {onSale ? <Badge text={salePercentage} status="success" style={styles.sale} /> : null}
        {!in_stock && (
          <View style={tileStyles.bottomEdge}>
            <Badge full text="Out of Stock" status="danger" />
          </View>
        )}
      </View>
      <View style={styles.texts}>
        <CorvanaText category="bodyParagraph" status="dark">
          {title}
        </CorvanaText>
        <View style={tileStyles.wrapping}>
          <CorvanaText category="h1Heading">{salePrice}</CorvanaText>
          {onSale ? (
            <CorvanaText category="h1SubHeading" status="success" style={tileStyles.struck}>
              {regularPrice}
            </CorvanaText>
          ) : null}
        </View>
        {short_description ? (
          <CorvanaText category="highlighter2" status="demiDark" numberOfLines={1}>
            {short_description}
          </CorvanaText>
        ) : null}
        <AttributeBadges attribute={attribute} />
      </View>
      <Controls {...props} />
    </AppTouchable>
  );
}

/**
 * `texts` takes the width that the picture and the controls leave over, and the limit of 115 on
 * `controls` keeps a long button text from squeezing it.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'flex-start', gap: 12, padding: 12, backgroundColor: '#FFFFFF'},
  sale: {position: 'absolute', top: 4, start: 4},
  texts: {flex: 1, gap: 4},
  controls: {maxWidth: 115, alignSelf: 'center', alignItems: 'flex-end', gap: 12},
});
