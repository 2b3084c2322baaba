/*
 * Frames an address screen with a header that goes back, its content and, if a permission is
 * passed, the means to turn the location on. The caller runs the permission hook and hands over
 * its result: isRefused shows the banner, enable answers its button, and steps drives the dialog.
 */
import type {ReactNode} from 'react';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {KeyboardAvoiding, StyleSheet} from '#/platform/views';
import {color, spacing} from '../../design/tokens';
import type {useLocationPermission} from '../location/use-location-permission';
import {ComponentHeader} from './header';
import {ComponentLocationDisabled} from './location-disabled';
import {LocationStepsDialog} from './location-steps';

interface Props {
  title: string;
  /** With it, a shopper who has refused their position is asked for it again. */
  permission?: ReturnType<typeof useLocationPermission>;
  children: ReactNode;
}

/** Around the screens from which the map page is reached. */
export function ScreenFrame({title, permission, children}: Props) {
  // The dialog depends on permission alone, not on isRefused, so it stays mounted with its own
  // visible flag even when the banner is gone.
  return (
    <KeyboardAvoiding style={styles.screen}>
      <ComponentHeader title={title} onBackPress={() => handleAction({action: 'GO_BACK'})} />
      {permission?.isRefused ? (
        <ComponentLocationDisabled
          title="Enable location permission"
          containerStyle={styles.banner}
          onPressEnable={permission.enable}
        />
      ) : null}
      {children}
      {permission ? <LocationStepsDialog {...permission.steps} /> : null}
    </KeyboardAvoiding>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: color.white},
  banner: {paddingHorizontal: spacing.md, paddingVertical: spacing.mini, backgroundColor: '#FFF6F7'},
});
