/*
 * Keeps the form screen, and the form library it stands on, behind an import that runs later.
 */
import type {BlockViewProps} from '#/corvana-core/types';
import {Missing} from '#/corvana-screens/blocks/later-views';
import {laterView} from '#/platform/later';
import {Waiting} from '../parts/waiting';

export const ScreenAddAddress = laterView<BlockViewProps>(() => import('./add-address.later'), {
  standIn: Waiting,
  missing: Missing,
});
