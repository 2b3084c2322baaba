/*
 * Draws the row above the gift tiles: a heading and, across from it, either a spinner or the count
 * of unlocked gifts. The counts and the loader flag come from useFreeGifts, whose remaining
 * members FreeGiftV2 spreads into SectionHeader. The heading text is a setting, and its measured
 * width sets how far the shine travels.
 */
import {memo, useState} from 'react';
import {laterView} from '#/platform/later';
import {Spinner, StyleSheet, View} from '#/platform/views';
import {TargetText} from '../design/campaign-target';
import {face} from '../design/face';
import {Shine} from '../design/shine';
import {color, spacing} from '../design/tokens';
import {getSettings} from '../settings/settings';

export const GROUND = '#FFF6EC';

/**
 * Loaded apart from this module; until it is there, nothing is drawn in its place.
 */
const AnimatedStars = laterView<object>(() => import('./stars.later'), {standIn: () => null});

function FreeGiftsHeading() {
  // Zero until the first layout. The shine runs from 20 before the heading to 20 past it, so a
  // heading 150 wide is crossed from -20 to 170.
  const [width, setWidth] = useState(0);
  return (
    <View onLayout={({nativeEvent}) => setWidth(nativeEvent.layout.width)} style={styles.heading}>
      <TargetText page="cart" label="ipa-heading" accessibilityRole="header" style={styles.title}>
        {getSettings().discoverDelightsHeader}
      </TargetText>
      <AnimatedStars />
      <Shine from={-20} to={width + 20} ms={1500} pause={4000} tilt={45} style={styles.shine} />
    </View>
  );
}

interface SectionHeaderProps {
  claimable: number;
  total: number;
  showLoader: boolean;
}

export const SectionHeader = memo(function SectionHeader({claimable, total, showLoader}: SectionHeaderProps) {
  return (
    <View style={styles.header}>
      <FreeGiftsHeading />
      {showLoader ? (
        <View testID="ipa-loader">
          <Spinner color={color.dark_orange} />
        </View>
      ) : (
        <TargetText page="cart" label="ipa-unlock-count" style={face('medium', 'mini', color.text_green)}>
          {`${claimable}/${total} Unlocked`}
        </TargetText>
      )}
    </View>
  );
});

/**
 * The skeleton has no header and adds this to its top padding instead, so both must go on using
 * the same number.
 */
export const HEADER_HEIGHT = 24;

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing.small,
    minHeight: HEADER_HEIGHT,
    paddingHorizontal: spacing.md,
  },
  heading: {flexShrink: 1, flexDirection: 'row', overflow: 'hidden'},
  title: {...face('bold', 'semi'), flexShrink: 1},
  shine: {top: 0, width: 8, height: 20, opacity: 0.7, backgroundColor: GROUND},
});
