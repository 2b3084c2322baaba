/*
 * Reports what happens to a customer's account: login, registration, logout, and clicks on the
 * login and order screens. Account events go straight to send, clicks go through sendClick with a
 * screen and an action. Login also tells Firebase who the user is.
 */
import type {AnyRecord, AppUser} from '#/corvana-core/types';
import {firebase} from '#/platform/firebase';
import {joinParts} from '#/platform/values';
import {send, sendClick} from './log-event';

type OfUser = {user?: AppUser | null};

const traitsOf = ({id, displayName, email}: AppUser) => ({user_id: id, user_name: displayName, user_email: email});

export async function logUserLogin({user}: OfUser = {}): Promise<void> {
  if (!user) return;
  // The identity is set and awaited before the event, so user_logged_in is sent with the user
  // already known. A user without an id clears the stored one with null.
  await firebase.setUserId(user.id ?? null);
  await firebase.setUserProperty('customer', joinParts([user.displayName, user.email], ' '));
  await send('user_logged_in', traitsOf(user));
}

export async function logUserRegister({user}: OfUser = {}): Promise<void> {
  if (user) await send('sign_up', traitsOf(user));
}

export const logUserLogout = () => send('user_logged_out');

const onLogin = (name: string, action: string) => (params?: AnyRecord) => sendClick(name, 'Login Screen', action, params);

export const logSubmitOTP = onLogin('SubmitOTP', 'Submit OTP Clicks');
export const logFacebookLogin = onLogin('FacebookLogin', 'Facebook Login Clicks');
export const logGoogleLogin = onLogin('GoogleLogin', 'Google Login Clicks');
export const logAppleLogin = onLogin('AppleLogin', 'Apple Login Clicks');

/**
 * Fixes the name and the action, and leaves a function that needs only the order's id.
 */
const onOrder = (name: string, action: string) => (orderId: string) => sendClick(name, 'Order Screen', action, {orderId});

export const logTrackOrder = onOrder('TrackOrder', 'Track Order Clicks');
export const logReturnExchange = onOrder('ReturnOrder', 'ReturnExchange Clicks');
export const logCancelOrder = onOrder('CancelOrder', 'Cancel Order Clicks');
