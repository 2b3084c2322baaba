import {memo} from 'react';
import {StyleSheet, View} from '#/platform/views';

/** Phones draw dashes only around a whole box: this shows the upper edge of one. */
export const DashedLine = memo(({color = '#D5D8DB'}: {color?: string}) => (
  <View style={styles.line}>
    <View style={[styles.dashes, {borderColor: color}]} />
  </View>
));

const styles = StyleSheet.create({
  line: {height: 1, overflow: 'hidden'},
  dashes: {height: 3, borderWidth: 1, borderStyle: 'dashed'},
});
