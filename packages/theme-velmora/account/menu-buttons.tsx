/*
 * Shows a row of round menu buttons and turns each press into an action for the page, or, for the
 * rating, into a store link. The list is rebuilt on each render, so the log-out entry comes and
 * goes with the login state. Guests get the other four.
 */
import {onShopSite} from '#/commerce/web-view/shop-origins';
import {getOption} from '#/corvana-core/settings/build-config';
import {useUser} from '#/corvana-core/state/user';
import type {BlockViewProps} from '#/corvana-core/types';
import {osName} from '#/platform/device';
import {engagement} from '#/platform/engagement';
import {Icon} from '#/platform/icons';
import {openUrl} from '#/platform/links';
import {StyleSheet, Touchable, View} from '#/platform/views';
import {color, spacing} from '../design/tokens';
import {returnPolicy} from '../shell/ways';
import {ICON_COLOR, MenuButton} from './entries';

/**
 * Any system but Android gets the App Store address. A failed opening is only logged, so the
 * customer sees no message.
 */
function rateApp() {
  const listing =
    osName() === 'android'
      ? `market://details?id=${getOption('package_name')}`
      : `https://apps.apple.com/app/id${getOption('app_store_id')}`;
  openUrl(listing, {byPress: true}).catch((error) => console.warn("The app's page in the store could not be opened:", error));
}

export function MyAccountMenuButtons({onAction}: BlockViewProps) {
  const {isLoggedin} = useUser();
  // Gives back a press handler, so the address is built at the press: 'privacy-policy' becomes
  // /policies/privacy-policy?isMobileApp=true on the shop's site.
  const policy = (title: string, handle: string) => () =>
    onAction({action: 'OPEN_WEBVIEW', params: {title, url: onShopSite(`/policies/${handle}?isMobileApp=true`)}});

  function logOut() {
    engagement.signOut();
    return onAction({action: 'LOGOUT'});
  }

  // Titles double as React keys and must stay distinct. A `disc` colour also turns the icon
  // orange; without one the icon keeps ICON_COLOR.
  const buttons = [
    {title: 'Return &\nExchange', icon: 'repeat', press: () => onAction(returnPolicy())},
    {title: 'Terms &\nConditions', icon: 'file-text', press: policy('Terms & Conditions', 'terms-of-service')},
    {title: 'Privacy', icon: 'shield', press: policy('Privacy Policy', 'privacy-policy')},
    {title: 'Rate App', icon: 'star', press: rateApp},
    ...(isLoggedin ? [{title: 'Log Out', icon: 'log-out', press: logOut, disc: '#FDE5D0'}] : []),
  ];

  return (
    <View style={styles.row}>
      {buttons.map(({title, icon, press, disc}) => (
        <Touchable key={title} accessibilityRole="button" activeOpacity={0.6} onPress={press}>
          <MenuButton
            title={title}
            backgroundColor={disc}
            img={<Icon name={icon} size={16} color={disc ? color.orange_text : ICON_COLOR} />}
          />
        </Touchable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', justifyContent: 'space-evenly', paddingVertical: spacing.md, backgroundColor: color.white},
});
