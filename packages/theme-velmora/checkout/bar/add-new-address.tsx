import {openAddressPage} from '../../addresses/map-flow/open';
import {resetAddressPageStore, useFromHomeStore} from '../../addresses/map-flow/stores';
import {useAddressDrawer} from '../../cart/address/address-upkeep';
import {font} from '../../design/tokens';
import {WideButton} from './wide-button';

function askForAddress(): void {
  useFromHomeStore.setState({fromHome: false});
  resetAddressPageStore();
  openAddressPage(undefined, {title: 'Add new address', pageData: {replacePage: true, isCartPage: true}}).catch((error) =>
    console.error('The page for an address did not open:', error),
  );
}

/** A way to pay is chosen only once there is an address: one of the saved ones, or a new one. */
export function ComponentAddNewAddress({hasSaved}: {hasSaved: boolean}) {
  const {ToogleAddressDrawer} = useAddressDrawer();
  return (
    <WideButton
      title="Choose address at next step"
      onPress={hasSaved ? ToogleAddressDrawer : askForAddress}
      titleStyle={{fontFamily: font.family.gotham_book}}
    />
  );
}
