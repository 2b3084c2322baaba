/*
 * Gives the platform's Touchable a button role, the app's press opacity and, where there is a
 * clientId, test props.
 */
import type {ComponentProps} from 'react';
import {osName} from '#/platform/device';
import {Touchable, testProps} from '#/platform/views';

export interface AppTouchableProps extends ComponentProps<typeof Touchable> {
  clientId?: string;
  /** No feedback while pressed; presses still count. */
  disableTouch?: boolean;
}

export function AppTouchable({clientId, disableTouch, ...props}: AppTouchableProps) {
  // The order of the spreads counts: a caller's props can replace the defaults, and the test props
  // can replace both.
  return (
    <Touchable
      accessibilityRole="button"
      activeOpacity={disableTouch ? 1 : osName() === 'android' ? 0.9 : 0.85}
      {...props}
      {...(clientId ? testProps(clientId) : undefined)}
    />
  );
}
