import {Modal} from '#/platform/overlays';
import {Spinner, StyleSheet, View} from '#/platform/views';
import {color} from '../../design/tokens';

const stay = () => {};

/** Covers the whole screen; the back button does not close it. */
export function Loader({show}: {show: boolean}) {
  return (
    <Modal visible={show} onClose={stay} name="Loading" place="full" backdrop={0.4} inMs={0} outMs={0}>
      <View style={styles.middle}>
        <Spinner size="large" color={color.black} />
      </View>
    </Modal>
  );
}

/** Covers the view that holds it. */
export function ComponentLoader() {
  return (
    <View style={[StyleSheet.absoluteFill, styles.middle, styles.veil]}>
      <Spinner size="large" color={color.black} />
    </View>
  );
}

const styles = StyleSheet.create({
  middle: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  veil: {zIndex: 1, opacity: 0.5, backgroundColor: color.white},
});
