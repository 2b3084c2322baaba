import 'expo';
import {registerRootComponent} from 'expo';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {boot} from '#/corvana-screens/app/boot';
import {CustomCorvanaApp} from '#/corvana-screens/app/root';

/** The app as it is, without the time that its splash screen stays for its looks. */
addFilter('corvana-splash-screen-timeout', 'bench', () => 0);
boot();
registerRootComponent(CustomCorvanaApp);
