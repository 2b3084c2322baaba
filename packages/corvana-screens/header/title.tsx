import {getExtensionConfigAsInt} from '#/corvana-core/plugins/settings';
import {usePluginStore} from '#/corvana-core/plugins/store';
import {appSettings} from '#/corvana-core/settings/build-config';
import type {OnAction} from '#/corvana-core/types';
import {osName} from '#/platform/device';
import {StyleSheet} from '#/platform/views';
import {AppTouchable} from '../primitives/app-touchable';
import {CorvanaRemoteImage} from '../primitives/remote-image';
import {ThemeText} from '../primitives/theme-text';
import {useUiTheme} from '../styles/theme';
import {useTexts} from '../texts/translations';
import {existingImage} from './header-icon';

/** The bar has a fixed height, and an iPhone leaves out a line that is higher. */
const MOST_IN_BAR = 2;

/** Read out as its page opens: nothing else tells those who listen that another one has come. */
export function TitleText({title}: {title: string}) {
  const followsDevice = usePluginStore(({plugins}) => Boolean(plugins['app-branding']?.settings?.isSystemThemeSwitchEnabled));
  const {colors} = useUiTheme();
  const {t} = useTexts();
  return (
    <ThemeText
      accessible={title ? undefined : false}
      accessibilityLabel={t(title)}
      accessibilityRole="header"
      aria-live="polite"
      numberOfLines={1}
      maxFontSizeMultiplier={MOST_IN_BAR}
      size="md"
      fontFamily="medium"
      charactersPerScreenWidth={16}
      color={followsDevice ? colors.text : appSettings.getOption('toolbar_text_color')}
    >
      {title}
    </ThemeText>
  );
}

interface LogoProps {
  name: string;
  pageId: string;
  handleAction: OnAction;
}

/** The shop's logo in place of a title. */
export function Logo({name, pageId, handleAction}: LogoProps) {
  const {t} = useTexts();
  const isOn = appSettings.getOptionAsBoolean;
  const leadsHome = isOn('go_back_to_home_when_click_on_logo') && pageId !== 'DrawerMenu';
  // Without the saved items' icon beside it there is room for a wider logo.
  const isWide = isOn('hide_wishlist_on_topbar') || isOn('hide_wishlist');
  const width = isWide ? 150 : getExtensionConfigAsInt('advanced-styles', 'custom_topbar_image_width', 100);
  const height = getExtensionConfigAsInt('advanced-styles', 'custom_topbar_image_height', 50);
  return (
    <AppTouchable
      clientId="header-logo"
      accessibilityRole={leadsHome ? 'button' : 'image'}
      accessibilityLabel={leadsHome ? t('Home') : appSettings.getOption('appname')}
      focusable={leadsHome}
      disableTouch={!leadsHome}
      onPress={leadsHome ? () => handleAction({action: 'GO_TO_HOME'}) : undefined}
      style={[
        styles.logo,
        {alignItems: isOn('centered_toolbar_logo') ? 'center' : 'flex-start', maxHeight: osName() === 'android' ? 50 : 40},
      ]}
    >
      <CorvanaRemoteImage name={existingImage(name)} resizeMode="contain" style={{width, height}} />
    </AppTouchable>
  );
}

const styles = StyleSheet.create({logo: {overflow: 'hidden', justifyContent: 'center'}});
