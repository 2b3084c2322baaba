import {StyleSheet} from '#/platform/views';
import {openStorePage} from '../actions/outside';
import {AppTouchable} from '../primitives/app-touchable';
import {FullImage} from './app-image';

/** The shop no longer works with an app of this age. */
export function NewVersionAvailable() {
  return (
    <AppTouchable disableTouch accessibilityLabel="Update the app" onPress={openStorePage} style={styles.page}>
      <FullImage name="newversionavailable" />
    </AppTouchable>
  );
}

const styles = StyleSheet.create({page: {flex: 1, backgroundColor: '#fff'}});
