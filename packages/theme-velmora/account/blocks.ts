import {blockType} from '#/corvana-core/plugins/blocks';
import type {NamedBlockType} from '#/corvana-core/types';
import {InviteFriend} from './invite-friend';
import {MyAccountMenuButtons} from './menu-buttons';
import {MyAccountMenuTile} from './menu-tiles';
import {ProfileCard} from './profile-card';
import {AccountSettings} from './settings';

export const accountBlocks: NamedBlockType[] = [
  blockType('theme-velmora/myaccount-menu-tile', () => MyAccountMenuTile),
  blockType('theme-velmora/myaccount-menu-buttons', () => MyAccountMenuButtons),
  blockType('theme-velmora/account-settings', () => AccountSettings),
  blockType('theme-velmora/myaccount-invite-friend', () => InviteFriend),
  blockType('shopify/drawer-header', () => ProfileCard),
];
