import {blockType} from '#/corvana-core/plugins/blocks';
import type {NamedBlockType} from '#/corvana-core/types';
import {AddAnotherPetScreen} from './first-run/more-pets';
import {PetInfoScreen, PetInfoSubmittedScreen} from './first-run/screens';
import {MyPetsScreen} from './my-pets/list';
import {AddMyPetsScreen} from './my-pets/profile';
import {RewardModal} from './reward/reward-modal';

export const petBlocks: NamedBlockType[] = [
  blockType('theme-velmora/pet-info-screen', () => PetInfoScreen),
  blockType('theme-velmora/add-another-pet-screen', () => AddAnotherPetScreen),
  blockType('theme-velmora/pet-info-submitted-screen', () => PetInfoSubmittedScreen),
  blockType('theme-velmora/reward-modal', () => RewardModal),
  blockType('theme-velmora/my-pets-screen', () => MyPetsScreen),
  blockType('theme-velmora/add-my-pets-screen', () => AddMyPetsScreen),
];
