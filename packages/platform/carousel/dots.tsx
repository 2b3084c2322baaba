import {StyleSheet, View, type ViewStyle} from 'react-native';

export interface DotStyles {
  row?: ViewStyle;
  dot?: ViewStyle;
  active?: ViewStyle;
}

/** There is room for no more on a narrow phone. */
const MOST = 20;

/** Which page is seen. Of many pages only those around it have a dot. */
export function Dots({look, count, shown}: {look: true | DotStyles; count: number; shown: number}) {
  const {row, dot, active} = look === true ? ({} as DotStyles) : look;
  const first = Math.max(0, Math.min(shown - MOST / 2, count - MOST));
  const pages = Array.from({length: Math.min(count, MOST)}, (_, place) => first + place);
  return (
    <View pointerEvents="none" style={[styles.row, row]}>
      {pages.map((page) => (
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
