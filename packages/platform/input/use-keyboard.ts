/*
 * Follows the keyboard's reports and answers false until the first one.
 */
import {useEffect, useState} from 'react';
import {onKeyboard} from '#/platform/input';

export function useKeyboardIsShown(): boolean {
  const [isShown, setShown] = useState(false);
  useEffect(() => onKeyboard(({visible}) => setShown(visible)), []);
  return isShown;
}
