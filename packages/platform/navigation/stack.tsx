import {createStackNavigator as createStack} from '@react-navigation/stack';
import type {ComponentType} from 'react';

/** Time in which a card animation has begun, if there is one; browsers mostly do without. */
const BEGINNING = 50;
/** A card that is taken away in mid-animation reports no end. */
const LONGEST_TRANSITION = 1000;

let moving = false;
const waiting = new Set<() => void>();

function transitionStart(): void {
  moving = true;
}

function transitionEnd(): void {
  moving = false;
  for (const resolve of waiting) resolve();
  waiting.clear();
}

/** Resolves with the end of the card animation that is beginning or running. */
export function whenStackRests(): Promise<void> {
  return new Promise((resolve) => {
    waiting.add(resolve);
    setTimeout(() => moving || transitionEnd(), BEGINNING);
    setTimeout(resolve, LONGEST_TRANSITION);
  });
}

interface Listened {
  screenListeners?: object;
}

const Navigator = createStack().Navigator as unknown as ComponentType<Listened>;

function RestingNavigator(props: Listened) {
  return <Navigator {...props} screenListeners={{transitionStart, transitionEnd, ...props.screenListeners}} />;
}

/** The stack navigator of the app; it tells when its cards have come to rest. */
export const createStackNavigator = ((config?: never) => ({
  ...createStack(config),
  Navigator: RestingNavigator,
})) as unknown as typeof createStack;
