/*
 * Builds the look of the Facebook login row and draws it with the shared social row, under the
 * loading key that the sign-in action uses.
 */
import {pictures} from '#/commerce/pages/pictures';
import {getOption} from '#/corvana-core/settings/build-config';
import type {BlockViewProps} from '#/corvana-core/types';
import {loginRowLook} from '../sign-in-rules/login-rows';
import {SocialRow} from '../sign-in-rules/social-row';
import {FACEBOOK_LOADING} from './sign-in';

/**
 * The `||` makes an icon address configured as '' count as absent, so the built-in picture is
 * used.
 */
export const facebookRowLook = () =>
  loginRowLook('Continue with Facebook', getOption('facebookLoginIconUrl', '') || pictures.letterF(), '#1877F2', {
    action: 'LOGIN_USER_VIA_FACEBOOK',
  });

export function FacebookLoginLoading({onAction}: BlockViewProps) {
  return <SocialRow look={facebookRowLook()} loadingKey={FACEBOOK_LOADING} onAction={onAction} />;
}
