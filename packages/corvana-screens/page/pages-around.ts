import {createContext} from 'react';
import type {InAppPageDefinition} from '#/corvana-core/types';

/** The pages that actions have brought along and that are being drawn around a block, which must not draw them again. */
export const InlinePagesAround = createContext<(InAppPageDefinition | undefined)[]>([]);
