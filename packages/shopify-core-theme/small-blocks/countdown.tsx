/*
 * Shows the time left until a date, either as a bare timer or inside a banner with a picture, a
 * title and an action. `useCountdown` delivers days, hours, minutes and seconds, and
 * `CountdownTimer` takes their sum to decide whether time is up. At the end it calls `onEndTimer`,
 * which the banner uses to set its own `ended` and draw nothing more. Used without the banner, the
 * timer leaves a notice in its place.
 */
import {Fragment, useEffectEvent, useLayoutEffect, useState} from 'react';
import type {Action, BlockViewProps} from '#/corvana-core/types';
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import {AppImage} from '#/corvana-screens/core-blocks/app-image';
import {AppTouchable} from '#/corvana-screens/primitives/app-touchable';
import {useOrientation} from '#/corvana-screens/primitives/orientation';
import {useStyles} from '#/corvana-screens/styles/sheet';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {useCountdown} from '#/corvana-ui/countdown/use-countdown';
import {StyleSheet, View} from '#/platform/views';

interface UnitLook {
  bgColor?: string;
  textColor?: string;
  size?: string;
  /** The number stands above its label. */
  stacked?: boolean;
}

/**
 * `expiredText` serves twice: it is shown in place of the units and handed to `onEndTimer`.
 */
interface TimerAttributes extends UnitLook {
  targetDate?: string | number;
  expiredText?: string;
  onEndTimer?(expiredText?: string): void;
  /** Of the colons and the notice, which stand on the banner's own ground. */
  separatorColor?: string;
}

/**
 * Only the size "lg" spells the label out; any other size shows its first letter. Five hours read
 * "5" and "HOURS" when large, "5" and "H" otherwise.
 */
function Unit({count, label, look}: {count: number; label: string; look: UnitLook}) {
  const isLarge = look.size === 'lg';
  const color = look.textColor || '#F8FAFC';
  const box = [isLarge ? styles.large : styles.small, look.stacked ? styles.stacked : styles.sideBySide];
  return (
    <View style={[box, {backgroundColor: look.bgColor || '#212121'}]}>
      <ThemeText fontFamily="bold" size={isLarge ? 'lg' : 'sm'} color={color} style={styles.digits}>
        {String(count)}
      </ThemeText>
      <ThemeText size="10" color={color}>
        {isLarge ? label : label.charAt(0)}
      </ThemeText>
    </View>
  );
}

/** A date that cannot be read counts as past. */
export function CountdownTimer({attributes}: {attributes: TimerAttributes}) {
  const {targetDate, expiredText, onEndTimer, separatorColor: color} = attributes;
  const [days, hours, minutes, seconds] = useCountdown(targetDate);
  // Written as a negated comparison because NaN > 0 is false: a sum that is not a number counts as
  // over, whereas a test for `<= 0` would let it run on.
  const isOver = !(days + hours + minutes + seconds > 0);
  // Reads the newest callback and text when it is called, so neither has to be a dependency. The
  // banner passes a new function on each render, which would otherwise run the effect again.
  const end = useEffectEvent(() => onEndTimer?.(expiredText));
  // A layout effect runs before the screen is painted, so a banner that hides itself here never
  // flashes the notice. It also runs on mount, which covers a date that is past from the start.
  useLayoutEffect(() => {
    if (isOver) end();
  }, [isOver]);

  if (isOver) return <ThemeText color={color}>{expiredText ?? 'Expired!!'}</ThemeText>;
  // Only the days are dropped at zero. 26 hours give 1 day and 2 hours, while 5 hours start the
  // row at HOURS and still show 0 minutes and 0 seconds.
  const units = Object.entries({DAYS: days, HOURS: hours, MINUTES: minutes, SECONDS: seconds}).slice(days === 0 ? 1 : 0);
  return (
    <View accessibilityRole="timer" style={styles.units}>
      {units.map(([label, count], place) => (
        <Fragment key={label}>
          {place > 0 && (
            <ThemeText fontFamily="bold" color={color}>
              :
            </ThemeText>
          )}
          <Unit count={count} label={label} look={attributes} />
        </Fragment>
      ))}
    </View>
  );
}

/**
 * `size` is left out because the banner sets it to "lg" itself.
 */
type BannerAttributes = Omit<UnitLook, 'size'> & {
  date?: string | number;
  title?: string;
  titleColor?: string;
  featureImg?: {url?: string; width?: number; height?: number};
  backgroundColor?: string;
  expiredText?: string;
  corvanaAction?: Action;
};

const LEAST_HEIGHT = 110;

/** A banner that counts down to a date, and goes when it is reached. */
export function CountDownTimerBlock({attributes, onAction, onPress}: BlockViewProps<BannerAttributes> & {onPress?(): void}) {
  const {date, title, titleColor, featureImg, backgroundColor} = attributes;
  const {screenWidth} = useOrientation();
  const {theme} = useStyles();
  // Nothing sets this back to false, so an ended banner stays away until it is mounted anew.
  const [ended, setEnded] = useState(false);
  if (ended) return null;
  // Scales the picture to the full screen width: 1200 by 600 on a screen 400 wide gives 200. A
  // missing measure makes this NaN and a width of zero can make it infinite; the next line turns
  // both into the least height.
  const pictureHeight = (screenWidth * Number(featureImg?.height)) / Number(featureImg?.width);
  // A wide picture of 1200 by 300 would give 100 at that width and is raised to 110. Without a
  // picture the content sets the height.
  const height = featureImg ? Math.max(LEAST_HEIGHT, Number.isFinite(pictureHeight) ? pictureHeight : 0) : undefined;
  // The theme's text colour suits the theme's own ground only, so a banner with its own colour or
  // picture takes black unless `titleColor` is set.
  const color = titleColor || (backgroundColor || featureImg ? '#000000' : theme.colors.text);
  // Whether there is anything to run decides the touch and the button role together, so a banner
  // without an action is not announced as a button.
  const press = actionOnPressHelper({attributes, onPress, onAction});
  return (
    <AppTouchable
      disableTouch={!press}
      accessibilityRole={press ? 'button' : 'none'}
      onPress={press}
      style={[styles.banner, {height, backgroundColor}]}
    >
      {featureImg?.url ? (
        <AppImage accessibilityIgnoresInvertColors={false} uri={featureImg.url} fit="cover" style={StyleSheet.absoluteFill} />
      ) : null}
      {title ? (
        <ThemeText size="lg" fontFamily="medium" color={color} style={styles.title}>
          {title}
        </ThemeText>
      ) : null}
      <CountdownTimer
        attributes={{...attributes, targetDate: date, size: 'lg', separatorColor: color, onEndTimer: () => setEnded(true)}}
      />
    </AppTouchable>
  );
}

/**
 * Tabular digits are all equally wide, so the row does not shift as the seconds change.
 */
const styles = StyleSheet.create({
  banner: {alignItems: 'center', justifyContent: 'center', gap: 8, padding: 12},
  title: {textAlign: 'center'},
  units: {flexDirection: 'row', alignItems: 'center', gap: 4},
  large: {paddingVertical: 10, borderRadius: 6},
  small: {paddingVertical: 2, borderRadius: 4},
  stacked: {alignItems: 'center', paddingHorizontal: 12},
  sideBySide: {flexDirection: 'row', alignItems: 'baseline', gap: 2, paddingHorizontal: 6},
  digits: {fontVariant: ['tabular-nums']},
});
