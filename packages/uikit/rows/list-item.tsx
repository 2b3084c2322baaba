/*
 * Draws a product as one pressable row: picture with badges, then texts, then a control.
 * `outOfStock` decides between two controls, the wishlist button when it has a text and the
 * stepper otherwise. The cart count belongs to the caller and is changed through
 * `onQuantityChange`, whereas the wishlist button keeps a state of its own, which follows `saved`
 * whenever that changes.
 */
import {useState} from 'react';
import {asList} from '#/corvana-core/templates/values';
import {StyleSheet, View} from '#/platform/views';
import {spacing} from '../../corvana-ui/theme/tokens';
import {Button} from '../buttons/button';
import {Stepper} from '../buttons/stepper';
import {AppTouchable} from '../primitives/app-touchable';
import {CorvanaText} from '../primitives/corvana-text';
import {ListImage} from '../primitives/images';
import {useCvThemeState} from '../theme/theme-provider';
import {Badge} from './badge';

export interface ListItemProps {
  clientId?: string;
  uri?: string;
  title?: string;
  regularPrice?: string | number;
  /** Struck through, and shown only with `saleBadge`. */
  salePrice?: string | number;
  /**
   * Besides filling its badge, this text decides whether the struck price is shown, so a
   * `salePrice` without it stays hidden.
   */
  saleBadge?: string;
  /** The text of its badge; the wishlist button then stands in place of the stepper. */
  outOfStock?: string | false;
  attribute?: {label?: string}[];
  quatity?: number;
  quantityLoading?: boolean;
  /**
   * Receives the quantity wanted, not the difference: the first add asks for 1, and a raise from 2
   * asks for 3.
   */
  onQuantityChange?(quantity: number): void;
  saved?: boolean;
  onSaved?(saved: boolean): void;
  staticTexts?: Partial<
    Record<'addToWishlistText' | 'addedToWishlistText' | 'groceryButtonText' | 'groceryButtonLoadingText', string>
  >;
  onPress?(): void;
}

/** A product as a row of a list. */
export function ListItem(props: ListItemProps) {
  const {clientId, uri, title, regularPrice, salePrice, saleBadge, outOfStock, staticTexts, onQuantityChange, onPress} = props;
  const {color} = useCvThemeState();
  return (
    // A link, not a button, since it holds buttons.
    <AppTouchable
      accessibilityRole="link"
      clientId={clientId}
      onPress={onPress}
      style={[styles.row, {backgroundColor: color.white}]}
    >
      <View>
        <ListImage uri={uri} />
        <Badge text={saleBadge} status="success" style={styles.sale} />
        <Badge text={outOfStock} status="danger" full style={styles.soldOut} />
      </View>
      <View style={styles.texts}>
        <CorvanaText status="dark">{title}</CorvanaText>
        <View style={styles.line}>
          <CorvanaText category="h1Heading">{regularPrice}</CorvanaText>
          <CorvanaText category="h1SubHeading" status="success" hideText={!saleBadge} style={styles.struck}>
            {salePrice}
          </CorvanaText>
        </View>
        <View style={styles.line}>
          {asList<{label?: string}>(props.attribute).map((entry, place) => (
            <Badge key={place} text={entry?.label} status="demiDark" />
          ))}
        </View>
      </View>
      <View style={styles.control}>
        {outOfStock ? (
          <WishlistButton {...props} />
        ) : (
          <Stepper
            count={props.quatity}
            adding={props.quantityLoading}
            buttonText={staticTexts?.groceryButtonText}
            buttonLoadingText={staticTexts?.groceryButtonLoadingText}
            addToCart={() => onQuantityChange?.(1)}
            onChange={onQuantityChange}
          />
        )}
      </View>
    </AppTouchable>
  );
}

function WishlistButton({saved, onSaved, staticTexts}: ListItemProps) {
  // The `saved` value last seen is kept beside the button's own state, so a change from the caller
  // can be told from a press.
  const [held, setHeld] = useState({given: saved, isSaved: Boolean(saved)});
  // Setting state while rendering makes React draw again at once, without first showing the old
  // label. The new `given` equals `saved`, which ends the repetition.
  if (held.given !== saved) setHeld({given: saved, isSaved: Boolean(saved)});
  const {isSaved} = held;
  const flip = () => {
    // `given` stays as it was, so a redraw with the same `saved` keeps the flip. If `saved` was
    // undefined and later becomes false, that is a change and the button shows unsaved again.
    setHeld({given: saved, isSaved: !isSaved});
    onSaved?.(!isSaved);
  };
  return (
    <Button small outline status={isSaved ? 'light' : 'grey'} onPress={flip}>
      {isSaved ? staticTexts?.addedToWishlistText : staticTexts?.addToWishlistText}
    </Button>
  );
}

/**
 * Shared by both badges on the picture. The sold-out one adds an `end` and so stretches across the
 * picture, while the sale one keeps to its top corner.
 */
const overPicture = {position: 'absolute', start: spacing.nano, opacity: 0.8} as const;

/**
 * Built once when the module loads, so the gaps come from the fixed tokens. The row's background
 * is set while drawing, because it comes from the theme hook.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: spacing.base, padding: spacing.base},
  sale: {...overPicture, top: spacing.nano},
  soldOut: {...overPicture, end: spacing.nano, bottom: spacing.nano},
  texts: {flex: 1, gap: spacing.nano},
  line: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing.nano},
  struck: {textDecorationLine: 'line-through'},
  control: {maxWidth: 115},
});
