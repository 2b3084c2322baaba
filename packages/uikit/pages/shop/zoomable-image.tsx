/*
 * Draws a swiper of pictures on a see-through dark backdrop with a cross in the lower corner, and
 * sends the caller one kind of action about the product it was given.
 */
import type {OnAction} from '#/corvana-core/types';
import {useDefaultValue} from '#/corvana-ui/fields/form-state';
import {StyleSheet, View} from '#/platform/views';
import {color, spacing} from '../../../corvana-ui/theme/tokens';
import {LayoutIcon} from '../../rows/layout-icon';
import {ImageSwiper} from '../../swipers/image-swipers';

interface Props {
  attributes: {imageList?: unknown; index?: number | string};
  /** The product. */
  data?: {id?: unknown};
  onAction?: OnAction;
}

/** A demonstration of a picture viewer. It asks whether the product is saved, and shows nothing of the answer. */
export function ZoomableImage({attributes: {imageList = [], index}, data, onAction}: Props) {
  // Nothing is sent without a product or without onAction. The id goes out as it came, even when
  // undefined.
  useDefaultValue(data, (product) => product && onAction?.({action: 'CHECK_ITEM_SAVED', params: {id: product.id}}));
  return (
    <View style={styles.backdrop}>
      <ImageSwiper attributes={{index, imageList, autoplay: false, showsButtons: true}} />
      <View style={styles.close}>
        <LayoutIcon attributes={{iconName: 'x', overlay: true}} />
      </View>
    </View>
  );
}

/**
 * CC is appended as the alpha digits, 204 of 255 or 80 percent, so color.dark has to be a
 * six-digit hex colour.
 */
const styles = StyleSheet.create({
  backdrop: {flex: 1, backgroundColor: `${color.dark}CC`},
  close: {position: 'absolute', bottom: spacing.base, end: spacing.base},
});
