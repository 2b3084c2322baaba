import type {NamedBlockType} from '#/corvana-core/types';
import {accountBlocks} from './account/blocks';
import {addressBlocks} from './addresses/blocks';
import {buyAgainBlocks} from './buy-again/blocks';
import {cartBlocks} from './cart/blocks';
import {checkoutBlocks} from './checkout/blocks';
import {collectionBlocks} from './collection/blocks';
import {giftBlocks} from './gifts/blocks';
import {homeBlocks} from './home/blocks';
import {onboardingBlocks} from './onboarding/blocks';
import {orderBlocks} from './orders/blocks';
import {petBlocks} from './pets/blocks';
import {prescriptionBlocks} from './prescription/blocks';
import {productBlocks} from './product/blocks';
import {recommendationBlocks} from './recommendations/blocks';
import {returnBlocks} from './returns/blocks';
import {searchBlocks} from './search/blocks';
import {tileBlocks} from './tile/blocks';
import {vetBlocks} from './vets/blocks';

/** Each folder lists its own blocks. Of two with one name the later is drawn. */
export const themeBlocks: NamedBlockType[] = [
  ...cartBlocks,
  ...addressBlocks,
  ...checkoutBlocks,
  ...orderBlocks,
  ...tileBlocks,
  ...recommendationBlocks,
  ...homeBlocks,
  ...onboardingBlocks,
  ...accountBlocks,
  ...petBlocks,
  ...vetBlocks,
  ...productBlocks,
  ...giftBlocks,
  ...prescriptionBlocks,
  ...collectionBlocks,
  ...buyAgainBlocks,
  ...searchBlocks,
  ...returnBlocks,
];
