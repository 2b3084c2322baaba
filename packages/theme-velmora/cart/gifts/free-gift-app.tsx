import type {ComponentProps} from 'react';
import {isLooselyTrue, isSet} from '#/corvana-core/settings/readings';
import type {BlockViewProps} from '#/corvana-core/types';
import {Missing} from '#/corvana-screens/blocks/later-views';
import {later} from '../../later-views';
import {getSettings} from '../../settings/settings';
import {GiftsWaiting} from './gifts-waiting';

const GiftsMissing = (props: ComponentProps<typeof Missing>) =>
  isSet(getSettings().disable_free_gift) ? null : <Missing {...props} />;
const OlderGifts = later('OlderGifts', GiftsWaiting, GiftsMissing)();

/** The cart's gifts as the shop showed them before its newer section; one setting switches between the two. */
export function FreeGiftApp(props: BlockViewProps) {
  return isLooselyTrue(getSettings().showNewIPAWidget) ? null : <OlderGifts {...props} />;
}
