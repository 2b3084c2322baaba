import {useEffect, useRef} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {type IdentityUser, identity} from '#/platform/identity';
import type {Remove} from '#/platform/types';
import {forgetVerification} from './verification';

const logFailure = (error: Error) => console.warn('The automatic verification failed:', error?.message);

/** Goes on with the sign-in when the phone has verified the number by itself. */
export function FirebaseOTPAuthListner({onAction}: BlockViewProps): null {
  const latest = useRef(onAction);
  latest.current = onAction;

  useEffect(() => {
    let isShown = true;
    let remove: Remove | undefined;

    async function goOn(user: IdentityUser | null) {
      const firebase_token = user?.phoneNumber && (await identity.idToken());
      if (firebase_token && isShown)
        await latest.current({action: 'AUTO_CUSTOM_VERIFY_OTP', params: {firebase_token, phone: user.phoneNumber}});
    }

    // Whoever is left from an earlier attempt would be signed in without a code.
    identity.signOut().then(() => {
      console.log('User signed out!');
      if (!isShown) return;
      forgetVerification();
      remove = identity.onChange((user) => void goOn(user).catch(logFailure));
    }, logFailure);
    return () => {
      isShown = false;
      remove?.();
    };
  }, []);
  return null;
}
