import {useWindowSize} from '#/platform/device';
import {spacing} from '../../design/tokens';

/** Of the cards in the certificate and policy modal; narrow phones keep a margin. */
export const useCardWidth = (): number => Math.min(360, useWindowSize().width - spacing.md);
