/*
 * Shows a row on service products from which the shopper opens a booking page in a bottom sheet,
 * and then shows the chosen time. The web page posts messages; `onMessage` turns a fitting one
 * into a booking and hands it to `useSlot`. That hook keeps the text of the slot for itself and
 * writes the details to the page state that it shares with others.
 */
import {useMemo, useRef, useState} from 'react';
import {usePluginStore} from '#/corvana-core/plugins/store';
import {usePageStateApi} from '#/corvana-core/state/page-state';
import {asList} from '#/corvana-core/templates/values';
import type {BlockViewProps} from '#/corvana-core/types';
import {useTexts} from '#/corvana-screens/texts/translations';
import {AppTouchable} from '#/corvana-ui/atoms/app-touchable';
import {useSurface} from '#/corvana-ui/atoms/surface';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {UiKitButton} from '#/corvana-ui/buttons/ui-kit-button';
import {BottomSheet} from '#/corvana-ui/sheets/bottom-sheet';
import {useWindowSize} from '#/platform/device';
import {Icon} from '#/platform/icons';
import {StyleSheet, View} from '#/platform/views';
import {WebView} from '#/platform/web-view';
import {bookingIn, bookingPageAddress, formatDataForProduct, slotText} from './booking';

type Attributes = {productId?: string; variantId?: string; tags?: unknown};
type Details = Record<string, string>;

/** The chosen slot. Its details wait in the page's `productAttributes`, beside those of others, for the way to the cart. */
function useSlot() {
  const page = usePageStateApi();
  const [slot, setSlot] = useState('');
  // A ref, because the keys are needed only in `clear` and must not cause a render. They gather
  // over several bookings, so a second booking with other keys leaves nothing of the first behind
  // once the appointment is removed.
  const ownKeys = useRef(new Set<string>());
  // Read anew on each call, so that a write merges with what others have stored since the last
  // render.
  const details = () => (page.getState().productAttributes ?? {}) as Details;
  return {
    slot,
    book(text: string | undefined, booked: Details) {
      if (text) setSlot(text);
      for (const key of Object.keys(booked)) ownKeys.current.add(key);
      // The new booking comes last and wins over an older one with the same keys.
      page.setState({productAttributes: {...details(), ...booked}});
    },
    clear() {
      setSlot('');
      // With own keys `a` and `b` and details `a`, `b` and `c`, only `c` stays. This must run
      // before the keys are forgotten.
      const ofOthers = Object.entries(details()).filter(([key]) => !ownKeys.current.has(key));
      ownKeys.current.clear();
      page.setState({productAttributes: Object.fromEntries(ofOthers)});
    },
  };
}

function Appointment({productId, variantId}: Attributes) {
  const {t} = useTexts();
  const {ground, ink} = useSurface();
  const {height} = useWindowSize();
  const shopId = usePluginStore(({plugins}) => plugins['sesami-booking']?.settings?.shopId);
  // The same object is kept until an input changes. Opening the sheet renders the row again, and a
  // new source then could make the web view load its page afresh.
  const source = useMemo(() => ({uri: bookingPageAddress(shopId, productId, variantId)}), [shopId, productId, variantId]);
  const {slot, book, clear} = useSlot();
  const [isOpen, setOpen] = useState(false);

  function onMessage(message: {data: string; url: string}) {
    const booking = bookingIn(message);
    // Messages without a booking are passed over, and the sheet stays open for the shopper to go
    // on.
    if (!booking) return;
    setOpen(false);
    book(slotText(booking), formatDataForProduct(booking));
  }

  return (
    <View style={[styles.row, {backgroundColor: ground}]}>
      <ThemeText fontFamily="medium" color={ink()}>
        Appointment Time
      </ThemeText>
      {slot ? (
        <View style={styles.slot}>
          <ThemeText fontFamily="bold" color={ink()} style={styles.slotText}>
            {slot.replace(':', ' ')}
          </ThemeText>
          <AppTouchable accessibilityLabel={t('Remove appointment')} hitSlop={12} onPress={clear}>
            <Icon name="x" size={18} color={ink()} />
          </AppTouchable>
        </View>
      ) : (
        <UiKitButton small status="dark" onPress={() => setOpen(true)}>
          Pick a time
        </UiKitButton>
      )}
      <BottomSheet title="Appointment Time" visible={isOpen} setVisible={setOpen}>
        <View style={{height: height * 0.62}}>
          <WebView source={source} onMessage={onMessage} style={styles.page} />
        </View>
      </BottomSheet>
    </View>
  );
}

/** Lets the shopper pick the time of a service; other products show nothing here. */
export function TimeSlotBooking({attributes: {tags, productId, variantId}}: BlockViewProps<Attributes>) {
  // Tags come as one text or as a list, which is joined with commas first. The search is for a
  // part of the text, so a longer tag such as `sesami-service-60` counts too.
  const isService = (typeof tags === 'string' ? tags : asList(tags).join()).includes('sesami-service');
  // A component of its own, so that the hooks of `Appointment` run for services only.
  return isService ? <Appointment productId={productId} variantId={variantId} /> : null;
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12, minHeight: 60, padding: 12},
  slot: {flexDirection: 'row', alignItems: 'center', flexShrink: 1, gap: 8},
  slotText: {flexShrink: 1},
  page: {flex: 1},
});
