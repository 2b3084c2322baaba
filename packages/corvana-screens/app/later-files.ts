import {haveLaterViews} from '../blocks/later-views';

/** Phones have all of the app at hand. */
export function fetchLaterFiles(): void {
  haveLaterViews().catch((error) => console.error('Some views are missing', error));
}
