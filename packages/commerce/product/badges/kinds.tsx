/*
 * Draws one badge as text, countdown or picture, from a rule that already holds and has its label
 * filled in. Text and countdown share one helper for colours, corner and size; a picture brings
 * its own styles.
 */
import {numberOf} from '#/corvana-screens/core-blocks/attributes';
import {AppImage} from '#/corvana-ui/atoms/app-image';
import {Badge} from '#/corvana-ui/controls/badge';
import {useCountdown} from '#/corvana-ui/countdown/use-countdown';
import {SvgUrl} from '#/platform/icons';
import {View, type ViewStyle} from '#/platform/views';
import type {ProductBadgeConfig} from './rules';

export interface BadgeViewProps {
  badge: ProductBadgeConfig;
  type: string;
  slot: string;
}

/**
 * A missing colour is left out rather than set to undefined. A font size of 0 gives way to the
 * caller's: 12 for text, 14 for a countdown.
 */
function look({badge, slot}: BadgeViewProps, fontSize: number) {
  const container: ViewStyle = {
    ...(badge.labelBackgroundColor && {backgroundColor: badge.labelBackgroundColor}),
    borderRadius: numberOf(badge.labelBorderRadius) || 0,
    marginBottom: 2,
    alignSelf: slot === 'top-left' ? 'flex-start' : 'flex-end',
  };
  const text = {...(badge.labelTextColor && {color: badge.labelTextColor}), fontSize: numberOf(badge.labelFontSize) || fontSize};
  return {container, text};
}

export function TextBadge(props: BadgeViewProps) {
  const {label, badge_custom_styles: ownContainer, badge_text_custom_styles: ownText} = props.badge;
  const {container, text} = look(props, 12);
  // The rule's own styles come last and win.
  return <Badge text={label} customStyles={{containerStyle: [container, ownContainer], textStyle: [text, ownText]}} />;
}

export function CountdownBadge(props: BadgeViewProps) {
  const [days, hours, minutes, seconds, left, isExpired] = useCountdown(props.badge.countdown_end_date);
  const {container, text} = look(props, 14);
  // A countdown with nothing left is hidden even if it is not yet marked as expired.
  if (isExpired || days + hours + minutes + seconds <= 0) return null;
  return <Badge text={left.trim()} customStyles={{containerStyle: container, textStyle: text}} />;
}

export function ImageBadge({badge}: BadgeViewProps) {
  const {image, imageStyles} = badge.image_badge ?? {};
  const size = {width: numberOf(imageStyles?.width) || 50, height: numberOf(imageStyles?.height) || 50};
  // Looks for ".svg" anywhere in the address, so "a.svg?v=2" counts as well; "A.SVG" does not.
  if (!image?.url?.includes('.svg')) return <AppImage uri={image?.url} style={[imageStyles, size]} />;
  return (
    <View style={[imageStyles, size]}>
      <SvgUrl url={image.url} {...size} />
    </View>
  );
}
