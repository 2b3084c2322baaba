import {laterView} from '../later';
import {View} from '../views';
import type {TabViewProps} from './types';

export type {TabViewProps};

const FILL = {flex: 1};

function ChosenTab({tabs, index, draw, bar, barBelow}: TabViewProps) {
  const key = tabs[index]?.key;
  return (
    <View style={[FILL, barBelow && {flexDirection: 'column-reverse'}]}>
      {typeof bar === 'string' ? null : bar}
      <View key={key} style={FILL}>
        {key === undefined ? null : draw(key)}
      </View>
    </View>
  );
}

/** Pages side by side under a bar of tabs. Where the pager cannot be fetched, the tabs work without swiping. */
export const TabView = laterView<TabViewProps>(() => import('./pager.later'), {fallback: ChosenTab, patienceMs: 2000});
