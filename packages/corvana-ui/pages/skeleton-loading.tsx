/*
 * Draws three square tiles of 110 in the theme's loading colour as a placeholder; it takes no
 * props, so attributes change nothing.
 */
import {useUiTheme} from '#/corvana-screens/styles/theme';
import {Skeleton, StyleSheet, View} from '#/platform/views';

export function SkeletonLoading() {
  const {colors} = useUiTheme();
  return (
    <Skeleton>
      {[1, 2, 3].map((tile) => (
        <View key={tile} style={[styles.tile, {backgroundColor: colors.loading}]} />
      ))}
    </Skeleton>
  );
}

const styles = StyleSheet.create({tile: {width: 110, height: 110, margin: 6, borderRadius: 16}});
