import {type Context, type SyntheticEvent, useEffect, useLayoutEffect, useMemo, useRef, useState} from 'react';
import {Modal, type ViewProps, VirtualizedList} from 'react-native';
import {onBackPress} from '../app';
import {Column} from './column';
import type {WindowProps} from './types';

const stop = (event: SyntheticEvent) => event.stopPropagation();

/** React leads events of an overlay on to the views that opened it: a tap inside would press the tile behind. */
const keepEventsInside = {onClick: stop, onKeyDown: stop} as ViewProps;

/** A list that takes itself for a part of the page's list leaves the scrolling to that one. Phones' windows see to this themselves. */
const OuterList = (VirtualizedList as unknown as {contextType: Context<null>}).contextType;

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

  const [opener] = useState(() => document.activeElement);
  // Whoever uses the keyboard goes on where they were.
  useLayoutEffect(() => {
    if (!shown && opener instanceof HTMLElement) opener.focus({preventScroll: true});
  }, [shown, opener]);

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
