/** The three rows that the coupon box and the points box can be. */
import type {ReactNode} from 'react';
import {Icon} from '#/platform/icons';
import {StyleSheet, type TextStyle, View} from '#/platform/views';
import {spacing} from '../../../corvana-ui/theme/tokens';
import {Button, type CustomStyleOverrides} from '../../buttons/button';
import {TextButton} from '../../buttons/text-button';
import {Input, type InputProps} from '../../inputs/text-inputs';
import {arrange} from '../../primitives/arrange';
import {WhiteBox} from '../../primitives/white-box';
import {useCvThemeState} from '../../theme/theme-provider';

/**
 * The row for something applied or on offer: a round icon, the caller's content and an optional
 * text button.
 */
interface NoticeRowProps {
  icon: string;
  isTilted?: boolean;
  /** Something is applied, else on offer. */
  isApplied?: boolean;
  button: string;
  isBusy?: boolean;
  onPress?(): unknown;
  /**
   * `slots.icon` styles the disc, and its `color`, if given, also replaces the tint of the icon
   * itself.
   */
  slots?: CustomStyleOverrides<'container' | 'icon' | 'button'>;
  children: ReactNode;
}

/** Without `onPress` it has no button. */
export function NoticeRow({icon, isTilted, isApplied, button, isBusy, onPress, slots, children}: NoticeRowProps) {
  const {color} = useCvThemeState();
  // The disc uses the same tint with 40 appended, an opacity in hex of 64 out of 255, about a
  // quarter. The theme colours must be six-digit hex for that to work.
  const tint = isApplied ? color.success : color.primary;
  return (
    <WhiteBox style={[arrange.row, arrange.padded, slots?.container]}>
      <View style={[styles.disc, {backgroundColor: `${tint}40`}, isTilted && styles.tilted, slots?.icon]}>
        <Icon name={icon} size={20} color={(slots?.icon?.color as string | undefined) ?? tint} />
      </View>
      <View style={arrange.fill}>{children}</View>
      {onPress ? (
        <TextButton loading={isBusy} textStyle={slots?.button as TextStyle} onPress={onPress}>
          {button}
        </TextButton>
      ) : null}
    </WhiteBox>
  );
}

/**
 * Takes the field's own props as well, such as `value` and `onChangeText`, and passes them
 * through.
 */
interface InputRowProps extends InputProps {
  isApplied: boolean;
  isBusy: boolean;
  onApply(): unknown;
}

/**
 * The entry field with its "Apply" button. Submitting from the keyboard and pressing the button
 * both call `onApply`. The label is fixed, so the points box shows "Enter Coupon Code" too.
 */
export function InputRow({isApplied, isBusy, onApply, ...input}: InputRowProps) {
  // Spread before the caller's props, so a `status` or `caption` given by the caller would win
  // over these.
  const state = isApplied ? {status: 'success', caption: 'Coupon applied', captionIcon: 'check'} : {status: 'grey'};
  return (
    <WhiteBox style={[styles.entry, arrange.padded]}>
      <View style={arrange.fill}>
        <Input
          label="Enter Coupon Code"
          leftIcon="gift"
          styleType="noContainer"
          onSubmitEditing={onApply}
          {...state}
          {...input}
        />
      </View>
      <Button baseSize status="dark" loading={isBusy} wholeContainerStyle={styles.apply} onPress={onApply}>
        Apply
      </Button>
    </WhiteBox>
  );
}

/**
 * `alignItems: 'flex-start'` keeps the button level with the top of the field when the caption
 * below makes the field taller.
 */
const styles = StyleSheet.create({
  disc: {padding: spacing.small, borderRadius: 18},
  tilted: {transform: [{rotate: '-45deg'}]},
  entry: {flexDirection: 'row', alignItems: 'flex-start', gap: spacing.small},
  apply: {minWidth: 84, height: 50, paddingVertical: 0},
});
