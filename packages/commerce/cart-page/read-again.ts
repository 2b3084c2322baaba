import {appStorageApi} from '#/corvana-core/state/app-storage';

/** An open cart page reads the cart again whenever this number changes. */
export const readCartAgain = (): void => appStorageApi().setState({refetchCart: Date.now()});
