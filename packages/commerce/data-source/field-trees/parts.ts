/** What the selections of products, carts and orders have in common. */
import type {FieldTree} from '../../types';
import {fields} from '../selection';

export const money: FieldTree = fields('amount currencyCode');

export interface PictureSize {
  maxWidth?: number;
  maxHeight?: number;
}

/** The address of a picture that the store has scaled down. */
export const scaledUrl = (transform: PictureSize): FieldTree => ({__args: {transform}});

/** The address of the picture as it was uploaded, under another name. */
export const fullUrl: FieldTree = {__aliasFor: 'url', __args: {transform: {}}};
