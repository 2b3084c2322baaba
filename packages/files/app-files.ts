import drawerHeader from './drawer-header.png';
import logo from './logo.png';
import newVersion from './new-version.png';
import splash from './splash.png';

/** The pictures that ship with the app, by the names under which pages and the shop's configuration know them. */
const images: Record<string, number> = {
  APP_TITLE_IMAGE: logo,
  DRAWER_HEADER: drawerHeader,
  LOGIN_LOGO: logo,
  SPLASH_IMAGE: splash,
  newversionavailable: newVersion,
};

export const appFiles = {
  fromBundle(name: string | undefined): number | undefined {
    return name !== undefined && Object.hasOwn(images, name) ? images[name] : undefined;
  },
};
