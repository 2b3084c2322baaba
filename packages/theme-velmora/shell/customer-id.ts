import {shopifyIdHelper} from '#/commerce/shop/ids';
import {getUser} from '#/corvana-core/state/user';

/** As the shop's backend and its analytics services know a customer; empty for a guest. */
export const numericCustomerId = (customer = getUser()): string => shopifyIdHelper(customer?.id ?? '', true);
