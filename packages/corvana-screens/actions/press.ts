import type {Action, OnAction} from '#/corvana-core/types';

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
