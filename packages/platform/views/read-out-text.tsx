import {type ReactNode, useEffect} from 'react';
import {Text} from 'react-native';
import {readOut} from '../reader';
import {useIsInFront} from './in-front';
import type {TextProps} from './types';
import {wordsOf} from './words';

const isLive = (region: string | undefined) => region === 'polite' || region === 'assertive';

/** Whether a text is to be read out by itself when it comes or changes. */
export const isReadOut = (props: TextProps): boolean =>
  (props.role ?? props.accessibilityRole) === 'alert' || isLive(props['aria-live'] ?? props.accessibilityLiveRegion);

/**
 * Android knows one of the ways to ask for it, an iPhone none. A text that is there as its page opens keeps silent with
 * `aria-live="off"` until the shopper has done something that changes it.
 */
export function ReadOutText(props: TextProps): ReactNode {
  const isOn = isReadOut(props);
  const words = props.accessibilityLabel ?? wordsOf(props.children);
  const isInFront = useIsInFront();
  useEffect(() => {
    if (isOn && isInFront()) readOut(words);
  }, [isOn, words, isInFront]);
  return <Text accessibilityLiveRegion={isOn ? 'polite' : 'none'} {...props} />;
}
