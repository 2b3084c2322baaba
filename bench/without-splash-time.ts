import '../start';
import {addFilter} from '#/corvana-core/hooks/hooks';

/** The app as it is, without the time that its splash screen stays for its looks. */
addFilter('corvana-splash-screen-timeout', 'bench', () => 0);
