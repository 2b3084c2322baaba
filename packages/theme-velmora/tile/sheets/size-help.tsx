import {Image} from '#/platform/images';
import {Text, View} from '#/platform/views';
import tape from './measuring-tape.svg';
import {styles} from './sheet-styles';

/** Counted from the opening of the sheet; the fade begins anew with each of its views. */
export const SIZE_HELP = {showsAfter: 1500, fadeIn: 4000, fadeOut: 1000};

/** A bubble that points at the link to the size chart. */
export function SizeHelp({isShown}: {isShown: boolean}) {
  if (!isShown) return null;
  return (
    <View pointerEvents="none" style={styles.help}>
      <View style={styles.helpBox}>
        <Text style={styles.helpText}>Get size help</Text>
        <Image source={tape} fit="contain" style={styles.tape} />
      </View>
      <View style={styles.helpPointer} />
    </View>
  );
}
