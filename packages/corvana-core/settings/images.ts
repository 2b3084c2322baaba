import drawerHeaderImage from './images/drawer-header.svg';
import loginLogo from './images/login-logo.svg';
import newVersionImage from './images/new-version.svg';
import splashImage from './images/splash.svg';
import topBarImage from './images/top-bar.svg';

/** The pictures that ship with the settings; options and templates know them as `corvanaImages`. */
export const images = {drawerHeaderImage, splashImage, loginLogo, newVersionImage, topBarImage};
