/*
 * Draws the cards from which a shopper picks a delivery address, and a one-line row for the
 * address picked. The cards share their choice through the page value `__currentAddress`: a press
 * writes the card's id there, and each card compares that value with its own id, so the old card
 * goes inactive as the new one lights up. The active card also mounts its buttons, which send the
 * block's action or fall back to plain callbacks. `AddressDisplay` keeps no state and works from
 * its attributes alone.
 */
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import {usePageValue} from '#/corvana-core/state/page-value';
import {fullName} from '#/corvana-core/state/user';
import type {Action, CoreDispatch} from '#/corvana-core/types';
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import type {PressableBlockProps} from '#/corvana-ui/atoms/presses';
import {joinParts} from '#/platform/values';
import {StyleSheet, View} from '#/platform/views';
import {spacing} from '../../../corvana-ui/theme/tokens';
import {Button} from '../../buttons/button';
import {useSpinner} from '../../buttons/use-spinner';
import {AppTouchable} from '../../primitives/app-touchable';
import {arrange} from '../../primitives/arrange';
import {CorvanaText} from '../../primitives/corvana-text';
import {WhiteBox} from '../../primitives/white-box';
import {useCvThemeState} from '../../theme/theme-provider';

type Lines = 'firstName' | 'lastName' | 'address1' | 'address2' | 'city' | 'province' | 'country' | 'zip';

/**
 * The address lines and both ids are optional text, so a card has to cope with any of them
 * missing.
 */
interface ChooserAttributes extends Partial<Record<Lines | 'id' | 'defaultAddressId', string>> {
  /** Despite its name, it shows the button. */
  hideDeliverToAddressButton?: unknown;
  corvanaEditAction?: Action;
}

type ChooserProps = PressableBlockProps<ChooserAttributes> & {coreDispatch?: CoreDispatch; onEditPress?(): void};

/** One card of a list of addresses. The page value `__currentAddress` names the active one. */
export function AddressChooser(props: ChooserProps) {
  const {id, defaultAddressId, address1, address2, city, province, country, zip} = props.attributes;
  const name = fullName(props.attributes);
  const {color} = useCvThemeState();
  // A choice on the page wins over the default. With default '7' and nothing chosen, card '7' is
  // active; after a press on card '9' the value is '9', and card '7' goes inactive. The
  // `Boolean(id)` test keeps a card without an id inactive, since undefined would otherwise equal
  // an absent default.
  const isActive = usePageValue((state) => Boolean(id) && (state.__currentAddress || defaultAddressId) === id);
  const tint = isActive ? color.primary : color.grey;
  // The list always has three places, some perhaps empty, so the place can serve as a stable key
  // below.
  const lines = [address1, address2, joinParts([joinParts([city, province, country]), zip], ' - ')];
  // The digits after the colours are opacity in hex: 1A is 26 of 255, about 10%, and 33 is 51 of
  // 255, or 20%. This needs theme colours written as six-digit hex.
  return (
    <WhiteBox style={styles.card}>
      <View style={{backgroundColor: isActive ? `${color.primary}1A` : `${color.light}33`}}>
        <AppTouchable
          accessibilityRole="radio"
          aria-checked={isActive}
          onPress={() => props.coreDispatch?.({type: 'SET_VALUE', name: '__currentAddress', value: id})}
          style={[arrange.padded, styles.choice]}
        >
          <View style={arrange.fill}>
            <CorvanaText category="h1Heading" hideText={!name}>
              {name}
            </CorvanaText>
            {lines.map((line, place) => (
              <CorvanaText key={place} category="bodyParagraphRegular" hideText={!line}>
                {line}
              </CorvanaText>
            ))}
          </View>
          <View style={[styles.ring, {borderColor: tint}]}>
            <View style={[styles.dot, {backgroundColor: tint}]} />
          </View>
        </AppTouchable>
        {isActive ? <AddressButtons {...props} /> : null}
      </View>
    </WhiteBox>
  );
}

/**
 * Mounted for the active card alone, so its spinner state is dropped once another card becomes
 * active.
 */
function AddressButtons({attributes, onAction, onPress, onEditPress}: ChooserProps) {
  const {corvanaAction: action, corvanaEditAction} = attributes;
  // Both choosing buttons share this one spinner, so a press on either shows the two as loading.
  const [isBusy, run] = useSpinner('The choice of an address');
  // The page keeps its action: a copy goes out, or each later choice would change the default address too.
  const choose = (more?: {setDefault: true}) => () =>
    action && onAction ? run(() => onAction(more ? {...action, params: {...action.params, ...more}} : action)) : onPress?.();
  return (
    <View style={[arrange.wrapping, arrange.padded, styles.buttons]}>
      <Button small link status="primary" onPress={() => (action && onAction ? onAction(corvanaEditAction) : onEditPress?.())}>
        Edit
      </Button>
      {isLooselyTrue(attributes.hideDeliverToAddressButton) ? (
        <Button small status="dark" loading={isBusy} onPress={choose()}>
          Deliver to this address
        </Button>
      ) : null}
      <Button small outline status="dark" loading={isBusy} onPress={choose({setDefault: true})}>
        Set as default
      </Button>
    </View>
  );
}

/** The chosen address in one line. */
export function AddressDisplay(props: PressableBlockProps<{title?: string; subTitle?: string; loading?: unknown}>) {
  // `subTitle` carries the address: when it is empty its line is hidden and the button reads
  // "Choose" instead of "Change".
  const {title, subTitle, loading} = props.attributes;
  return (
    <WhiteBox style={[arrange.spread, arrange.padded]}>
      <View style={arrange.fill}>
        <CorvanaText category="actionTitle">{title}</CorvanaText>
        <CorvanaText category="bodyParagraphRegular" numberOfLines={1} hideText={!subTitle}>
          {subTitle}
        </CorvanaText>
      </View>
      <Button small outline status="demiDark" loading={Boolean(loading)} onPress={actionOnPressHelper(props)}>
        {subTitle ? 'Change' : 'Choose'}
      </Button>
    </WhiteBox>
  );
}

/**
 * `overflow: 'hidden'` clips the tinted inner view to the card's rounded corners.
 */
const styles = StyleSheet.create({
  card: {marginHorizontal: spacing.base, marginBottom: spacing.base, borderRadius: spacing.small, overflow: 'hidden'},
  choice: {flexDirection: 'row', gap: spacing.small},
  ring: {width: 20, height: 20, borderRadius: 10, borderWidth: 2, alignItems: 'center', justifyContent: 'center'},
  dot: {width: 10, height: 10, borderRadius: 5},
  buttons: {paddingTop: 0, justifyContent: 'space-between'},
});
