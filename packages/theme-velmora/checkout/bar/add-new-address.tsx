import {openAddressPage} from '../../addresses/map-flow/open';
import {resetAddressPageStore, useFromHomeStore} from '../../addresses/map-flow/stores';
import {font} from '../../design/tokens';
import {WideButton} from './wide-button';

function askForAddress(): void {
  useFromHomeStore.setState({fromHome: false});
  resetAddressPageStore();
  openAddressPage(undefined, {title: 'Add new address', pageData: {replacePage: true, isCartPage: true}}).catch((error) =>
    console.error('The page for an address did not open:', error),
  );
}

/** A way to pay is chosen only once there is an address. */
export const ComponentAddNewAddress = () => (
  <WideButton title="Choose address at next step" onPress={askForAddress} titleStyle={{fontFamily: font.family.gotham_book}} />
);
