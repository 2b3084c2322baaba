import '../start';
import {addFilter} from '#/corvana-core/hooks/hooks';

const AFTER_THE_THEME = 100;

/** The app as it is, without the time that its splash screen stays for its looks. */
addFilter('corvana-splash-screen-timeout', 'bench', () => 0, AFTER_THE_THEME);
