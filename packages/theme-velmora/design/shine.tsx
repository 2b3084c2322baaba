import {laterView} from '#/platform/later';
import type {ShineProps} from './shine.later';

/** A stripe of light that sweeps across its parent every few seconds. The parent hides what overflows. */
export const Shine = laterView<ShineProps>(() => import('./shine.later'), {standIn: () => null});
