/*
 * Lets a shopper start an address and sends them on to the map or to the form. Typed text goes
 * through `onSearch`, and the suggestions come back from the same hook; a tapped one is turned
 * into a position and handed to `openMapAt`. The flow's parameters are read once per render and
 * travel along on every way out. Those ways share one `oneAtATime`, so a double tap opens a single
 * page.
 */
import {useEffect} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {pageInFront} from '#/corvana-screens/navigation/page-in-front';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {hideKeyboard} from '#/platform/input';
import {pause} from '#/platform/time';
import {ScrollView, StyleSheet, Text, View} from '#/platform/views';
import {trackBoth} from '../../analytics/track';
import {OutlinedButton} from '../../design/button';
import {spacing} from '../../design/tokens';
import {getLatLongFromPlaceId, type Prediction} from '../location/geocoding';
import {getCurrentLocation, switchLocationOn} from '../location/position';
import {useLocationPermission} from '../location/use-location-permission';
import {flowParamsOf, openFlowPage} from '../map-flow/pages';
import {lateRegionSetter} from '../map-flow/stores';
import {useWayToMap} from '../map-flow/use-way-to-map';
import {look} from '../parts/look';
import {ScreenFrame} from '../parts/screen-frame';
import {ComponentResultTile, ComponentSearchBar, ComponentUseCurrentLocation, ResultPlaceholders} from './parts';
import {useSuggestions} from './suggestions';

/** For the keyboard to leave before the map measures its room. */
const KEYBOARD_TIME = 100;

/** Three ways to an address: a suggested place, the phone's position, or the form. */
export function ScreenSearchAddress({currentAction}: Pick<BlockViewProps, 'currentAction'>) {
  const flow = flowParamsOf(currentAction);
  const permission = useLocationPermission();
  const {suggestions, isLoading, onSearch} = useSuggestions();
  const openMapAt = useWayToMap(flow);
  const [, oneAtATime] = useBusy();
  useEffect(() => trackBoth('screen_view', {content_group: 'Address autosuggest'}), []);

  async function pick({place_id, structured_formatting: texts}: Prediction): Promise<void> {
    hideKeyboard();
    await pause(KEYBOARD_TIME);
    // `place` is undefined when the lookup brings no result. `openMapAt` is called all the same,
    // so it has to cope with a missing place.
    const place = (await getLatLongFromPlaceId(place_id))?.result;
    await openMapAt(
      place,
      {usingCurrentLocation: false},
      {mainText: texts?.main_text ?? '', secondaryText: texts?.secondary_text ?? ''},
    );
  }

  async function goByPosition(): Promise<void> {
    // Taken before the first await, so that it remembers this page. Asked afterwards, it stops a
    // shopper who has moved on meanwhile from being sent to the map.
    const isInFront = pageInFront();
    if (!(await switchLocationOn()) || !isInFront()) return;
    // Not awaited: the map opens at once and the position follows when the device has one. The
    // setter is made now, before the page opens, and a position that arrives after another place
    // was picked must not move the pin.
    void getCurrentLocation(lateRegionSetter());
    await openFlowPage('AddressPage', {usingCurrentLocation: true, ...flow});
  }

  // Earlier suggestions stay until a new reply comes, so the heading can stand above the
  // placeholders during a further search.
  const hasResults = suggestions.length > 0;
  // `handled` lets the first tap on a tile count while the keyboard is open, rather than only
  // closing it.
  return (
    <ScreenFrame title="Add address" permission={permission}>
      <ComponentSearchBar onSearch={onSearch} />
      {permission.isAllowed ? (
        <ComponentUseCurrentLocation title="Use current location" onPress={() => oneAtATime(goByPosition)} />
      ) : null}
      {permission.isAllowed && hasResults ? <View style={look.divider} /> : null}
      <ScrollView keyboardShouldPersistTaps="handled" style={look.fill}>
        {hasResults ? (
          <Text accessibilityRole="header" style={[look.quiet, styles.heading]}>
            Search Results
          </Text>
        ) : null}
        {isLoading ? (
          <ResultPlaceholders />
        ) : (
          suggestions.map((place, position) => (
            <ComponentResultTile key={place.place_id ?? position} data={place} onPress={() => oneAtATime(() => pick(place))} />
          ))
        )}
      </ScrollView>
      <View style={look.divider} />
      <OutlinedButton
        icon="edit-3"
        title="Add address manually"
        onPress={() => oneAtATime(() => openFlowPage('ScreenAddAddress', flow))}
        style={styles.manually}
      />
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  heading: {paddingHorizontal: spacing.md, paddingTop: spacing.base, fontSize: 12, letterSpacing: 1, textTransform: 'uppercase'},
  manually: {marginHorizontal: spacing.md, marginVertical: spacing.base},
});
