/*
 * Draws the foot of the map page: the place under the pin, a way to change it, a confirm button
 * and, where allowed, a button for the device's position. What it shows and does comes in through
 * props, except the location permission, which it reads from the shared store. While a lookup
 * runs, grey bars stand in for the address.
 */
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {Icon} from '#/platform/icons';
import {Skeleton, StyleSheet, Text, View} from '#/platform/views';
import {MainButton} from '../../design/button';
import {color, spacing} from '../../design/tokens';
import {allowsLocation} from '../location/permission';
import {useAddressPageStore} from '../map-flow/stores';
import {LinkButton} from './buttons';
import {ink, look} from './look';

interface Props {
  addressTitle?: string;
  addressSubTitle?: string;
  /** The place is being looked up. */
  searchInAddress?: boolean;
  onChangePress?(): void;
  /** Hides "Use current location" too. */
  hideConfirmButton?: boolean;
  /**
   * May return a promise, which is handed on to the busy guard.
   */
  onPress?(): unknown;
  buttonTitle?: string;
  savingAddress?: boolean;
  hideCurrentLocationButton?: boolean;
  onPressUserCurrentLocation?(): void;
}

/**
 * Takes the footer's whole props and uses three of them. The live regions let screen readers
 * announce a new address when the pin has moved.
 */
function Place({addressTitle, addressSubTitle, searchInAddress}: Props) {
  if (searchInAddress) {
    return (
      <Skeleton style={styles.place}>
        <Skeleton style={styles.titleBar} />
        <Skeleton style={styles.subtitleBar} />
      </Skeleton>
    );
  }
  return (
    <View style={styles.place}>
      <Text aria-live="polite" numberOfLines={1} style={look.title}>
        {addressTitle}
      </Text>
      <Text aria-live="polite" numberOfLines={2} style={look.quiet}>
        {addressSubTitle}
      </Text>
    </View>
  );
}

/** The place under the pin, with the buttons that change and confirm it. */
export function ComponentAddressFooter(props: Props) {
  const {hideConfirmButton, buttonTitle = '', onPress} = props;
  // The button for the device's position needs this permission, a visible confirm button and no
  // hideCurrentLocationButton: one of them missing is enough to drop it.
  const isAllowed = useAddressPageStore((state) => allowsLocation(state.locationPermissionStatus));
  const [isConfirming, oneAtATime] = useBusy();
  // The handler runs through the guard, and a failure ends in the log here instead of as an
  // unhandled rejection. The button is disabled by this guard, while its busy look comes from the
  // caller's savingAddress.
  const confirm = () => oneAtATime(() => onPress?.()).catch((error) => console.error('The place was not confirmed:', error));
  return (
    <View pointerEvents="box-none" style={styles.footer}>
      {isAllowed && !hideConfirmButton && !props.hideCurrentLocationButton ? (
        <LinkButton
          title="Use current location"
          icon="crosshair"
          onPress={props.onPressUserCurrentLocation}
          style={styles.here}
        />
      ) : null}
      <View style={styles.panel}>
        <View style={[look.row, styles.placeRow]}>
          <Icon name="map-pin" size={22} color={color.text_green} />
          <Place {...props} />
          <LinkButton title="Change" onPress={props.onChangePress} style={styles.change} />
        </View>
        {hideConfirmButton ? null : (
          <MainButton title={buttonTitle} isBusy={props.savingAddress} disabled={isConfirming} onPress={confirm} />
        )}
      </View>
    </View>
  );
}

/**
 * The place keeps a height of 62 so that the panel does not jump between bars and text: two
 * subtitle lines of 19 take 38, which leaves 24 for the title and the gap.
 */
const styles = StyleSheet.create({
  footer: {gap: 20},
  here: {
    alignSelf: 'center',
    paddingVertical: 10,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: ink.accent,
    borderRadius: 10,
    backgroundColor: color.white,
    boxShadow: '0 2px 6px #00000026',
  },
  panel: {gap: spacing.md, padding: spacing.md, borderTopLeftRadius: 16, borderTopRightRadius: 16, backgroundColor: color.white},
  placeRow: {alignItems: 'flex-start'},
  place: {flex: 1, gap: spacing.nano, minHeight: 62},
  titleBar: {width: '60%', height: 16, marginVertical: 3, borderRadius: 4},
  subtitleBar: {width: 200, height: 15, borderRadius: 4},
  change: {paddingVertical: spacing.mini, paddingHorizontal: 10, borderRadius: 8, backgroundColor: color.light_orange},
});
