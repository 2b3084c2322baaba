/*
 * Draws the two purely visual callouts around a gift's price and claim button. Each is a filled
 * box with a small turned square at its edge, which shows as an arrow. Neither keeps state: the
 * text comes in as a prop, and the price callout takes its colours from the green ribbon.
 */
import {Icon} from '#/platform/icons';
import {Image} from '#/platform/images';
import {Gradient, StyleSheet, Text, View} from '#/platform/views';
import {face, mostIn} from '../design/face';
import giftPicture from '../design/pictures/offers/gift.svg';
import {color, font, spacing} from '../design/tokens';
import {RIBBONS} from './tile-pieces';

const PURPLE = '#6C00B7';

/** Points at the price on its left. */
export function HorizontalTooltip({text}: {text: string}) {
  // The gradient runs from left to right, so its first colour is the one the arrow has to match.
  const {strip} = RIBBONS.green;
  return (
    <View style={styles.beside}>
      <View style={[styles.leftArrow, {backgroundColor: strip[0]}]} />
      <Gradient colors={strip} from={[0, 0.5]} to={[1, 0.5]} style={styles.pill}>
        <Image source={giftPicture} fit="contain" style={styles.gift} />
        <Text
          numberOfLines={1}
          maxFontSizeMultiplier={mostIn(PILL_HEIGHT, font.size.mini)}
          style={face('medium', 'mini', color.white)}
        >
          {text}
        </Text>
      </Gradient>
    </View>
  );
}

/** Points at the button below. */
export function TooltipText({information}: {information?: string}) {
  return (
    <View style={styles.box}>
      <Icon name="gift" size={16} color={PURPLE} />
      <Text style={styles.information}>{information}</Text>
      <View style={styles.downArrow} />
    </View>
  );
}

/**
 * Also bounds how far the text may grow with the system's font size, since the pill does not grow
 * with it.
 */
const PILL_HEIGHT = 34;

/**
 * A square turned by 45 degrees stands on a corner. The left arrow is 10 wide and pulled in by 5,
 * so half of it lies under the pill.
 */
const turned = {transform: [{rotate: '45deg'}]};
/**
 * Shared by the box and its arrow so that they look like one piece. The arrow draws only its right
 * and bottom borders, which after the turn are the two edges below the box.
 */
const paper = {borderColor: '#D9B3F5', backgroundColor: '#F7EEFF'};

const styles = StyleSheet.create({
  beside: {flexDirection: 'row', alignItems: 'center'},
  leftArrow: {...turned, width: 10, height: 10, marginRight: -5},
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.mini,
    height: PILL_HEIGHT,
    paddingHorizontal: 10,
    borderRadius: 8,
  },
  gift: {width: 12, height: 12},
  box: {
    ...paper,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.small,
    padding: spacing.base,
    borderWidth: 1,
    borderRadius: 10,
  },
  information: {...face('medium', 'small', PURPLE), flex: 1},
  downArrow: {
    ...paper,
    ...turned,
    position: 'absolute',
    bottom: -6.5,
    left: '10%',
    width: 12,
    height: 12,
    borderRightWidth: 1,
    borderBottomWidth: 1,
  },
});
