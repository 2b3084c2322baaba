import {usePageState} from '#/corvana-core/state/page-state';
import type {Action} from '#/corvana-core/types';

/** Blocks inside other blocks are not always handed it. */
export const useOpeningAction = (given: Action | undefined) => usePageState((state) => given ?? state.currentAction);
