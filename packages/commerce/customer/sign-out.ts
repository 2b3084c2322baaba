import {appStorageApi} from '#/corvana-core/state/app-storage';

/** The app forgets the customer; the shop is told nothing, and the cart stays. */
export function logoutUserLocally(): void {
  appStorageApi().setState({user: null});
}
