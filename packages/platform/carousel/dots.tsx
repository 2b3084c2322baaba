import {useState} from 'react';
import {StyleSheet, View, type ViewStyle} from 'react-native';
import {type SharedValue, useAnimatedReaction} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';

export interface DotStyles {
  row?: ViewStyle;
  dot?: ViewStyle;
  active?: ViewStyle;
}

/** Which page is seen. The row listens for itself, so that the pages are not drawn again. */
export function Dots({count, progress, row, dot, active}: DotStyles & {count: number; progress: SharedValue<number>}) {
  const [shown, setShown] = useState(() => Math.round(progress.value) % count);
  useAnimatedReaction(
    () => Math.round(progress.value) % count,
    (page, previous) => {
      if (page !== previous) scheduleOnRN(setShown, page);
    },
    [count],
  );
  return (
    <View pointerEvents="none" style={[styles.row, row]}>
      {Array.from({length: count}, (_, page) => (
        <View key={page} style={page === shown ? [styles.dot, dot, styles.active, active] : [styles.dot, dot]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', justifyContent: 'center', gap: 6, paddingVertical: 8},
  dot: {width: 6, height: 6, borderRadius: 3, backgroundColor: '#C9CDD3'},
  active: {backgroundColor: '#26292E'},
});
