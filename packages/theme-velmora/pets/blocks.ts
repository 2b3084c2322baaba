import {blockType} from '#/corvana-core/plugins/blocks';
import type {NamedBlockType} from '#/corvana-core/types';
import {Nothing} from '#/corvana-screens/blocks/later-views';
import {later} from '../later-views';
import {forCustomers} from '../shell/customers-only';
import {PetInfoScreen, PetInfoSubmittedScreen} from './first-run/screens';

export const petBlocks: NamedBlockType[] = [
  blockType('theme-velmora/pet-info-screen', () => PetInfoScreen),
  blockType('theme-velmora/add-another-pet-screen', later('AddAnotherPetScreen')),
  blockType('theme-velmora/pet-info-submitted-screen', () => PetInfoSubmittedScreen),
  blockType('theme-velmora/reward-modal', later('RewardModal', Nothing, Nothing)),
  blockType('theme-velmora/my-pets-screen', forCustomers(later('MyPetsScreen'))),
  blockType('theme-velmora/add-my-pets-screen', forCustomers(later('AddMyPetsScreen'))),
];
