/** The one door through which everything that the app is asked to do goes. */
import {analytics} from '#/corvana-core/analytics/analytics';
import {redactAction} from '#/corvana-core/analytics/redact-action';
import {CoreEvents, emitEvent} from '#/corvana-core/hooks/events';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {REGISTRY_HOOKS} from '#/corvana-core/registry/registry';
import type {Action, ActionContext, ActionHandler, HandleAction} from '#/corvana-core/types';
import {builtInActions, deepLinkAction} from './built-in';
import {asAskedBy, isAllowed} from './foreign';
import {navigationRef} from './navigation';

/** Sent before there was a navigator, oldest first. */
export const pendingActions: Action[] = [];

/** Worked out at each call, so that an action registered at any time counts from the next one on. */
function handlerOf(name: string | undefined): ActionHandler | undefined {
  const table = applyFilters(REGISTRY_HOOKS.ACTION, {...builtInActions});
  // Names come from web pages and push messages too: "constructor" is no action, and neither is a list with a name in it.
  return typeof name === 'string' && Object.hasOwn(table, name) ? table[name] : undefined;
}

/** Answers what the action's handler answers; a handler that fails makes the call fail. */
export const handleAction: HandleAction = async (action, context = {}) => {
  if (!action) return;
  const name = action.action || action.type;
  if (!navigationRef.current) {
    console.log('action handler called before navigationRef is available', name);
    pendingActions.push(action);
    return;
  }
  if (!isAllowed(action)) {
    console.warn(`A page of another site asked for "${name}", which only the shop's own may do.`);
    return;
  }
  const handler = handlerOf(name);
  const shown = redactAction(action);
  if (!handler) console.log('--handler missing--', shown);
  emitEvent(CoreEvents.ACTION_HANDLER, shown);
  analytics.trackSystemEvents('actionHandler', shown);
  const dispatch = asAskedBy(action, context.handleAction ?? handleAction);
  return handler?.(action, {...context, handleAction: dispatch} as ActionContext);
};

/** Runs what was sent before the navigator stood, one after the other; one that fails does not stop the next. */
export async function replayPendingActions(): Promise<void> {
  for (const action of pendingActions.splice(0)) {
    try {
      await handleAction(action);
    } catch (error) {
      console.error(`The waiting action "${action.action || action.type}" failed:`, error);
    }
  }
}

export async function openDeepLinkURL(action: Action): Promise<void> {
  await handleAction(deepLinkAction(action));
}
