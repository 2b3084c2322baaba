import {isRtl} from '#/platform/device';

/** The drawer stands at the side where lines begin: from there this is the way into the screen. */
export const INWARDS = isRtl() ? -1 : 1;
