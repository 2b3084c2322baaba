/*
 * Puts Firebase's sign-in behind the identity port. Every call works on the one `auth` instance,
 * and users pass through `asIdentityUser` on their way out, whether they come from a sign-in with
 * a credential, a question or a change.
 */
import {
  FacebookAuthProvider,
  GoogleAuthProvider,
  getAdditionalUserInfo,
  getAuth,
  getIdToken,
  onAuthStateChanged,
  signInWithCredential,
  signInWithPhoneNumber,
  signOut,
  type User,
} from '@react-native-firebase/auth';
import {connectIdentity, type IdentityUser} from '#/platform/identity';

/** A plain record, without the SDK's methods and tokens. */
const asIdentityUser = ({uid, displayName, email, photoURL, phoneNumber}: User): IdentityUser => ({
  uid,
  displayName,
  email,
  photoURL,
  phoneNumber,
});

export function connect(): void {
  const auth = getAuth();
  connectIdentity({
    signInWithPhone: (number) => signInWithPhoneNumber(auth, number),
    async signInWithCredential({provider, token}) {
      // Whatever is not Google is taken for Facebook, so a further provider needs a branch of its
      // own.
      const credential = provider === 'google' ? GoogleAuthProvider.credential(token) : FacebookAuthProvider.credential(token);
      const signedIn = await signInWithCredential(auth, credential);
      return {user: asIdentityUser(signedIn.user), profile: getAdditionalUserInfo(signedIn)?.profile ?? {}};
    },
    currentUser: () => auth.currentUser && asIdentityUser(auth.currentUser),
    async idToken(fresh) {
      // Being async, this rejects rather than throws at the caller.
      if (!auth.currentUser) throw new Error('Nobody is signed in');
      return getIdToken(auth.currentUser, fresh);
    },
    // The SDK refuses to sign nobody out, and customers with a password were never signed in to it.
    async signOut() {
      if (auth.currentUser) await signOut(auth);
    },
    // With nobody signed in the listener gets the null itself, as there is no user to copy.
    onChange: (listener) => onAuthStateChanged(auth, (user) => listener(user && asIdentityUser(user))),
  });
}
