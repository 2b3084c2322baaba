/** Moving between screens from anywhere, without a view at hand. Nothing moves before the navigator stands. */
import {CommonActions, navigationRef, pop as popScreens, StackActions} from '#/platform/navigation';

export {navigate, navigationRef, push, replace} from '#/platform/navigation';

/** Set by the navigator once its first screen stands. */
export const isReadyRef = {current: false};

export function pop(count = 1): void {
  if (!navigationRef.isReady() || !navigationRef.canGoBack()) return;
  // Going back one step also leaves a tab or closes the drawer, which popping a stack does not.
  if (count === 1) navigationRef.dispatch(CommonActions.goBack());
  else popScreens(count);
}

export function resetToHome(): void {
  if (navigationRef.isReady()) navigationRef.resetRoot({index: 0, routes: [{name: 'Home'}]});
}

/** From a page above the home screen back to it; from within the home screen to a fresh one. */
export function popToTop(): void {
  const state = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  if (!state) return;
  if (state.routes[state.index]?.state?.index === undefined) navigationRef.dispatch(StackActions.popToTop());
  else resetToHome();
}

/** Whether a navigator within the navigation state declares a screen of that name. */
export function hasScreenName(navigationState: unknown, name: string): boolean {
  // Routes carry whole actions, and what these hold may lead back to itself.
  const seen = new Set<object>();
  const search = (value: unknown): boolean => {
    if (typeof value !== 'object' || value === null || seen.has(value)) return false;
    seen.add(value);
    const {routeNames} = value as {routeNames?: unknown};
    return (Array.isArray(routeNames) && routeNames.includes(name)) || Object.values(value).some(search);
  };
  return search(navigationState);
}
