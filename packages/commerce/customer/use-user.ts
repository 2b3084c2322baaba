/** Who is signed in. Tiles and bars ask this on the first screen: nothing here may load the forms. */
import {dataSourceHandler} from '#/corvana-core/data-sources/run';
import {getExtensionAsBoolean} from '#/corvana-core/plugins/settings';
import {useAppStorage} from '#/corvana-core/state/app-storage';
import {useUser as useStoredUser} from '#/corvana-core/state/user';
import type {AppUser, OnAction} from '#/corvana-core/types';
import {useLoading} from '#/corvana-ui/buttons/use-loading';
import type {RecoveryResult} from '../sign-in/password-recovery';
import type {RegisterFormData} from '../sign-in/registration-rules';
import {showsTermsBox} from '../sign-in/settings';

const doNothing = () => {};

export function useUser({onAction}: {onAction?: OnAction} = {}) {
  const [loginLoadingStatus, whileSigningIn] = useLoading();
  const [registerLoadingStatus, whileRegistering] = useLoading();
  const [resetPasswordLoadingStatus, whileResetting] = useLoading();
  const sender = (action: string) => async () => onAction?.({action});
  return {
    ...useStoredUser(),
    login: (username: string, password: string) =>
      whileSigningIn(() => onAction?.({action: 'LOGIN_USER', params: {username, password}})),
    register: (customFormData: RegisterFormData) => whileRegistering(() => onAction?.({action: 'REGISTER_USER', customFormData})),
    resetPassword: (email: string) =>
      whileResetting(() => onAction?.({action: 'FORGOT_PASSWORD', params: {email}})) as Promise<RecoveryResult>,
    loginViaGoogle: sender('LOGIN_USER_VIA_GOOGLE'),
    loginViaFacebook: sender('LOGIN_USER_VIA_FACEBOOK'),
    openLoginPage: sender('OPEN_LOGIN_PAGE'),
    openRegisterPage: sender('OPEN_REGISTER'),
    loginLoadingStatus,
    registerLoadingStatus,
    resetPasswordLoadingStatus,
    resetLoadingStatus: resetPasswordLoadingStatus,
    isShowTermsAndService: showsTermsBox(),
    isShowPromotionOption: getExtensionAsBoolean('shopify', 'show_accept_marketing_in_register'),
    // Outside themes take these three from the hook; the action "LOGOUT" and the profile hooks do the work.
    logout: doNothing,
    update: doNothing,
    updatePassword: doNothing,
  };
}

export function useShopifyUser(): AppUser | null {
  return useAppStorage((state) => state.user);
}

/** The store's public token, which outside review and search services are given. */
export function useShopifyAccessToken(): {shopifyAccessToken: string | undefined} {
  return {shopifyAccessToken: dataSourceHandler({sourceId: 'shopify', appId: ''})?.config?.accessToken as string | undefined};
}
