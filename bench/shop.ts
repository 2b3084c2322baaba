import {startInTwoSteps} from '#/platform/app/two-steps.web';

/** The app as shoppers get it, with the whole time of its splash screen. */
startInTwoSteps(() => import('../start'));
