import {isLooselyTrue} from '#/corvana-core/settings/readings';
import {getSettings} from '../../settings/settings';

/** Chooses the second version of the order services and of the return pages. */
export const hasNewReturns = (): boolean => isLooselyTrue(getSettings().showNewReturnsUI);
