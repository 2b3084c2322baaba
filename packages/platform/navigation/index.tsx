import {DrawerStatusContext} from '@react-navigation/drawer';
import {
  CommonActions,
  NavigationContainer as Container,
  NavigationContainerRefContext,
  NavigationContext,
  type NavigationProp,
  NavigationRouteContext,
  type ParamListBase,
  type RouteProp,
  StackActions,
} from '@react-navigation/native';
import {type ComponentProps, type EffectCallback, type ReactNode, useContext, useEffect, useRef, useState} from 'react';
import {onAppState} from '../app';
import {isRtl} from '../device';
import {useBackButton} from './back-button';
import {navigationRef} from './ref';
import {SecondTaps} from './second-taps';
import {whenLeftScreensAreGone} from './stack';
import {wayTo} from './way-to';

export {type BottomTabBarProps, type BottomTabNavigationOptions, createBottomTabNavigator} from '@react-navigation/bottom-tabs';
export {
  createDrawerNavigator,
  type DrawerContentComponentProps,
  type DrawerNavigationOptions,
  getDrawerStatusFromState,
} from '@react-navigation/drawer';
export {
  CommonActions,
  DarkTheme,
  DefaultTheme,
  DrawerActions,
  getFocusedRouteNameFromRoute,
  type NavigationProp,
  type NavigationState,
  type ParamListBase,
  type RouteProp,
  StackActions,
  TabActions,
} from '@react-navigation/native';
export {
  CardStyleInterpolators,
  HeaderStyleInterpolators,
  type StackNavigationOptions,
  type StackNavigationProp,
  TransitionPresets,
} from '@react-navigation/stack';
export {HeaderBackButton} from './header-back';
export {OutOfReach} from './out-of-reach';
export {navigationRef} from './ref';
export {createStackNavigator} from './stack';

/** Whether the menu at the side is open; false where there is none. */
export const useIsDrawerOpen = (): boolean => useContext(DrawerStatusContext) === 'open';

/** Screens have no addresses of their own; otherwise buttons would be links to pages that are not there. */
const noAddresses = {enabled: false, prefixes: []};

/** The root of all navigators. Screens inside another navigator are reached by their name alone. */
export function NavigationContainer({children, ...props}: ComponentProps<typeof Container>): ReactNode {
  useBackButton();
  return (
    <Container
      ref={navigationRef as never}
      navigationInChildEnabled
      direction={isRtl() ? 'rtl' : 'ltr'}
      linking={noAddresses}
      {...props}
    >
      {children}
      <SecondTaps />
    </Container>
  );
}

type Action = Parameters<typeof navigationRef.dispatch>[0];

function dispatch(action: Action): void {
  if (navigationRef.isReady()) navigationRef.dispatch(action);
  else console.warn('Navigation was asked for before the first screen stood');
}

/** Goes back to the screen with that key, else to one of that name if there is one, and opens it otherwise. */
export function navigate(to: string | {name: string; key?: string; params?: object}, params?: object): void {
  const {name, key, params: own} = typeof to === 'string' ? {name: to} : to;
  const way = key && navigationRef.isReady() && wayTo(key, navigationRef.getRootState());
  for (const step of way || [CommonActions.navigate(name, own ?? params, {pop: true})]) dispatch(step);
}

export function push(name: string, params?: object): void {
  dispatch(StackActions.push(name, params));
}

export function replace(name: string, params?: object): void {
  dispatch(StackActions.replace(name, params));
}

export function pop(count = 1): void {
  dispatch(StackActions.pop(count));
}

/** Resolves when the way back has ended. */
export async function popToTop(): Promise<void> {
  dispatch(StackActions.popToTop());
  await whenLeftScreensAreGone(navigationRef.isReady() ? navigationRef.getRootState() : undefined);
}

/** Nothing where a block is drawn outside of a navigator. */
export function useNavigation<Navigation = NavigationProp<ParamListBase>>(): Navigation | undefined {
  const root = useContext(NavigationContainerRefContext);
  return (useContext(NavigationContext) ?? root) as Navigation | undefined;
}

export function useRoute<Route = RouteProp<ParamListBase>>(): Route | undefined {
  return useContext(NavigationRouteContext) as Route | undefined;
}

/** Runs each time the screen comes into focus, the first time included; what it returns runs when focus goes. */
export function useScreenFocus(effect: EffectCallback): void {
  const navigation = useContext(NavigationContext);
  const latest = useRef(effect);
  latest.current = effect;

  useEffect(() => {
    let focused = false;
    let end: ReturnType<typeof effect>;
    const start = () => {
      if (focused) return;
      focused = true;
      end = latest.current();
    };
    const stop = () => {
      if (!focused) return;
      focused = false;
      end?.();
    };
    if (!navigation || navigation.isFocused()) start();
    const removals = [navigation?.addListener('focus', start), navigation?.addListener('blur', stop)];
    return () => {
      for (const remove of removals) remove?.();
      stop();
    };
  }, [navigation]);
}

/** A block outside of a navigator counts as seen. */
export function useIsFocused(): boolean {
  const navigation = useContext(NavigationContext);
  const [focused, setFocused] = useState(() => navigation?.isFocused() ?? true);
  useScreenFocus(() => {
    setFocused(true);
    return () => setFocused(false);
  });
  return focused;
}

/** The value, but on a covered screen the one that it had in front: what nobody sees neither draws nor asks anew. */
export function useWhileFocused<Value>(value: Value): Value {
  const isFocused = useIsFocused();
  const seen = useRef(value);
  if (isFocused) seen.current = value;
  return seen.current;
}

/** Runs when the screen comes back to the front, from below another one or with the whole app. */
export function useReturn(onReturn?: () => void): void {
  const navigation = useContext(NavigationContext);
  const latest = useRef(onReturn);
  latest.current = onReturn;
  const isAwaited = Boolean(onReturn);

  useEffect(() => {
    if (!isAwaited) return;
    const run = () => latest.current?.();
    const isInFront = () => navigation?.isFocused() ?? true;
    const removals = [navigation?.addListener('focus', run), onAppState((state) => state === 'active' && isInFront() && run())];
    return () => {
      for (const remove of removals) remove?.();
    };
  }, [isAwaited, navigation]);
}

/** While active, nobody leaves the screen before `ask` has called `leave`. */
export function useLeaveGuard(active: boolean, ask: (leave: () => void) => void): void {
  const navigation = useContext(NavigationContext);
  const latest = useRef(ask);
  latest.current = ask;

  useEffect(() => {
    if (!active || !navigation) return;
    return navigation.addListener('beforeRemove', (event) => {
      event.preventDefault();
      latest.current(() => navigation.dispatch(event.data.action));
    });
  }, [active, navigation]);
}
