/*
 * Draws a picture uncut within the width and height given.
 */
import {Image} from '../images';
import type {ZoomImage} from './types';

export const WholePicture = ({url, width, height}: ZoomImage) => <Image source={url} fit="contain" style={{width, height}} />;
