import {statusColor, type UiKitStyleTokens} from '#/corvana-ui/theme/tokens';
import {isRtl} from '#/platform/device';
import type {StyleProp, TextStyle, ViewStyle} from '#/platform/views';

/** How a page restyles named parts of a view: each slot is laid over the view's own style for that part. */
export type CustomStyleOverrides<Slot extends string = string> = Partial<Record<Slot, TextStyle & ViewStyle>>;

export interface ButtonLookProps {
  /** A colour of the kit, such as "danger". */
  status?: string;
  /** Takes full effect only with a `status`. */
  outline?: boolean;
  small?: boolean;
  baseSize?: boolean;
  link?: boolean;
  /** Full width. */
  block?: boolean;
  disabled?: boolean;
  /** Also lets the slot `text` reach the label. */
  fontColor?: string;
  wholeContainerStyle?: StyleProp<ViewStyle>;
  __corvanaCustomStyles?: CustomStyleOverrides<'container' | 'text'>;
}

const isPale = (status?: string) => status === 'light' || status === 'white';

export function containerStyle(props: ButtonLookProps, {color, spacing}: UiKitStyleTokens): StyleProp<ViewStyle> {
  const {outline, small, baseSize, link, block} = props;
  const tint = statusColor(props.status, color);
  const own: ViewStyle = {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: small ? spacing.mini : spacing.small,
    padding: small ? spacing.small : baseSize ? spacing.base : spacing.md,
    backgroundColor: tint && outline ? 'transparent' : (tint ?? color.primary),
    borderWidth: 1,
    borderColor: outline || (tint && !small) ? tint : 'transparent',
    ...(block && {width: '100%'}),
    ...(link && {padding: 0, backgroundColor: 'transparent', borderWidth: 0}),
  };
  return [own, props.wholeContainerStyle, props.__corvanaCustomStyles?.container];
}

export function labelStyle(props: ButtonLookProps, {color, fonts}: UiKitStyleTokens): StyleProp<TextStyle> {
  const {status, outline, small, link, disabled, fontColor} = props;
  const tint = statusColor(status, color);
  const onButton = isPale(status) ? color.dark : outline ? tint : color.white;
  const own: TextStyle = {
    ...(small ? fonts.smallButtonText : fonts.buttonText),
    flexShrink: 1,
    textAlign: 'center',
    // So that the blank stands towards the icon also beside a label that has no translation.
    writingDirection: isRtl() ? 'rtl' : 'ltr',
    color: fontColor || (link ? tint : onButton),
    ...(disabled === true && {opacity: 0.6}),
    ...(link && {textDecorationLine: 'underline'}),
  };
  return [own, fontColor ? props.__corvanaCustomStyles?.text : undefined];
}

export function spinnerColor({status, outline, __corvanaCustomStyles: slots}: ButtonLookProps, {color}: UiKitStyleTokens) {
  if (slots?.text) return slots.text.color as string | undefined;
  if (isPale(status)) return color.demiDark;
  return outline ? statusColor(status, color) : color.white;
}
