/*
 * Shows a small tile with a title and, if there is one, a picture below it. The tile reads the
 * shopper's location itself instead of getting it from the card, and adds it to its action at the
 * moment of the press.
 */
import {memo} from 'react';
import type {Action} from '#/corvana-core/types';
import {Image} from '#/platform/images';
import {StyleSheet, Text, Touchable} from '#/platform/views';
import {face} from '../design/face';
import {getOptimizedImageUrl} from '../design/optimized-image';
import {color, spacing} from '../design/tokens';
import {send} from '../shell/ways';
import {points, type Size} from './constants';
import {useLocationTriple, withLocation} from './location';

export interface TileAttributes {
  title?: string;
  backgroundImage?: string;
  imageWidth?: Size;
  imageHeight?: Size;
  borderColor?: string;
  shadowColor?: string;
  corvanaAction?: Action;
}

const RADIUS = 12;

/**
 * The empty default lets a tile without attributes still render, with no title or picture.
 */
export const SubServiceBlock = memo(function SubServiceBlock({attributes = {}}: {attributes?: TileAttributes}) {
  const {title, backgroundImage, imageWidth, imageHeight, borderColor = '#D8D8F8', shadowColor = '#000000'} = attributes;
  const location = useLocationTriple();
  // `withLocation` works on a copy, so the block's own action stays unchanged and repeated presses
  // start from the same link.
  const handleCorvanaAction = () => send(withLocation(attributes.corvanaAction, location));
  return (
    <Touchable
      accessibilityRole="button"
      activeOpacity={0.7}
      onPress={handleCorvanaAction}
      style={[styles.tile, {borderColor, boxShadow: `0px 2px 4px -3px ${shadowColor}`}]}
    >
      <Text style={styles.title}>{title}</Text>
      {backgroundImage ? (
        <Image
          source={getOptimizedImageUrl(backgroundImage, 'healthcare')}
          style={[styles.picture, {width: points(imageWidth), height: points(imageHeight)}]}
        />
      ) : null}
    </Touchable>
  );
});

/**
 * The picture lies inside a border of 1, so its corner is rounded by 12 - 1 = 11 to follow the
 * inner edge.
 */
const styles = StyleSheet.create({
  tile: {alignSelf: 'flex-start', borderWidth: 1, borderRadius: RADIUS, backgroundColor: color.white},
  title: {...face('medium', 'mini'), padding: spacing.small, paddingBottom: spacing.nano},
  picture: {alignSelf: 'flex-end', overflow: 'hidden', borderBottomEndRadius: RADIUS - 1},
});
