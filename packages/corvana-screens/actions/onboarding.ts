import type {Action, ActionContext} from '#/corvana-core/types';

/** The main stack reads the flags that this sets, and shows the home screen. */
export function ONBOARDING_SKIP(_action: Action, {coreDispatch}: ActionContext): void {
  coreDispatch?.({type: 'ONBOARDING_SKIP'});
}
