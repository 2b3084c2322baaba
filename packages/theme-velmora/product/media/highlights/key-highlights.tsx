/*
 * Draws a drawer over the product's pictures with up to three highlight rows and two labels, both
 * read from the page state's metafields. useDrawer combines a timer with the shopper's own choice
 * into a target offset, which Sliding carries out. What is announced as expanded and what is seen
 * are separate values, and for the first second they differ. Without highlight rows, or with the
 * setting at 0, nothing is drawn, even if there are labels.
 */
import {memo, useEffect, useMemo, useState} from 'react';
import {Chevron} from '#/corvana-ui/atoms/chevron';
import {useTimer} from '#/platform/time';
import {Gradient, ScrollView, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {trackBoth} from '../../../analytics/track';
import {face} from '../../../design/face';
import {color, spacing} from '../../../design/tokens';
import {getSettings} from '../../../settings/settings';
import {firstRows, highlightRowsOf, listInMetafield, metafieldToKVPair} from '../../information/highlight-rows';
import {usePdpState} from '../../page-state';
import {Sliding} from './sliding';

/**
 * The closed drawer moves by exactly this much: of its 159 units 141 leave the screen, and the 18
 * of the handle stay in reach.
 */
const WIDTH = 141;
const HANDLE_STICKS_OUT = 18;
const OPEN_AFTER_MS = 1000;
/**
 * Must stay a six-digit hex colour, because the gradient appends two alpha digits to it: D9 is
 * about 85% opaque, F2 about 95%.
 */
const GROUND = '#2B211A';

/** It counts as open from the start, but comes out only after a moment; a tap before that keeps it away. */
function useDrawer(productId: string | undefined) {
  const [hasWaited, setWaited] = useState(false);
  // Undefined until the first tap; from then on it alone decides, and the timer no longer matters.
  const [wish, setWish] = useState<'expanded' | 'collapsed'>();
  const after = useTimer();
  useEffect(() => after(OPEN_AFTER_MS, () => setWaited(true)), [after]);
  const isOpen = wish !== 'collapsed';
  // Before a tap isOpen is true while isOut waits for the timer. A tap in that first second sets
  // 'collapsed', so isOut stays false when the timer fires.
  const isOut = wish ? isOpen : hasWaited;

  function toggle() {
    const toggle_state = isOpen ? 'collapsed' : 'expanded';
    setWish(toggle_state);
    trackBoth('key_highlights_toggle', {productId, toggle_state});
  }

  return {isOpen, toggle, motion: {offset: isOut ? 0 : -WIDTH, damping: wish ? 7 : 9}};
}

/** The three things worth knowing about a product, in a drawer over its pictures. */
export const KeyHighlights = memo(function KeyHighlights({height, productId}: {height: number; productId?: string}) {
  const metafields = usePdpState('metafields');
  const {isOpen, toggle, motion} = useDrawer(productId);
  const highlights = useMemo(() => [...firstRows(metafieldToKVPair(highlightRowsOf(metafields)), 3).values()], [metafields]);
  const labels = useMemo(() => listInMetafield<string>(metafields, 'secondary_labels').slice(0, 2), [metafields]);
  // Stands after the hooks, whose order must not change between renders. String() lets the number
  // 0 and the text '0' both hide the drawer, while an unset value shows it.
  if (highlights.length === 0 || String(getSettings().showKeyHighlightsOnPDP) === '0') return null;
  return (
    <Sliding {...motion} style={[styles.drawer, {height}]}>
      <Gradient aria-hidden={!isOpen} colors={[`${GROUND}D9`, `${GROUND}F2`]} style={styles.ground}>
        <Text style={styles.heading}>Highlights</Text>
        <View style={styles.line} />
        <ScrollView nestedScrollEnabled showsVerticalScrollIndicator={false} contentContainerStyle={styles.list}>
          {highlights.map(({key, value}) => (
            <View key={key}>
              <Text style={styles.key}>{key}</Text>
              <Text style={styles.value}>{value}</Text>
            </View>
          ))}
          {labels.length > 0 ? (
            <View style={styles.labels}>
              <Text style={styles.key}>Key Attributes</Text>
              {labels.map((label, place) => (
                <Text key={place} style={styles.label}>
                  {String(label)}
                </Text>
              ))}
            </View>
          ) : null}
        </ScrollView>
      </Gradient>
      <Touchable
        accessibilityRole="button"
        accessibilityLabel="Highlights"
        aria-expanded={isOpen}
        activeOpacity={0.8}
        onPress={toggle}
        style={styles.handle}
      >
        <View style={styles.tab}>
          <Chevron back={isOpen} size={16} color={color.white} />
        </View>
      </Touchable>
    </Sliding>
  );
});

const roundEnd = (radius: number) => ({borderTopEndRadius: radius, borderBottomEndRadius: radius});

/**
 * The handle is 40 wide and reaches back over the ground to give a larger touch area. The tab seen
 * in it is 19 wide, one more than sticks out, so it overlaps the ground by one unit and leaves no
 * gap.
 */
const styles = StyleSheet.create({
  // With its handle: on Android a touch outside a view never reaches what is in it.
  drawer: {position: 'absolute', top: 0, start: 0, width: WIDTH + HANDLE_STICKS_OUT},
  ground: {...roundEnd(16), flex: 1, width: WIDTH, paddingTop: spacing.base, paddingStart: spacing.md},
  heading: face('bold', 'semi', color.white),
  line: {width: 36, height: 2, marginTop: spacing.nano, borderRadius: 1, backgroundColor: color.dark_orange},
  list: {maxWidth: 124, gap: spacing.mini, paddingVertical: spacing.small, paddingEnd: spacing.small},
  key: face('book', 'pico', '#D9D4CF'),
  value: face('bold', 'base', color.white),
  labels: {alignItems: 'flex-start', gap: spacing.nano},
  label: {
    ...face('bold', 'pico'),
    overflow: 'hidden',
    paddingHorizontal: spacing.mini,
    paddingVertical: 3,
    borderRadius: 6,
    backgroundColor: '#FFFFFFE6',
  },
  handle: {position: 'absolute', end: 0, bottom: 65, width: 40, height: 50, alignItems: 'flex-end'},
  tab: {...roundEnd(12), flex: 1, width: HANDLE_STICKS_OUT + 1, justifyContent: 'center', backgroundColor: GROUND},
});
