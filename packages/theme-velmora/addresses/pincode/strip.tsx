/*
 * Shows the place deliveries are reckoned for and runs the sheet in which it is changed. A press
 * opens the address list of the flow in force, and from there the shopper may go on to the pincode
 * form. `useDeliveryPincode` holds the typed text and its check, and closes the sheet through
 * `onAccepted`. Both flows share one sheet, whose content follows `shown` and whose visibility
 * follows `isOpen`.
 */
import {useState} from 'react';
import {useAddress} from '#/commerce/addresses/book/use-address';
import {useUser} from '#/corvana-core/state/user';
import type {BlockViewProps} from '#/corvana-core/types';
import {Icon} from '#/platform/icons';
import {useNavigation, useScreenFocus} from '#/platform/navigation';
import {StyleSheet, Text, Touchable} from '#/platform/views';
import {ThemeSheet} from '../../design/theme-sheet';
import {color, spacing} from '../../design/tokens';
import {isMapFlow} from '../flow';
import {ink, look} from '../parts/look';
import {FormFlowSheet} from './form-flow-sheet';
import {AddresViewModal} from './map-flow-sheet';
import {SetPinCodeModal} from './pin-entry';
import {useDeliveryPincode} from './use-delivery-pincode';

/** What the sheet holds. It stays there while the sheet is on its way out. */
type Shown = 'form-addresses' | 'form-pin' | 'map-addresses' | 'map-pin';

/** The strip carries the header's shadow. */
function useFlatHeader() {
  const navigation = useNavigation();
  useScreenFocus(() => {
    // The header is set on the navigator two levels up. The optional calls let the strip work
    // where there is no such parent.
    const above = navigation?.getParent?.()?.getParent();
    above?.setOptions({headerShadowVisible: false});
    // Setting the option to undefined on blur gives the shadow back to the navigator's default.
    return () => above?.setOptions({headerShadowVisible: undefined});
  });
}

/** Tells for which place delivery dates are reckoned, and lets the shopper choose another. */
export function Pincode({onAction}: BlockViewProps) {
  const {isLoggedin} = useUser();
  const book = useAddress({onAction});
  const [shown, setShown] = useState<Shown>();
  const [isOpen, setOpen] = useState(false);
  const hide = () => setOpen(false);
  // Undefined while there is no list or no match; the hook then sees no default address and may
  // guess.
  const defaultAddress = book.addressList?.find(({node}) => node.id === book.defaultAddressID)?.node;
  const {pincode, city, entry, forgetTyped} = useDeliveryPincode({defaultAddress, onAccepted: hide});
  useFlatHeader();

  // Also used while the sheet is open, where it merely swaps the content.
  function show(next: Shown) {
    setShown(next);
    setOpen(true);
  }
  function closeSheet() {
    hide();
    forgetTyped();
  }
  const isFormFlow = shown === 'form-addresses' || shown === 'form-pin';
  // Closing in the form flow forgets the typed text and its error. In the map flow both are kept,
  // so they are there when the form is opened again.
  const close = isFormFlow ? closeSheet : hide;

  // The label needs both city and pincode: with 560001 stored but its city not yet answered, the
  // prompt is still shown.
  return (
    <>
      <Touchable
        testID="pincode-strip"
        accessibilityRole="button"
        activeOpacity={0.8}
        onPress={() => show(isMapFlow() ? 'map-addresses' : 'form-addresses')}
        style={[look.row, styles.strip]}
      >
        <Icon name="map-pin" size={15} color={ink.link} />
        {city && pincode ? (
          <Text numberOfLines={1} style={[look.strong, styles.label]}>{`${city}, ${pincode}`}</Text>
        ) : (
          <Text numberOfLines={1} style={[look.text, styles.label]}>
            Enter pincode to check <Text style={[look.strong, styles.label]}>delivery date</Text>
          </Text>
        )}
        <Icon name="chevron-down" size={15} color={ink.quiet} />
      </Touchable>
      <ThemeSheet visible={isOpen} onClose={close} closeButton={shown === 'form-addresses' ? 'end' : 'none'}>
        {shown === 'form-pin' || shown === 'map-pin' ? <SetPinCodeModal {...entry} closeSheet={close} /> : null}
        {shown === 'form-addresses' ? (
          <FormFlowSheet
            book={book}
            isUserLoggedIn={isLoggedin}
            openPinEntry={() => show('form-pin')}
            closeSheet={closeSheet}
            onAction={onAction}
          />
        ) : null}
        {shown === 'map-addresses' ? (
          <AddresViewModal
            isUserLoggedIn={isLoggedin}
            hasAddresses={Boolean(book.addressList)}
            closeModal={hide}
            openPinModal={() => show('map-pin')}
          />
        ) : null}
      </ThemeSheet>
    </>
  );
}

/**
 * `flexShrink` lets a long city name be cut off on its one line, so the icon after it keeps its
 * room.
 */
const styles = StyleSheet.create({
  strip: {
    gap: spacing.mini,
    minHeight: 36,
    paddingHorizontal: spacing.md,
    borderBottomWidth: 1,
    borderBottomColor: color.gray150,
    backgroundColor: '#FFF8F1',
  },
  label: {flexShrink: 1, fontSize: 13},
});
