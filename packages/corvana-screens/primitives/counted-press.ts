import type {Action, OnAction} from '#/corvana-core/types';

export interface CountedPressAttributes {
  corvanaAction?: Action;
  /** Runs `conditionalClickAction` at the press of that number, and counts anew. */
  conditionalClick?: boolean;
  conditionalClickCount?: number;
  conditionalClickAction?: Action;
}

/** The press of a picture that hides a second action. The count lives in the function: each drawing begins it again. */
export function countedPress(attributes: CountedPressAttributes, onAction?: OnAction): () => void {
  const {corvanaAction, conditionalClick, conditionalClickCount, conditionalClickAction} = attributes;
  let presses = 0;
  return () => {
    presses += 1;
    const reached = conditionalClick && presses === conditionalClickCount;
    if (reached) presses = 0;
    const action = reached ? conditionalClickAction : corvanaAction;
    if (action) onAction?.(action);
  };
}
