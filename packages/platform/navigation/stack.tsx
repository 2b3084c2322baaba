import {createStackNavigator as createStack} from '@react-navigation/stack';
import type {ComponentType} from 'react';

const waiting = new Set<() => void>();
/** A way back without animation reports no end. */
const LONGEST_TRANSITION = 1000;

function tellWaiting(): void {
  for (const resolve of waiting) resolve();
  waiting.clear();
}

/** Resolves with the end of the card animation that is running. */
export function whenStackRests(): Promise<void> {
  return new Promise((resolve) => {
    waiting.add(resolve);
    setTimeout(resolve, LONGEST_TRANSITION);
  });
}

const Navigator = createStack().Navigator as unknown as ComponentType<{screenListeners?: object}>;

function RestingNavigator(props: {screenListeners?: object}) {
  return <Navigator {...props} screenListeners={{transitionEnd: tellWaiting, ...props.screenListeners}} />;
}

/** The stack navigator of the app; it tells when its cards have come to rest. */
export const createStackNavigator = ((config?: never) => ({
  ...createStack(config),
  Navigator: RestingNavigator,
})) as unknown as typeof createStack;
