import {BACKEND_ADDRESS, SHOP_ADDRESS} from '../../settings/addresses';
import {theme} from '../../settings/theme';
import file from './configuration.json';

const builtIn = JSON.stringify(theme.settings)
  .replaceAll(BACKEND_ADDRESS, '{shop}/svc/backend')
  .replaceAll(SHOP_ADDRESS, '{shop}');

const settings = JSON.parse(builtIn);
/** Time enough to read a slide. */
const onBoardingPageData = JSON.stringify({...JSON.parse(settings.onBoardingPageData), autoPlayDelay: 4});

/** The theme has no defaults, so all its settings are served: those that the app was built with, under those of the file. */
export const configuration = {
  ...file,
  theme: {...file.theme, settings: {...settings, onBoardingPageData, ...file.theme.settings}},
};
