import {useContext, useEffect, useRef, useState} from 'react';
import {ViewableItemContext} from '../../blocks/viewable-blocks';

interface Watch {
  clientId?: string;
  visibilityListener(visible: boolean): void;
  enabled?: boolean;
}

/** Tells whether the block can be seen in the list that draws it: once when it is first drawn, then at each change. */
export function useViewableItems({clientId, visibilityListener, enabled}: Watch): void {
  const items = useContext(ViewableItemContext);
  const [visible, setVisible] = useState(false);
  const listener = useRef(visibilityListener);
  listener.current = visibilityListener;

  useEffect(() => {
    if (!enabled) return;
    const seen = Array.isArray(items) ? items : [];
    setVisible(Boolean(clientId) && seen.some(({item}) => item?.clientId === clientId));
  }, [items, enabled, clientId]);

  useEffect(() => {
    listener.current(visible);
  }, [visible]);
}
