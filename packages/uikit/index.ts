/**
 * The public names of the older UI kit, for plugins that a shop builds into the app: remote bundles cannot ask for them. Loading
 * them registers nothing. What only they use is in no build of this app.
 */

export {TabBar} from '#/corvana-ui/tabs/tab-bar';
export {styles} from '#/corvana-ui/theme/tokens';
export {Modal} from '#/platform/overlays';
export * from '#/platform/tab-view';
export * from './components';
export {CvThemeProvider, useCvThemeDispatch, useCvThemeState} from './theme/theme-provider';
