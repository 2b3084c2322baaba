import {isSet} from '#/corvana-core/settings/readings';
import {Spinner, View} from '#/platform/views';
import {getSettings} from '../../settings/settings';
import {ink} from '../look';

/** Keeps the place of the older gifts, in a shop that shows them, while their view or their answer is on its way. */
export const GiftsWaiting = () =>
  isSet(getSettings().disable_free_gift) ? null : (
    <View style={{justifyContent: 'center', height: 230}}>
      <Spinner size="large" color={ink.orange} />
    </View>
  );
