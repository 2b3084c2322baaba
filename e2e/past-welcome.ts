import {deviceTexts} from './tour/visit';

/** A script for `openApp`: the device has seen the welcome of Velmora's shop. */
export const pastWelcome = `if (window === top && !localStorage.length) Object.assign(localStorage, ${JSON.stringify(deviceTexts({}))})`;
