import type {Action, AnyRecord, OnAction} from '#/corvana-core/types';

/** A press runs the block's own action; without one it is up to whoever draws the view. */
export function actionOnPressHelper<Press>({
  attributes,
  onPress,
  onAction,
}: {
  attributes?: {corvanaAction?: Action | null};
  onPress?: Press;
  onAction?: OnAction;
}): Press | (() => Promise<unknown>) | undefined {
  const action = attributes?.corvanaAction;
  return action && onAction ? () => onAction(action) : onPress;
}

/** The action with what a press adds. An address can stand beside the params, where nobody looks for it once there are some. */
export function withParams(action: Action, added: AnyRecord): Action {
  const url = action.params?.url || action.url;
  return {...action, params: {...action.params, ...(url ? {url} : null), ...added}};
}
