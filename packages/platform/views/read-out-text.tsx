import {Children, isValidElement, type ReactNode, useEffect} from 'react';
import {Text} from 'react-native';
import {readOut} from '../reader';
import {useIsInFront} from './in-front';
import type {TextProps} from './types';

const isLive = (region: string | undefined) => region === 'polite' || region === 'assertive';

/** Whether a text is to be read out by itself when it comes or changes. */
export const isReadOut = (props: TextProps): boolean =>
  (props.role ?? props.accessibilityRole) === 'alert' || isLive(props['aria-live'] ?? props.accessibilityLiveRegion);

const wordsOf = (content: ReactNode): string =>
  Children.toArray(content)
    .map((part) => (isValidElement<{children?: ReactNode}>(part) ? wordsOf(part.props.children) : String(part)))
    .join('');

/** Android knows one of the ways to ask for it, an iPhone none. */
export function ReadOutText(props: TextProps): ReactNode {
  const words = props.accessibilityLabel ?? wordsOf(props.children);
  const isInFront = useIsInFront();
  useEffect(() => {
    if (isInFront()) readOut(words);
  }, [words, isInFront]);
  return <Text accessibilityLiveRegion="polite" {...props} />;
}
