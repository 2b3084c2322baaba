import type {Action} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {NavigationAction} from './navigation-action';

type Builders = typeof NavigationAction;
type NavigationActions = {[Name in keyof Builders]: (...given: Parameters<Builders[Name]>) => Promise<unknown>};

const builders = Object.entries(NavigationAction) as [string, (given?: unknown) => Action | undefined][];
export const navigationSteps = Object.fromEntries(
  builders.map(([name, build]) => [name, (given?: unknown) => handleAction(build(given ?? undefined))]),
) as NavigationActions;

/** Every builder as a function that builds and dispatches. The record never changes, so it may stand among dependencies. */
export function useNavigationActions(): NavigationActions {
  return navigationSteps;
}
