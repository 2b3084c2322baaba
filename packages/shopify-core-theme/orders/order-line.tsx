/*
 * Draws one line of an order in two settings: a small card in the list and a larger one on the
 * order's page. Both put a picture beside the same texts. The list card is handed finished values,
 * while the page's card reads them through a hook from its block's props, and that hook also
 * supplies what a press on the picture does.
 */
import {type orderLineValues, useOrderLineItem} from '#/commerce/orders/use-order-line-item';
import type {BlockViewProps} from '#/corvana-core/types';
import {AppImage} from '#/corvana-screens/core-blocks/app-image';
import {AppTouchable} from '#/corvana-screens/primitives/app-touchable';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {View} from '#/platform/views';
import {orderLook} from './look';

type LineValues = ReturnType<typeof orderLineValues>;

/**
 * Without a variant title the tag is left out altogether. A missing price becomes an empty string,
 * so a quantity of 2 then reads "2 x " and not "2 x undefined".
 */
function LineTexts({line: {title, variantTitle, quantity, lineItemPrice}}: {line: LineValues}) {
  const {styles: look} = useStyles(orderLook);
  const {styles} = useStyles(sheet);
  return (
    <View style={styles.texts}>
      <ThemeText fontFamily="medium" style={look.text}>
        {title}
      </ThemeText>
      {variantTitle ? (
        <ThemeText size="sm" style={styles.tag}>
          {variantTitle}
        </ThemeText>
      ) : null}
      <ThemeText fontFamily="bold" style={look.text}>
        {`${quantity} x ${lineItemPrice ?? ''}`}
      </ThemeText>
    </View>
  );
}

/** A line on an order's card in the list. */
export function OrderCardLine({line}: {line: LineValues}) {
  const {styles: look} = useStyles(orderLook);
  const {styles} = useStyles(sheet);
  return (
    <View style={look.row}>
      <AppImage uri={line.featureImg} recyclingKey={line.featureImg} style={styles.smallPicture} />
      <LineTexts line={line} />
    </View>
  );
}

/** A line on an order's own page. Its picture opens the product. */
export function OrderDetailItemCard(props: BlockViewProps) {
  // openProduct is split off, and the remaining values travel on as the line. The title labels the
  // touchable, because a picture alone gives a screen reader nothing to say; the tests find the
  // button by that label too.
  const {openProduct, ...line} = useOrderLineItem(props);
  const {styles: look} = useStyles(orderLook);
  const {styles} = useStyles(sheet);
  return (
    <View style={look.row}>
      <AppTouchable accessibilityLabel={line.title} onPress={openProduct}>
        <AppImage uri={line.featureImg} style={styles.picture} />
      </AppTouchable>
      <LineTexts line={line} />
    </View>
  );
}

/**
 * iOS clips a text's background to its rounded corners only with overflow hidden, hence that entry
 * in the tag. Aligning to flex-start keeps the tag as wide as its words.
 */
const sheet = createStyleSheet(({colors}) => ({
  smallPicture: {width: 40, height: 50, borderRadius: 4, backgroundColor: colors.lightBackground},
  picture: {width: 57, height: 72, borderRadius: 4, backgroundColor: colors.lightBackground},
  texts: {flex: 1, gap: 4, alignItems: 'flex-start'},
  tag: {
    color: colors.lightText,
    backgroundColor: colors.lightBackground,
    borderRadius: 4,
    paddingHorizontal: 6,
    paddingVertical: 2,
    overflow: 'hidden',
  },
}));
