/*
 * Draws a cart line's picture as a button that opens the product, with an upright ribbon beside it
 * when the line is free. The ribbon's text also decides the picture's size and is joined to the
 * title for screen readers.
 */
import type {useCartProduct} from '#/commerce/cart-page/use-cart-product';
import {getExtensionConfig} from '#/corvana-core/plugins/settings';
import {getCustomStyle} from '#/corvana-core/templates/lookups';
import {recordOf} from '#/corvana-screens/core-blocks/attributes';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {joinParts} from '#/platform/values';
import type {ViewStyle} from '#/platform/views';
import {AppImage, type ResizeMode} from '../../../corvana-ui/atoms/app-image';
import {AppTouchable} from '../../../corvana-ui/atoms/app-touchable';
import {RotatedText} from './ribbon';

/** The picture of a cart line, which opens its product. What costs nothing wears a ribbon. */
export function LinePicture({line, clientId}: {line: ReturnType<typeof useCartProduct>; clientId: string}) {
  const {styles, theme} = useStyles(sheet);
  const {accent} = theme.colors;
  const custom = recordOf(getCustomStyle('cartGridItemCustomStyles').productImage)?.imageStyle;
  // resizeMode is a prop of the image, so it is split from the shop's style. The rest is applied
  // last and overrides the sizes below.
  const {resizeMode = 'contain', ...ownStyle} = recordOf<ViewStyle & {resizeMode?: ResizeMode}>(custom) ?? {};
  // The gift is tested first, since a gift line can be marked free too.
  const ribbon = line.isFreeGift ? 'FREE GIFT' : line.isLineItemFree && 'FREE';
  return (
    <AppTouchable
      testID={`${clientId}-image`}
      accessibilityLabel={joinParts([line.title, ribbon])}
      disabled={Boolean(line.isFreeGift && getExtensionConfig('corvana-free-gift', 'disable_go_to_pdp', false))}
      onPress={() => line.openProduct()}
      style={styles.piece}
    >
      {ribbon ? <RotatedText text={ribbon} bgColor={`${accent}26`} textColor={accent} /> : null}
      <AppImage uri={line.imageUri} resizeMode={resizeMode} style={[ribbon ? styles.small : styles.large, ownStyle]} />
    </AppTouchable>
  );
}

/**
 * Both sizes fill the same space: 24 of ribbon and 88 of picture make 112, like 100 and a margin
 * of 12.
 */
const sheet = createStyleSheet(({borderRadii}) => ({
  piece: {flexDirection: 'row'},
  large: {width: 100, height: 120, marginVertical: 12, marginStart: 12, borderRadius: borderRadii.lg},
  small: {width: 88, height: 100, marginVertical: 10, borderRadius: borderRadii.lg},
}));
