/*
 * Draws the customer's saved addresses under a button that opens the form for a new one. The
 * address hook supplies the list, the id of the default address and refetch, which the screen's
 * focus, the error view's retry and the cards all share. The cards also share one set of actions,
 * so a change made on one card is followed by a new read of the whole list.
 */
import {useAddressActions, useAddressList} from '#/commerce/addresses/book/use-address-list';
import type {BlockViewProps} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG} from '#/corvana-screens/actions/tell';
import {ErrorView} from '#/corvana-screens/core-blocks/errors/error-layout';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Button} from '#/corvana-ui/controls/button';
import {useScreenFocus} from '#/platform/navigation';
import {RowCover} from '#/platform/overlays/cover';
import {getPath} from '#/platform/values';
import {Skeleton, StyleSheet, View} from '#/platform/views';
import {SavedAddress} from './saved-address';

/**
 * One entry for each placeholder bar; the numbers serve only as React keys.
 */
const BARS = [1, 2, 3, 4];

/** The customer's addresses, read again on each return from the form. */
export function AddressList({currentAction, onAction}: BlockViewProps) {
  const {addressList, defaultAddressId, isFetching, refetch} = useAddressList();
  const actions = useAddressActions();
  // void drops the promise that refetch gives, so the callback returns nothing.
  useScreenFocus(() => void refetch());
  // isFetching is tested first, so the bars also replace a list that is already there while it is
  // read again. A missing list then gives the error view, whereas an empty array passes the test
  // and draws no cards.
  return (
    <View style={styles.page}>
      <Button
        title="Add New Address"
        isOutline
        color="#212121"
        onPress={() => onAction({action: 'OPEN_SHIPPING_ADDRESS_CREATE'})}
      />
      <ThemeText role="heading" fontFamily="medium" color="#64748B" style={styles.heading}>
        Saved Addresses
      </ThemeText>
      {isFetching ? (
        <Skeleton style={styles.bars}>
          {BARS.map((bar) => (
            <Skeleton key={bar} style={styles.bar} />
          ))}
        </Skeleton>
      ) : !addressList ? (
        <ErrorView errorText={SOMETHING_WENT_WRONG} onErrorRetry={refetch} />
      ) : (
        addressList.map((address, place) => (
          <View key={address.id}>
            <SavedAddress
              address={address}
              isForCart={getPath(currentAction, 'params.isForCart') === true}
              defaultAddress={address.id === defaultAddressId}
              actions={actions}
              refetch={refetch}
              onAction={onAction}
            />
            <RowCover place={place} />
          </View>
        ))
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: {padding: 16, gap: 12},
  heading: {marginTop: 8},
  bars: {gap: 12},
  bar: {height: 100, borderRadius: 6},
});
