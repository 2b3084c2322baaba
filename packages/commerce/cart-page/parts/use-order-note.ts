import {useEffect, useState} from 'react';
import type {OnAction} from '#/corvana-core/types';
import {useBusy} from '../../../corvana-ui/buttons/use-busy';

/** The text that the shopper is writing, and its sheet. A text that was not saved stays until the cart's note changes. */
export function useOrderNote(orderNote: string, onAction: OnAction | undefined) {
  const [note, setNote] = useState(orderNote);
  const [isOpen, setIsOpen] = useState(false);
  const [isSaving, run] = useBusy();
  useEffect(() => setNote(orderNote), [orderNote]);

  const close = () => setIsOpen(false);
  const save = () =>
    run(async () => {
      await onAction?.({action: 'ADD_ORDER_NOTE', params: {orderNote: note}});
      close();
    }).catch((error: unknown) => console.error('The note was not saved:', error));

  return {note, setNote, isOpen, open: () => setIsOpen(true), close, isSaving, save};
}
