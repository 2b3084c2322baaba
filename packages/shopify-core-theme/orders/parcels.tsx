/*
 * Shows the parcels of an order and how to follow them. The outer block reads the order's
 * fulfillments and hands each one, as block data, to a block of its own, which a theme can
 * replace. That inner block draws overlapping pictures of the contents and a row for each tracking
 * entry. Copying a number and opening a tracking page are not done here: both go out as actions
 * through onAction.
 */
import {useFulfillments} from '#/commerce/orders/fulfillment';
import {useOrderItem} from '#/commerce/orders/use-order-item';
import type {BlockViewProps} from '#/corvana-core/types';
import {AppImage} from '#/corvana-screens/core-blocks/app-image';
import {AppTouchable} from '#/corvana-screens/primitives/app-touchable';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {t} from '#/corvana-screens/texts/translations';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Button} from '#/corvana-ui/controls/button';
import {Icon} from '#/platform/icons';
import {View} from '#/platform/views';
import {orderLook} from './look';
import {Repeated, rowBlock} from './repeated';

/**
 * The name has to be the one under which FulfillmentItem is registered, or the parcels are not
 * drawn by it. Being a constant, the same block object serves each parcel and each render.
 */
const PARCEL = rowBlock('shopify/fulfillment-single-line-item', 'order-fulfill-line-item');

/** The parcels that have left the shop; nothing while there is none. */
export function FulfillmentStatus({attributes, onAction, BlockItem}: BlockViewProps) {
  const {orderFulfillment} = useOrderItem({attributes});
  const {styles: look} = useStyles(orderLook);
  // Covers both a missing list and an empty one, so the heading never stands alone.
  if (!orderFulfillment?.length) return null;
  return (
    <View style={look.card}>
      <ThemeText fontFamily="medium" size="md" style={look.text}>
        Fulfillment Status
      </ThemeText>
      <Repeated block={PARCEL} entries={orderFulfillment} BlockItem={BlockItem} onAction={onAction} />
    </View>
  );
}

const SHOWN_PICTURES = 2;

function Pictures({images}: {images: (string | undefined)[]}) {
  const {styles} = useStyles(sheet);
  // Five images give 3, shown as +3 after the first two. With one image this is -1, so the check
  // below must be for more than zero and not just for a value other than zero.
  const others = images.length - SHOWN_PICTURES;
  return (
    <View style={styles.pictures}>
      {images.slice(0, SHOWN_PICTURES).map((uri, place) => (
        <AppImage key={place} uri={uri} style={[styles.picture, place > 0 && styles.overlapping]} />
      ))}
      {others > 0 && (
        <View style={[styles.picture, styles.others]}>
          <ThemeText fontFamily="bold" color="#FFFFFF">{`+${others}`}</ThemeText>
        </View>
      )}
    </View>
  );
}

/** One parcel: what it holds, and how to follow it. */
export function FulfillmentItem({attributes, onAction}: BlockViewProps) {
  // Number, company and url are each optional in a row: an entry without a number still shows its
  // company and its Track button. The list itself is mapped without a check, so the hook has to
  // return an array even when there is nothing to track.
  const {images, trackingInfo, trackingCompany} = useFulfillments({attributes});
  const {styles: look} = useStyles(orderLook);
  const {styles, theme} = useStyles(sheet);
  return (
    <View style={[look.row, styles.parcel]}>
      <Pictures images={images} />
      <View style={styles.numbers}>
        {trackingInfo.map(({number, url}, place) => (
          <View key={place} style={look.row}>
            <View style={look.grow}>
              {number ? (
                <View style={styles.number}>
                  <ThemeText fontFamily="medium" style={[look.text, styles.shrinking]}>{`Tracking Id: ${number}`}</ThemeText>
                  <AppTouchable
                    accessibilityLabel={`${t('Copy')} ${number}`}
                    hitSlop={8}
                    onPress={() => onAction({action: 'COPY_TO_CLIPBOARD', text: number})}
                    style={styles.copy}
                  >
                    <Icon name="copy" size={16} color={theme.colors.icon} />
                  </AppTouchable>
                </View>
              ) : null}
              {trackingCompany ? <ThemeText size="sm" style={look.quiet}>{`Partner: ${trackingCompany}`}</ThemeText> : null}
            </View>
            {url ? (
              <Button
                title="Track"
                size="sm"
                isOutline
                color={theme.colors.text}
                onPress={() => onAction({action: 'OPEN_IN_WEBVIEW', url})}
              />
            ) : null}
          </View>
        ))}
      </View>
    </View>
  );
}

/**
 * The pictures are 40 wide and the second is pulled back by 20, so it spans 20 to 60. The counter
 * is pulled back by its full 40 and lies exactly over that second picture, which shines through
 * its translucent grey. A change of the width needs new margins and a new radius. The number may
 * shrink, so that a long one wraps and leaves room for the copy button.
 */
const sheet = createStyleSheet(({colors}) => ({
  parcel: {paddingVertical: 4},
  pictures: {flexDirection: 'row'},
  picture: {width: 40, height: 40, borderRadius: 20, backgroundColor: colors.lightBackground},
  overlapping: {marginStart: -20},
  others: {marginStart: -40, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(80, 80, 80, 0.65)'},
  numbers: {flex: 1, gap: 8},
  number: {flexDirection: 'row', alignItems: 'center'},
  shrinking: {flexShrink: 1},
  copy: {padding: 6},
}));
