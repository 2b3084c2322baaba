import type {HtmlProps} from './types';

type Given = Pick<HtmlProps, 'baseStyle' | 'adjust'>;

/** Phones begin each line at the side where reading begins by themselves. */
export const withSides = (given: Given): Given => given;
