import {View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {createStore} from '../state';

export const statusBarColor = createStore<{color?: string}>({});

/** Android draws the app from edge to edge, and its status bar has no colour of its own: this view lies under it. */
export function StatusBarGround() {
  const backgroundColor = statusBarColor(({color}) => color);
  const {top: height} = useSafeAreaInsets();
  if (!backgroundColor) return null;
  return (
    <View
      testID="status-bar"
      pointerEvents="none"
      style={{position: 'absolute', top: 0, width: '100%', height, backgroundColor}}
    />
  );
}
