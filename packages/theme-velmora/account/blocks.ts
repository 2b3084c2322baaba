import {blockType} from '#/corvana-core/plugins/blocks';
import type {NamedBlockType} from '#/corvana-core/types';
import {later} from '../later-views';
import {ProfileCard} from './profile-card';

export const accountBlocks: NamedBlockType[] = [
  blockType('theme-velmora/myaccount-menu-tile', later('MyAccountMenuTile')),
  blockType('theme-velmora/myaccount-menu-buttons', later('MyAccountMenuButtons')),
  blockType('theme-velmora/account-settings', later('AccountSettings')),
  blockType('theme-velmora/myaccount-invite-friend', later('InviteFriend')),
  blockType('shopify/drawer-header', () => ProfileCard),
];
