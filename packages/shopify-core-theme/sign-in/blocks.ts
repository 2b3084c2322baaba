import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {laterForm} from '../forms/later-form';
import {EmailOTP} from './one-time-code/email-otp';
import {MobileInput} from './one-time-code/mobile-input';
import {ResendOTP} from './one-time-code/resend-otp';

const Login = laterForm(() => import('./login.later'));
const Register = laterForm(() => import('./register.later'));
const ResetPassword = laterForm(() => import('./reset-password.later'));

export function registerSignInBlocks(): void {
  registerBlockTypes([
    blockType('shopify/login-block', () => Login),
    blockType('shopify/register-block', () => Register),
    blockType('shopify/reset-password-block', () => ResetPassword),
    blockType('corvana/otp-resend-button', () => ResendOTP),
    blockType('corvana/otp-login', () => MobileInput),
    blockType('corvana/email-otp-login', () => EmailOTP),
  ]);
}
