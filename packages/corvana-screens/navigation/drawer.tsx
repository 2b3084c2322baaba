import {applyFilters} from '#/corvana-core/hooks/hooks';
import {getExtensionAsBoolean} from '#/corvana-core/plugins/settings';
import {useAppStorage} from '#/corvana-core/state/app-storage';
import {
  createDrawerNavigator,
  type DrawerContentComponentProps,
  type DrawerNavigationOptions,
  getDrawerStatusFromState,
  OutOfReach,
} from '#/platform/navigation';
import {BlockScreen, type BlockScreenProps} from '../page/block-screen';
import {useHardwareBack} from '../web-view/back';
import {TabScreen} from './bottom-tabs';

const Drawer = createDrawerNavigator();

function drawerOptions(): DrawerNavigationOptions {
  const isOn = (setting: string) => getExtensionAsBoolean('app-settings', setting);
  return {
    headerShown: false,
    drawerStyle: applyFilters('custom-drawer-style', {}),
    ...(isOn('drawer_open_from_right') && {drawerPosition: 'right'}),
    ...(isOn('hide_drawer_menu')
      ? {swipeEdgeWidth: 0, swipeEnabled: false}
      : isOn('disable_drawer_gesture') && {swipeEnabled: false}),
  };
}

/** The navigator would ask the tabs below first, which go back to the home page. */
function ClosesOnBack({close}: {close(): void}): null {
  useHardwareBack(() => {
    close();
    return true;
  });
  return null;
}

/** The menu is a page like any other, which also fills the home screen's header. It lies beside the screen at first. */
function drawMenu(props: DrawerContentComponentProps) {
  const isClosed = getDrawerStatusFromState(props.state) === 'closed';
  return (
    <OutOfReach when={isClosed}>
      {isClosed ? null : <ClosesOnBack close={props.navigation.closeDrawer} />}
      <BlockScreen {...(props as unknown as BlockScreenProps)} drawerContent isUnseen={isClosed} />
    </OutOfReach>
  );
}

/** The home screen with the shop's menu at its side. */
export function DrawerNav() {
  const hasTabs = useAppStorage(({settings}) => settings?.home_nav_type === 'tab');
  return (
    <Drawer.Navigator id="drawer-navigator" screenOptions={drawerOptions()} drawerContent={drawMenu}>
      <Drawer.Screen name="Home Screen" component={hasTabs ? TabScreen : BlockScreen} />
    </Drawer.Navigator>
  );
}
