import {expect, test} from 'vitest';
import {boldFaceOf} from './bold-face';

test.each([
  ['Lato-Regular', 'Lato-Bold'],
  ['GothamRounded-Book', 'Gotham Rounded Bold'],
  ['Noto Sans', 'Noto Sans Bold'],
  ['Inter-SemiBold', 'Inter-Bold'],
  ['Gotham Rounded Bold', 'Gotham Rounded Bold'],
  ['Lato-ExtraBold', 'Lato-ExtraBold'],
  ['Hammersmith One Regular', 'Hammersmith One Regular'],
])('the bold face of %s is %s', (name, bold) => expect(boldFaceOf(name)).toBe(bold));
