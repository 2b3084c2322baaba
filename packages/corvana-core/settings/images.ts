import drawerHeaderImage from '#/files/drawer-header.png';
import logo from '#/files/logo.png';
import newVersionImage from '#/files/new-version.png';
import splashImage from '#/files/splash.png';

/** The pictures that ship with the app, as options and templates know them: `corvanaImages`. */
export const images = {drawerHeaderImage, splashImage, loginLogo: logo, newVersionImage, topBarImage: logo};
