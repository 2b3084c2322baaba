import {StyleSheet, View, type ViewStyle} from 'react-native';

export interface DotStyles {
  row?: ViewStyle;
  dot?: ViewStyle;
  active?: ViewStyle;
}

/** Which page is seen. */
export function Dots({look, count, shown}: {look: true | DotStyles; count: number; shown: number}) {
  const {row, dot, active} = look === true ? ({} as DotStyles) : look;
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
