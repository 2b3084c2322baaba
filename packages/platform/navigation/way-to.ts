import {CommonActions, type NavigationAction, type NavigationState, StackActions} from '@react-navigation/native';

/** What each navigator must do to show the screen with that key. Many screens share one name, so the name cannot tell. */
export function wayTo(key: string, state: NavigationState | undefined): NavigationAction[] | undefined {
  for (const [place, route] of state?.routes.entries() ?? []) {
    const further = route.key === key ? [] : wayTo(key, route.state as NavigationState | undefined);
    if (!state || !further) continue;
    if (place === state.index) return further;
    const step =
      state.type === 'stack' ? StackActions.pop(state.index - place) : CommonActions.navigate(route.name, route.params);
    return [{...step, target: state.key}, ...further];
  }
  return undefined;
}
