import {appStorageApi} from '#/corvana-core/state/app-storage';
import {clearCookies} from '#/platform/cookies';
import {identity} from '#/platform/identity';

/** The app, its web pages and the sign-in providers forget the customer; the shop is told nothing, and the cart stays. */
export function logoutUserLocally(): void {
  appStorageApi().setState({user: null});
  void clearCookies();
  void identity.signOut();
}
