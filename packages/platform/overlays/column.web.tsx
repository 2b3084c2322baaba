import type {ReactNode} from 'react';
import {StyleSheet, View, type ViewProps} from 'react-native';
import {COLUMN_WIDTH, isRtl} from '../device';

/** What only the browser's views know. */
const domProps = {dir: isRtl() ? 'rtl' : 'ltr', tabIndex: -1} as ViewProps;

/** The part of a wide window in which the app is drawn: a phone's width, in the middle. */
export function Column({children, ...props}: ViewProps): ReactNode {
  return (
    <View {...domProps} {...props} style={[styles.column, props.style]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  column: {
    flex: 1,
    width: '100%',
    maxWidth: COLUMN_WIDTH,
    alignSelf: 'center',
    overflow: 'hidden',
    outlineStyle: 'none' as 'solid',
  },
});
