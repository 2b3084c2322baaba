/*
 * Passes the module as a loader, so its import waits until startInTwoSteps calls it.
 */
import {startInTwoSteps} from '#/platform/app/two-steps.web';

startInTwoSteps(() => import('./without-splash-time'));
