import {reloadAddressBook, useAddressBook} from '#/commerce/addresses/book/address-book';
import {NotLoaded} from '../../orders/parts/page-body';

/** An address book that could not be read must not look empty. */
export const AddressesMissing = () => (useAddressBook().isMissing ? <NotLoaded onRetry={reloadAddressBook} /> : null);
