/*
 * Hands over a loader, so './start' is imported only once that is called.
 */
import {startInTwoSteps} from '#/platform/app/two-steps.web';

startInTwoSteps(() => import('./start'));
