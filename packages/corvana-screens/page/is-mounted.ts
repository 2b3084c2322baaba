import {useEffect, useState} from 'react';
import {afterInteractions} from '#/platform/app';

/** False until the transition that brought the screen has ended. */
export function useIsMounted(): boolean {
  const [isMounted, setIsMounted] = useState(false);
  useEffect(() => afterInteractions(() => setIsMounted(true)), []);
  return isMounted;
}
