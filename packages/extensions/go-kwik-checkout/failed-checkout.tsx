/*
 * Offers three ways on from a checkout that failed to open: another try, the store's own checkout
 * or the way back. It keeps no state; the retry is the parent's callback and the other two are
 * actions.
 */
import type {OnAction} from '#/corvana-core/types';
import {ErrorView} from '#/corvana-screens/core-blocks/errors/error-layout';
import {Button} from '#/corvana-ui/controls/button';
import {StyleSheet, View} from '#/platform/views';

/** Stands in the place of a provider's page that does not open: the store's own checkout takes the same cart. */
export function FailedCheckout({onRetry, onAction}: {onRetry(): void; onAction: OnAction}) {
  // The same action and params that the page script sends when the provider disables its checkout,
  // so both routes end in one handler.
  const openStoreCheckout = () => onAction({action: 'OPEN_SHOPIFY_NATIVE_CHECKOUT', params: {replacePage: true}});
  return (
    <View style={styles.screen}>
      <View>
        <ErrorView errorText="The checkout could not be opened" onErrorRetry={onRetry} />
      </View>
      <Button title="Use the store's checkout" color="#212121" onPress={openStoreCheckout} buttonStyle={styles.button} />
      <Button title="Go Back" color="#212121" onPress={() => onAction({action: 'GO_BACK'})} buttonStyle={styles.button} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12},
  button: {paddingVertical: 12, paddingHorizontal: 24},
});
