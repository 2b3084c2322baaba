/*
 * Offers the kit's pictures, all drawn by the AppImage of the core blocks, which is also passed on
 * from here. Three variants take just a uri, fix the size and turn keepOnDevice off. The touchable
 * one takes its look from the attributes and lays a pressable area around the picture.
 */
import {appSettings} from '#/corvana-core/settings/build-config';
import type {OnAction} from '#/corvana-core/types';
import {AppImage} from '#/corvana-screens/core-blocks/app-image';
import {recordOf} from '#/corvana-screens/core-blocks/attributes';
import {type CountedPressAttributes, countedPress} from '#/corvana-screens/primitives/counted-press';
import type {ImageSource} from '#/platform/images';
import {StyleSheet, type ViewStyle} from '#/platform/views';
import {spacing} from '../../corvana-ui/theme/tokens';
import {AppTouchable} from './app-touchable';

export {AppImage};

type FixedImageProps = {uri?: string};

export function ListImage({uri}: FixedImageProps) {
  // Contain shows the whole picture and may leave bands in the 85 by 85 square; cover fills the
  // square and crops the rest.
  const fit = appSettings.getOptionAsBoolean('product_list_type') ? 'contain' : 'cover';
  return <AppImage uri={uri} fit={fit} keepOnDevice={false} style={styles.list} />;
}

/**
 * Passes no fit, so AppImage's own default decides.
 */
export const ProductScrollerImage = ({uri}: FixedImageProps) => (
  <AppImage uri={uri} keepOnDevice={false} style={styles.scroller} />
);

export const LargeImage = ({uri}: FixedImageProps) => (
  <AppImage uri={uri} fit="cover" keepOnDevice={false} style={styles.large} />
);

type TouchableImageAttributes = CountedPressAttributes & {uri?: string; src?: ImageSource; style?: ViewStyle; label?: string};

/** A picture that runs an action, and another one at a certain count of presses. */
export function TouchableImage({attributes, onAction}: {attributes: TouchableImageAttributes; onAction?: OnAction}) {
  // Only a missing label gives way to the action's title; an empty one stays, since ?? looks for
  // null and undefined alone.
  const {uri, src, style, label, corvanaAction} = attributes;
  return (
    <AppTouchable disableTouch accessibilityLabel={label ?? corvanaAction?.title} onPress={countedPress(attributes, onAction)}>
      <AppImage uri={uri} src={src} style={recordOf<ViewStyle>(style)} />
    </AppTouchable>
  );
}

/**
 * The large picture takes its parent's width at a fixed height of 130, so how much is cropped
 * depends on where it stands.
 */
const styles = StyleSheet.create({
  list: {width: 85, height: 85, borderRadius: spacing.nano},
  scroller: {width: 170, height: 180, borderRadius: spacing.nano},
  large: {width: '100%', height: 130, borderRadius: spacing.nano},
});
