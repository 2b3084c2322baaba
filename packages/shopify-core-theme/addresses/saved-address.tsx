/*
 * Shows one saved address as a card with the buttons that act on it. Deleting and setting the
 * default go to the store through actions, after which the list is read again, so the card itself
 * never alters the address it was given. Editing and delivering go out through onAction instead.
 * Each button that waits has a busy state of its own.
 */
import type {CustomerAddressNode} from '#/commerce/addresses/book/mailing-address';
import {deliverTo} from '#/commerce/addresses/book/use-address';
import type {AddressActions} from '#/commerce/addresses/book/use-address-list';
import {fullName} from '#/corvana-core/state/user';
import type {OnAction} from '#/corvana-core/types';
import {pageInFront} from '#/corvana-screens/navigation/page-in-front';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {Button} from '#/corvana-ui/controls/button';
import {joinParts} from '#/platform/values';
import {StyleSheet, View} from '#/platform/views';

interface SavedAddressProps {
  address: CustomerAddressNode;
  defaultAddress: boolean;
  /** The cart has opened the list, to learn where the order goes. */
  isForCart: boolean;
  actions: AddressActions;
  refetch(): unknown;
  onAction: OnAction;
}

/**
 * Gives pairs of a key and a text and leaves out the empty ones, so a card has no blank lines. New
 * Delhi, Delhi, India and 110001 become "New Delhi, Delhi" and "India-110001". A province shows
 * only beside a city, and a postal code only beside a country.
 */
function linesOf({address1, address2, city, province, country, zip, phone}: CustomerAddressNode) {
  const town = city && joinParts([city, province]);
  const land = country && joinParts([country, zip], '-');
  return Object.entries({address1, address2, town, land, phone: phone && `Phone: ${phone}`}).filter(([, line]) => line);
}

const small = {size: 'sm', isOutline: true, color: '#212121'} as const;

/** What the store makes of the change shows in the list that is read afterwards. */
function ChangeButton({title, change, refetch}: {title: string; change(): Promise<void>; refetch(): unknown}) {
  const [isBusy, oneAtATime] = useBusy();
  // The list is read only after the change has gone through, since an earlier read could still
  // bring the old state. Returning refetch's result keeps the chain waiting for that read too. A
  // failed change skips the read and ends in the log instead of as an unhandled rejection.
  const press = () =>
    oneAtATime(() => change().then(() => refetch())).catch((error) =>
      console.error(`"${title}" did not reach the store:`, error),
    );
  return <Button {...small} title={title} isLoading={isBusy} onPress={press} />;
}

/** Stays on the list when the store does not take the address; the shopper has heard why by then. */
function DeliverButton({address, onAction}: Pick<SavedAddressProps, 'address' | 'onAction'>) {
  const [isBusy, oneAtATime] = useBusy();
  const deliver = () =>
    oneAtATime(async () => {
      // Has to be taken before the wait, while the list is still the page in front. If the shopper
      // has moved on by the time the cart answers, GO_BACK would close a page that has nothing to
      // do with this button.
      const isInFront = pageInFront();
      const isChosen = await onAction(deliverTo(address, {skipSettingBlockData: true}));
      if (isChosen && isInFront()) await onAction({action: 'GO_BACK'});
    });
  return <Button {...small} title="Deliver here" isLoading={isBusy} onPress={deliver} />;
}

/**
 * The default address has no button to make it the default, but it can be edited and deleted like
 * the others.
 */
export function SavedAddress({address, defaultAddress, isForCart, actions, refetch, onAction}: SavedAddressProps) {
  // The whole address travels as pageData.node, the place from which the form takes its starting
  // values.
  const edit = () => onAction({action: 'EDIT_SHIPPING_ADDRESS_CUSTOMER', params: {pageData: {node: address}}});
  return (
    <View style={styles.card}>
      {defaultAddress && (
        <View style={styles.tag}>
          <ThemeText size="sm" color="#FFFFFF">
            Default
          </ThemeText>
        </View>
      )}
      <ThemeText size="md" fontFamily="medium" style={styles.name}>
        {fullName(address)}
      </ThemeText>
      {linesOf(address).map(([key, line]) => (
        <ThemeText key={key} size="sm">
          {line}
        </ThemeText>
      ))}
      <View style={styles.buttons}>
        {isForCart && <DeliverButton address={address} onAction={onAction} />}
        {!defaultAddress && (
          <ChangeButton title="Set as default" change={() => actions.setDefaultAddress(address.id)} refetch={refetch} />
        )}
        <Button {...small} title="Edit" onPress={edit} />
        <ChangeButton title="Delete" change={() => actions.deleteAddress(address.id)} refetch={refetch} />
      </View>
    </View>
  );
}

/**
 * The tag lies over the card's top corner, so name keeps 56 free at its end, or a long name would
 * run beneath it. overflow: 'hidden' trims the tag to the card's rounded corner.
 */
const styles = StyleSheet.create({
  card: {padding: 12, gap: 3, borderWidth: 1, borderColor: '#E2E8F0', borderRadius: 6, overflow: 'hidden'},
  tag: {position: 'absolute', top: 0, end: 0, paddingHorizontal: 8, paddingVertical: 3, backgroundColor: '#64748B'},
  name: {marginEnd: 56, marginBottom: 2},
  buttons: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: 8, marginTop: 8},
});
