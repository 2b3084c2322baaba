/** The full-screen views of an order or a booking under way. */
import {type ReactNode, useEffect, useReducer} from 'react';
import {Image} from '#/platform/images';
import {Passage} from '#/platform/overlays/passage';
import {StyleSheet, Text, View} from '#/platform/views';
import {color, font, spacing} from '../../design/tokens';
import paw from './paw.svg';
import {FULL, ProgressBar, useProgress} from './progress';
import success from './success.svg';
import warning from './warning.svg';

export const VERIFYING = 'Verifying your payment status';

/**
 * In the order in which they appear. The left value is also the React key, so no two places may
 * share one.
 */
const PAW_PLACES = [
  {left: 0, top: 66},
  {left: 42, top: 72},
  {left: 30, top: 24},
  {left: 72, top: 28},
];
/**
 * Both the time between two steps and the length of a paw's fade, so one fade fills one step.
 */
const PAW_STEP = 350;

/** An animal walks by, again and again. */
function Paws() {
  // The count runs 1, 2, 3, 4, 5, 0 and a paw is in while its position is below it. At 4 and 5 all
  // four stand, at 0 all leave, and a round takes 6 × 350 = 2100 ms. The two extra counts make the
  // pause with all paws and the empty moment.
  const [shown, step] = useReducer((count: number) => (count + 1) % (PAW_PLACES.length + 2), 1);
  useEffect(() => {
    const timer = setInterval(step, PAW_STEP);
    return () => clearInterval(timer);
  }, []);
  return (
    <View style={styles.paws}>
      {PAW_PLACES.map((place, position) => (
        <Passage key={place.left} way={{isIn: position < shown, ms: PAW_STEP}} fades style={[styles.pawPlace, place]}>
          <Image source={paw} style={styles.paw} />
        </Passage>
      ))}
    </View>
  );
}

const Screen = ({children}: {children: ReactNode}) => <View style={styles.screen}>{children}</View>;

/**
 * The polite live region lets a screen reader announce a title that changes in place, such as from
 * placing to verifying.
 */
const Title = ({text}: {text: string}) => (
  <Text accessibilityRole="header" aria-live="polite" style={styles.title}>
    {text}
  </Text>
);

/**
 * A full bar only covers the count, which runs on underneath. If isFull is taken back, the bar
 * drops to wherever the count is by then.
 */
function Progress({stepMs, isFull}: {stepMs: number; isFull?: boolean}) {
  const progress = useProgress(stepMs);
  return <ProgressBar progress={isFull ? FULL : progress} colors={['#F89848', '#EF6C00']} style={styles.progress} />;
}

/**
 * While it stays mounted, a new title or stepMs does not restart the bar: the count goes on from
 * where it was, at the new pace.
 */
export const Waiting = ({title, ...progress}: {title: string; stepMs: number; isFull?: boolean}) => (
  <Screen>
    <Paws />
    <Progress {...progress} />
    <Title text={title} />
    <Text style={styles.text}>Please don't close this page or press the back button</Text>
  </Screen>
);

/** The title comes in when told; one that is there from the start does not move. */
export const Placed = ({hasTitle, isAtOnce}: {hasTitle: boolean; isAtOnce: boolean}) => (
  <Screen>
    <Passage way={{isIn: true, ms: 400}} fades offset={24}>
      <Image source={success} style={styles.success} />
    </Passage>
    <Passage way={{isIn: hasTitle, ms: isAtOnce ? 0 : 1000}} fades offset={100}>
      <Title text="Yay! Order Placed" />
    </Passage>
  </Screen>
);

/**
 * Each line serves as its own key, so the lines of one message must differ.
 */
export const NotPlaced = ({title, lines}: {title: string; lines: string[]}) => (
  <Screen>
    <Image source={warning} style={styles.warning} />
    <Title text={title} />
    {lines.map((line) => (
      <Text key={line} aria-live="polite" style={styles.text}>
        {line}
      </Text>
    ))}
  </Screen>
);

/**
 * The paws' box fits its places: the largest left and top are both 72, and with a paw of 38 they
 * end at 110.
 */
const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.small,
    padding: spacing.lg,
    backgroundColor: color.white,
  },
  paws: {width: 110, height: 110},
  pawPlace: {position: 'absolute'},
  paw: {width: 38, height: 38},
  progress: {width: 236, marginVertical: spacing.md},
  success: {width: 220, height: 220},
  warning: {width: 180, height: 180},
  title: {textAlign: 'center', fontFamily: font.family.gotham_bold, fontSize: font.size.semiLg, color: color.drawerTextHeading},
  text: {textAlign: 'center', fontFamily: font.family.lato_regular, fontSize: font.size.base, color: color.drawerTextBody},
});
