/*
 * Ties block names to the account components. Settings and invitations are wrapped in
 * `forCustomers`; the menus are not, as guests use them too. The drawer header is imported
 * directly, without `later`.
 */
import {blockType} from '#/corvana-core/plugins/blocks';
import type {NamedBlockType} from '#/corvana-core/types';
import {later} from '../later-views';
import {forCustomers} from '../shell/customers-only';
import {ProfileCard} from './profile-card';

export const accountBlocks: NamedBlockType[] = [
  blockType('theme-velmora/myaccount-menu-tile', later('MyAccountMenuTile')),
  blockType('theme-velmora/myaccount-menu-buttons', later('MyAccountMenuButtons')),
  blockType('theme-velmora/account-settings', forCustomers(later('AccountSettings'))),
  blockType('theme-velmora/myaccount-invite-friend', forCustomers(later('InviteFriend'))),
  blockType('shopify/drawer-header', () => ProfileCard),
];
