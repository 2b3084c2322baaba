import type {NavigationState, PartialState} from '@react-navigation/native';
import {useIsFocused} from '@react-navigation/native';
import {createStackNavigator as createStack} from '@react-navigation/stack';
import {type ComponentType, type ReactElement, type ReactNode, useEffect} from 'react';
import {FarBelow, useIsFarBelow} from './far-below';
import {OutOfReach} from './out-of-reach';

/** Should a card animation never end, nobody waits for ever. */
const LONGEST_WAY_BACK = 1000;

/** Screens that are drawn in a stack, by key; one that was left stays until its card has moved out. */
const drawn = new Set<string>();
const waiting = new Set<() => void>();

function keysOf(state: NavigationState | PartialState<NavigationState> | undefined): string[] {
  return (state?.routes ?? []).flatMap(({key, state: inner}) => [...(key ? [key] : []), ...keysOf(inner)]);
}

export function whenLeftScreensAreGone(state: NavigationState | undefined): Promise<void> {
  const staying = new Set(keysOf(state));
  const left = [...drawn].filter((key) => !staying.has(key));
  return new Promise((resolve) => {
    const look = () => {
      if (left.some((key) => drawn.has(key))) return;
      waiting.delete(look);
      resolve();
    };
    waiting.add(look);
    setTimeout(resolve, LONGEST_WAY_BACK);
    look();
  });
}

/**
 * In a browser window that it fills, the navigator lets a card grow with its content and leaves scrolling to the document.
 * This app's pages scroll for themselves, so there they get the height of the card.
 */
function Drawn({screen, children}: {screen: string; children: ReactNode}) {
  useEffect(() => {
    drawn.add(screen);
    return () => {
      drawn.delete(screen);
      for (const look of waiting) look();
    };
  }, [screen]);
  return (
    <FarBelow value={useIsFarBelow(screen)}>
      <OutOfReach when={!useIsFocused()}>{children}</OutOfReach>
    </FarBelow>
  );
}

interface LayoutProps {
  route: {key: string};
  children: ReactElement;
}

interface NavigatorProps {
  screenLayout?(props: LayoutProps): ReactElement;
}

const Navigator = createStack().Navigator as unknown as ComponentType<NavigatorProps>;

function WatchedNavigator({screenLayout, ...props}: NavigatorProps) {
  return (
    <Navigator
      {...props}
      screenLayout={(screen) => <Drawn screen={screen.route.key}>{screenLayout ? screenLayout(screen) : screen.children}</Drawn>}
    />
  );
}

/** The stack navigator of the app; it knows when a card has moved out. */
export const createStackNavigator = ((config?: never) => ({
  ...createStack(config),
  Navigator: WatchedNavigator,
})) as unknown as typeof createStack;
