/*
 * Draws the player: a carousel of story pictures with the touch areas, progress bar, header, close
 * button and either a swipe-up button or the story's products over it. The index from usePlayback
 * is what the rest follows: it picks the story, moves the carousel and restarts the parts that
 * belong to one story. Touches and presses go back to the playback, except that closing and
 * opening a product are handled through the props. The progress bar and the swipe-up button run
 * animations of their own and cancel them when they go.
 */
import {useEffect, useRef, useState} from 'react';
import {NavigationAction} from '#/commerce/navigation/navigation-action';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import {Carousel, type CarouselHandle} from '#/platform/carousel';
import {osName, useWindowSize} from '#/platform/device';
import {Icon} from '#/platform/icons';
import {Animated, cancelAnimation, Easing, useAnimatedStyle, useSharedValue, withRepeat, withTiming} from '#/platform/motion';
import {useSafeAreaInsets} from '#/platform/safe-area';
import {KeyVisits, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {color, font, spacing} from '../../design/tokens';
import {trackPromotionChoice} from '../promotion';
import type {PlayerProps} from './player-props';
import {ProductScroller} from './product-scroller';
import {StoryHeader, StoryPicture, TouchAreas} from './story-face';
import {usePlayback} from './use-playback';

/** Plays the stories one after another. */
export default function StoryCarousel(props: PlayerProps) {
  const {data, currIndex, onAction, closeModal} = props;
  const playback = usePlayback(props);
  // Also part of the keys of Progress and ProductScroller below. A new index mounts both afresh,
  // so the bar starts at zero and no product of the story before is left in the strip.
  const {index} = playback;
  // The index has to lie within data: with an empty list the story would be undefined and reading
  // swipe_up from it would throw.
  const story = data[index]!;
  const {top, bottom} = useSafeAreaInsets();
  const window = useWindowSize();
  // Undefined until the first layout; up to then the window's height less both insets stands in
  // for it.
  const [ownHeight, setOwnHeight] = useState<number>();
  const pages = useRef<CarouselHandle>(null);
  // The carousel cannot be dragged, so after the start its page changes through this call, which
  // keeps it level with the playback.
  useEffect(() => pages.current?.scrollTo(index), [index]);

  // The story is the one of this render, so the report still names the right one although the
  // player has been told to close by then.
  const openProduct = (productId: string) => {
    onAction(NavigationAction.openProduct({productId}));
    closeModal();
    trackPromotionChoice(story, 'resourceName', {type: 'view_product'});
  };

  return (
    <View
      onLayout={({nativeEvent}) => setOwnHeight(nativeEvent.layout.height)}
      style={{flex: 1, marginTop: top, marginBottom: bottom}}
    >
      <Carousel
        items={data}
        keyOf={({clientId}) => clientId}
        handle={pages}
        startIndex={currIndex}
        draggable={false}
        pageWidth={window.width}
        height={ownHeight ?? window.height - top - bottom}
        draw={(one) => <StoryPicture story={one} playback={one === story ? playback : undefined} />}
      />
      <KeyVisits onChange={playback.setHasKeys}>
        <TouchAreas playback={playback} />
        <Progress key={`progress-${index}`} duration={playback.duration} isRunning={playback.isRunning} />
        <StoryHeader story={story} onPress={playback.follow} />
        <Touchable accessibilityRole="button" accessibilityLabel="Close" hitSlop={10} onPress={closeModal} style={styles.close}>
          <Icon name="x" size={30} color={color.white} />
        </Touchable>
        {isLooselyTrue(story.swipe_up) ? (
          <SwipeUpButton text={story.swipy_up_text} onPress={playback.swipeUp} />
        ) : (
          <ProductScroller key={index} productIds={story.productIds} onOpen={openProduct} />
        )}
      </KeyVisits>
    </View>
  );
}

/**
 * Shows the time but does not steer it: reaching 100 percent triggers nothing here.
 */
function Progress({duration, isRunning}: {duration: number; isRunning: boolean}) {
  const percent = useSharedValue(0);
  useEffect(() => {
    if (!isRunning) return;
    // The animation sets out from the value the bar has now and spends the whole duration on the
    // rest. A bar stopped at 40 and started again with 3000 needs three seconds for the last 60
    // percent.
    percent.value = withTiming(100, {duration, easing: Easing.linear});
    // Runs when the story is paused as well as on unmount; without it the bar would fill on while
    // the story stands.
    return () => cancelAnimation(percent);
  }, [percent, duration, isRunning]);
  const filled = useAnimatedStyle(() => ({width: `${percent.value}%`}), [percent]);
  return (
    <View pointerEvents="none" style={styles.track}>
      <Animated.View style={[styles.filled, filled]} />
    </View>
  );
}

function SwipeUpButton({text, onPress}: {text: string | undefined; onPress(): void}) {
  const lift = useSharedValue(0);
  useEffect(() => {
    // Rises by 30 in half a second and sinks back in the next: -1 repeats it without end, and true
    // turns every second run round.
    lift.value = withRepeat(withTiming(-30, {duration: 500}), -1, true);
    // The animation has no end of its own, so it has to be stopped when the button goes.
    return () => cancelAnimation(lift);
  }, [lift]);
  const bouncing = useAnimatedStyle(() => ({transform: [{translateY: lift.value}]}), [lift]);
  return (
    // The button stands still around what bounces, and answers at once: the touch may be the start of a swipe.
    <Touchable
      accessibilityRole="button"
      activeOpacity={1}
      onPressIn={onPress}
      // VoiceOver and TalkBack only ever press, each in its own way.
      onAccessibilityTap={onPress}
      accessibilityActions={[{name: 'activate'}]}
      onAccessibilityAction={onPress}
      style={[styles.swipeUp, {bottom: osName() === 'ios' ? 70 : 30}]}
    >
      <Animated.View style={[styles.bouncing, bouncing]}>
        <Icon name="chevrons-up" size={30} color={color.white} />
        <View style={styles.pill}>
          <Text style={styles.pillText}>{text}</Text>
        </View>
      </Animated.View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  track: {
    position: 'absolute',
    top: 18,
    start: '2.5%',
    width: '95%',
    height: 3,
    borderRadius: 2,
    backgroundColor: 'rgba(255, 255, 255, 0.4)',
  },
  filled: {height: 3, borderRadius: 2, backgroundColor: color.white},
  close: {position: 'absolute', top: 40, end: spacing.base},
  swipeUp: {position: 'absolute', alignSelf: 'center', paddingTop: 30},
  bouncing: {alignItems: 'center'},
  pill: {paddingHorizontal: spacing.lg, paddingVertical: spacing.base, borderRadius: 24, backgroundColor: '#F6E028'},
  pillText: {fontSize: 15, color: '#212121', fontFamily: font.family.lato_bold},
});
