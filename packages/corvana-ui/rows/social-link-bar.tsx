import {StyleSheet, View} from '#/platform/views';
import {useSurface} from '../atoms/surface';
import {LayoutIcon} from '../controls/layout-icon';

/** The signs of the social networks. They open nothing. */
export function SocialLinkBar() {
  const {ground} = useSurface();
  return (
    <View style={[styles.row, {backgroundColor: ground}]}>
      {['instagram', 'facebook'].map((iconName) => (
        <LayoutIcon key={iconName} clientId={iconName} attributes={{iconName}} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({row: {flexDirection: 'row', justifyContent: 'space-evenly', paddingVertical: 8}});
