/*
 * Lists the account page's destinations as rows: orders first, then the healthcare entry if the
 * backend grants one, then the fixed list. Every row goes through `open`, which decides between
 * the entry's own action and the login page. The healthcare hook yields either a record or a
 * waiting state, never both, so at most one row stands between the orders and the rest.
 */
import type {ComponentProps} from 'react';
import {useUser} from '#/corvana-core/state/user';
import type {Action, BlockViewProps} from '#/corvana-core/types';
import {Icon} from '#/platform/icons';
import {RowCover} from '#/platform/overlays/cover';
import {StyleSheet, Touchable, View} from '#/platform/views';
import {isMapFlow} from '../addresses/flow';
import {trackBoth} from '../analytics/track';
import {color, spacing} from '../design/tokens';
import {PetNameIcon} from '../pets/options';
import {contactPage, pageAction} from '../shell/ways';
import {ICON_COLOR, Tile} from './entries';
import {useHealthcareTile} from './use-healthcare-tile';

type Entry = ComponentProps<typeof Tile> & {
  /** Asked at the tap. */
  action(): Action;
  /**
   * Without it a guest's tap leads to the login page, and `action` is not called.
   */
  isForGuestsToo?: boolean;
  /**
   * Sent at the tap, before the login check, so a guest's tap counts too.
   */
  event?: string;
};

const icon = (name: string) => <Icon name={name} size={20} color={ICON_COLOR} />;

const orders: Entry = {
  title: 'Orders',
  subTitle: 'Check your order status (track, returns, cancel etc)',
  img: icon('package'),
  action: () => pageAction('OrderList'),
};

const others: Entry[] = [
  {
    title: 'Addresses',
    subTitle: 'Manage your saved addresses',
    img: icon('map-pin'),
    // The flow is asked at each tap and not when the module loads, so a later change of flow is
    // followed.
    action: () => pageAction(isMapFlow() ? 'MyAddressesNew' : 'MyAccountAddress', {title: 'My address'}),
  },
  {
    title: 'My Pets',
    subTitle: 'Complete or edit your pet’s profile',
    img: <PetNameIcon color={ICON_COLOR} />,
    action: () => pageAction('MyPetsScreen'),
  },
  {
    title: 'Invite Friends',
    subTitle: 'Invite friends and get discounts',
    img: icon('gift'),
    event: 'referral_page_viewed',
    action: () => pageAction('MyAccountInviteFriend', {title: 'Invite Friends', replacePage: false}),
  },
  {
    title: 'FAQ / Contact Us',
    subTitle: 'Frequently asked questions',
    img: icon('help-circle'),
    isForGuestsToo: true,
    action: contactPage,
  },
  {
    title: 'Account Settings',
    subTitle: 'Edit / update your account settings',
    img: icon('settings'),
    action: () => pageAction('MyAccountSettings', {title: 'Account Settings', replacePage: false}),
  },
];

export function MyAccountMenuTile({onAction}: BlockViewProps) {
  const {isLoggedin} = useUser();
  const {record, isAwaited} = useHealthcareTile();
  // Stays undefined without a record, and the row is then left out. Texts and address come from
  // the backend's record as they are.
  const healthcare: Entry | undefined = record && {
    title: record.ButtonText,
    subTitle: record.buttonDescription,
    img: record.buttonIcon,
    action: () => pageAction('WebViewPage', {title: record.pageTitle, url: record.ButtonLink}),
  };

  function open({action, isForGuestsToo, event}: Entry) {
    if (event) trackBoth(event);
    return onAction(isLoggedin || isForGuestsToo ? action() : {action: 'OPEN_LOGIN_PAGE'});
  }

  // The divider is left out by identity with the last of `others`. Orders and healthcare are not
  // in that list and so are always divided; an entry added at the end takes over the missing line
  // by itself.
  const row = (entry: Entry) => (
    <Touchable
      key={entry.title}
      accessibilityRole="button"
      activeOpacity={0.6}
      onPress={() => open(entry)}
      style={entry !== others.at(-1) && styles.divided}
    >
      <Tile title={entry.title} subTitle={entry.subTitle} img={entry.img} />
    </Touchable>
  );

  // While the first answer is awaited, a blank tile hidden from screen readers holds the second
  // row's place, so the rows below need not jump when the entry arrives. The cover's place is 1
  // with that row, real or blank, and 0 with the orders alone.
  return (
    <View style={styles.panel}>
      {row(orders)}
      {healthcare ? row(healthcare) : null}
      {isAwaited ? (
        <View aria-hidden style={styles.divided}>
          <Tile title=" " subTitle=" " img={undefined} />
        </View>
      ) : null}
      {others.map(row)}
      <RowCover place={isAwaited || record ? 1 : 0} />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {paddingHorizontal: spacing.md, backgroundColor: color.white},
  divided: {borderBottomWidth: 1, borderColor: color.gray150},
});
