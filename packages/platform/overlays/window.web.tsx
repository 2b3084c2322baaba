import {type Context, type SyntheticEvent, useEffect, useLayoutEffect, useMemo, useRef, useState} from 'react';
import {Modal, type ViewProps, VirtualizedList} from 'react-native';
import {onBackPress} from '../app';
import {Column} from './column';
import {isTopLayer, onLayers, rootLayer} from './layers';
import type {WindowProps} from './types';

const stop = (event: SyntheticEvent) => event.stopPropagation();

/** React leads events of an overlay on to the views that opened it: a tap inside would press the tile behind. */
const keepEventsInside = {onClick: stop, onKeyDown: stop} as ViewProps;

/** A list that takes itself for a part of the page's list leaves the scrolling to that one. Phones' windows see to this themselves. */
const OuterList = (VirtualizedList as unknown as {contextType: Context<null>}).contextType;

/**
 * Whoever uses the keyboard goes on at the control that has opened the window, else near the place where it was, and only once
 * no other window lies over it.
 */
function rememberPlace(): () => void {
  const path: HTMLElement[] = [];
  for (let one = document.activeElement; one instanceof HTMLElement; one = one.parentElement) path.push(one);

  return function goBack() {
    const place = path.find(({isConnected}) => isConnected);
    if (!place || place === document.body) return;
    if (place.closest('[inert]')) {
      // Another page has come instead: whoever goes back from there is led nowhere later on.
      if (isTopLayer(rootLayer)) return;
      const endWait = onLayers(() => {
        if (place.closest('[inert]') && !isTopLayer(rootLayer)) return;
        endWait();
        // That window still has the focus, and gives it back first.
        queueMicrotask(() => document.activeElement === document.body && goBack());
      });
    } else if (place === path[0]) place.focus({preventScroll: true});
    else {
      // The Tab key goes on from what had the focus last, though it is gone.
      const mark = document.createElement('span');
      mark.tabIndex = -1;
      place.prepend(mark);
      mark.focus({preventScroll: true});
      mark.blur();
      mark.remove();
    }
  };
}

export function OverlayWindow({shown, name, onClose, onGone, children}: WindowProps) {
  const close = useRef(onClose);
  close.current = onClose;
  const [firstText, setFirstText] = useState<string>();
  const [content, setContent] = useState<HTMLElement | null>(null);
  // What an overlay holds may come after it.
  useEffect(() => {
    if (firstText || !content) return;
    const read = () =>
      setFirstText(document.createTreeWalker(content, NodeFilter.SHOW_TEXT).nextNode()?.textContent || undefined);
    read();
    const changes = new MutationObserver(read);
    changes.observe(content, {childList: true, subtree: true, characterData: true});
    return () => changes.disconnect();
  }, [firstText, content]);

  const [goBack] = useState(rememberPlace);
  useLayoutEffect(() => {
    if (!shown) goBack();
  }, [shown, goBack]);

  useEffect(() => {
    if (!shown) return onGone();
    return onBackPress(() => {
      close.current();
      return true;
    });
  }, [shown, onGone]);

  // A direction of reading that is set anew draws every view below it, and the window learns its name after it has opened.
  const column = useMemo(
    () => (
      <Column {...keepEventsInside}>
        <OuterList value={null}>{children}</OuterList>
      </Column>
    ),
    [children],
  );

  if (!shown) return null;
  return (
    <Modal visible transparent animationType="none" onRequestClose={onClose} aria-label={name ?? firstText}>
      <div ref={setContent} style={{display: 'contents'}}>
        {column}
      </div>
    </Modal>
  );
}
