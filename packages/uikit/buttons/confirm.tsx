/*
 * Asks a question with two buttons of equal share. "No" only calls `onDeny`, while "yes" goes
 * through `actionOnPressHelper`, which is given the attributes with their action as well as both
 * callbacks. Nothing here closes the question, so the caller has to take it away after an answer.
 */
import type {Action, OnAction} from '#/corvana-core/types';
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import {StyleSheet, View} from '#/platform/views';
import {CorvanaText} from '../primitives/corvana-text';
import {useCvThemeState} from '../theme/theme-provider';
import {Button} from './button';

interface ConfirmProps {
  attributes?: {title?: string; confirmText?: string; denyText?: string; corvanaAction?: Action};
  /** The shopper has confirmed, and there is no action to run. */
  onPress?(): void;
  onDeny?(): void;
  onAction?: OnAction;
}

/** A question with a button for yes and one for no. */
export function Confirm({attributes = {}, onPress, onDeny, onAction}: ConfirmProps) {
  // The default title stands in only for undefined, so an empty title stays empty. The button
  // texts fall back with `||` below, so an empty one still gets its default word.
  const {title = 'Please confirm action', confirmText, denyText} = attributes;
  const {color, spacing} = useCvThemeState();
  return (
    <View style={{backgroundColor: color.white, padding: spacing.base, gap: spacing.base}}>
      <CorvanaText>{title}</CorvanaText>
      <View style={[styles.buttons, {gap: spacing.small}]}>
        <Button small status="light" wholeContainerStyle={styles.button} onPress={onDeny}>
          {denyText || 'Cancel'}
        </Button>
        <Button
          small
          status="dark"
          wholeContainerStyle={styles.button}
          onPress={actionOnPressHelper({attributes, onPress, onAction})}
        >
          {confirmText || 'Confirm'}
        </Button>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  buttons: {flexDirection: 'row', justifyContent: 'flex-end'},
  button: {flex: 1, maxWidth: 140},
});
