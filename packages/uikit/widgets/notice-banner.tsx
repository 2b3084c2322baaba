/*
 * Draws a row from a block's attributes: a tinted sign, the message and, where the attributes name
 * one, a button. One tint, found from the status, colours the sign's edge, its icon and the
 * button's label, so the three stay alike. A press goes through the shared press helper, which
 * gets the whole props.
 */
import type {Action, OnAction} from '#/corvana-core/types';
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import {Icon} from '#/platform/icons';
import {StyleSheet, View} from '#/platform/views';
import {statusColor} from '../../corvana-ui/theme/tokens';
import {Button} from '../buttons/button';
import {CorvanaText} from '../primitives/corvana-text';
import {useCvThemeState} from '../theme/theme-provider';

interface NoticeBannerProps {
  attributes: {message?: string; status?: string; actionButton?: string; corvanaAction?: Action};
  onPress?(): void;
  onAction?: OnAction;
}

/**
 * Kinds that are not listed here, such as the default 'primary', get the 'info' icon.
 */
const icons = new Map([
  ['success', 'check-circle'],
  ['warning', 'alert-triangle'],
  ['danger', 'x-circle'],
]);

/** A message with the sign of its kind, and a button when there is something to do about it. */
export function NoticeBanner(props: NoticeBannerProps) {
  const {message, status = 'primary', actionButton} = props.attributes;
  const {color, dimensions, font, spacing} = useCvThemeState();
  // Stands below the hooks, which React needs in the same order at each drawing, with or without a
  // message.
  if (!message) return null;
  // An unknown status falls back to the primary colour. The sign's ground appends 20 to this value
  // as hexadecimal alpha, 32 of 255 or about 13 %, so it has to be a six-digit hex colour.
  const tint = statusColor(status, color) ?? color.primary;
  return (
    <View style={[styles.band, {width: dimensions.fullWidth, backgroundColor: color.white}]}>
      <View style={[styles.sign, {backgroundColor: `${tint}20`, borderColor: tint, padding: spacing.base}]}>
        <Icon name={icons.get(status) ?? 'info'} size={font.size.lg} color={tint} />
      </View>
      <CorvanaText status="demiDark" style={{flex: 1, padding: spacing.base}}>
        {message}
      </CorvanaText>
      {actionButton ? (
        <Button status="white" baseSize onPress={actionOnPressHelper(props)}>
          <CorvanaText category="smallButtonText" fontColor={tint}>
            {actionButton}
          </CorvanaText>
        </Button>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  band: {maxWidth: '100%', flexDirection: 'row', alignItems: 'center'},
  sign: {alignSelf: 'stretch', justifyContent: 'center', borderStartWidth: 3},
});
