import type {NamedBlockType} from '#/corvana-core/types';
import {addressBlocks} from './addresses/blocks';
import {buyAgainBlocks} from './buy-again/blocks';
import {cartBlocks} from './cart/blocks';
import {checkoutBlocks} from './checkout/blocks';
import {collectionBlocks} from './collection/blocks';
import {giftBlocks} from './gifts/blocks';
import {homeBlocks} from './home/blocks';
import {onboardingBlocks} from './onboarding/blocks';
import {orderBlocks} from './orders/blocks';
import {prescriptionBlocks} from './prescription/blocks';
import {productBlocks} from './product/blocks';
import {recommendationBlocks} from './recommendations/blocks';
import {searchBlocks} from './search/blocks';
import {tileBlocks} from './tile/blocks';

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
  ...productBlocks,
  ...giftBlocks,
  ...prescriptionBlocks,
  ...collectionBlocks,
  ...buyAgainBlocks,
  ...searchBlocks,
];
