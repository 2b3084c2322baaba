import {isLooselyTrue} from '#/corvana-core/settings/readings';
import type {BlockViewProps} from '#/corvana-core/types';
import {later} from '../../later-views';
import {getSettings} from '../../settings/settings';
import {GiftsWaiting} from './gifts-waiting';

const OlderGifts = later('OlderGifts', GiftsWaiting)();

/** The cart's gifts as the shop showed them before its newer section; one setting switches between the two. */
export function FreeGiftApp(props: BlockViewProps) {
  return isLooselyTrue(getSettings().showNewIPAWidget) ? null : <OlderGifts {...props} />;
}
