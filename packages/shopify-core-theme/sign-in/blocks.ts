/*
 * Ties the sign-in block names to their views, the forms being loaded through import().
 */
import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {laterForm} from '../forms/later-form';
import {later} from '../later-views';

/**
 * Made once, outside the functions below, so that a block gets the same component each time. A new
 * one on each call would make React mount the form again and lose what was typed.
 */
const Login = laterForm(() => import('./login.later'));
const Register = laterForm(() => import('./register.later'));
const ResetPassword = laterForm(() => import('./reset-password.later'));

export function registerSignInBlocks(): void {
  registerBlockTypes([
    blockType('shopify/login-block', () => Login),
    blockType('shopify/register-block', () => Register),
    blockType('shopify/reset-password-block', () => ResetPassword),
    blockType('corvana/otp-resend-button', later('ResendOTP')),
    blockType('corvana/otp-login', later('MobileInput')),
    blockType('corvana/email-otp-login', later('EmailOTP')),
  ]);
}
