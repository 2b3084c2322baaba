/*
 * Offers the row of promises as a block type for registration.
 */
import {blockType} from '#/corvana-core/plugins/blocks';
import {TrustSeal} from './trust-seal';

export const trustSealBlocks = [blockType('corvana/trust-seal', () => TrustSeal)];
