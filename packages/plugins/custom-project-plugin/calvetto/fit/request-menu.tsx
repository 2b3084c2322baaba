/*
 * Shows a button that opens a small menu of requests, and turns the chosen one into a WhatsApp
 * link that is handed to onAction. Which requests appear depends on the vendors of the order's
 * lines. The menu is drawn in a modal that covers the window, so it can't take its place from the
 * button's layout: toggle measures the button and the card is put below it.
 */
import {useRef, useState} from 'react';
import {textOr} from '#/corvana-core/settings/readings';
import type {OnAction} from '#/corvana-core/types';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Button} from '#/corvana-ui/controls/button';
import {Icon} from '#/platform/icons';
import {Modal} from '#/platform/overlays';
import {StyleSheet, Touchable, View} from '#/platform/views';
import {calvettoSettings} from '../settings';

/**
 * An entry without vendors is offered for any order, and the others need at least one line of a
 * listed vendor. An order with lines from Tessaly alone gets alteration and assistance, but not
 * exchange.
 */
const REQUESTS = [
  {title: 'Request alteration', vendors: ['Tessaly', 'Calvetto'], text: 'Hi, I want to alter my garment please get in touch! '},
  {title: 'Request exchange', vendors: ['olmstow_', 'marlo'], text: 'Hi, I want to exchange my garment please get in touch! '},
  {title: 'Get assistance', text: 'Hi, I have a query regarding my order, please get in touch! '},
];

/**
 * Both values are encoded so that the query can't misread them: a plus sign before the number
 * becomes %2B, and the spaces of the text become %20.
 */
function chatLink(text: string): string {
  const phone = textOr(calvettoSettings().whatsapp_support_number, '');
  return `https://api.whatsapp.com/send?phone=${encodeURIComponent(phone)}&text=${encodeURIComponent(text)}`;
}

/** Opens a chat with the shop's support, its first message written. */
export function RequestMenu({vendors, onAction}: {vendors: (string | undefined)[]; onAction?: OnAction}) {
  // The wrapper is there to be measured. Its collapsable={false} keeps Android from flattening it
  // away, which would leave nothing to measure.
  const button = useRef<View>(null);
  const [isOpen, setIsOpen] = useState(false);
  const [top, setTop] = useState(0);
  const close = () => setIsOpen(false);
  function toggle() {
    // Measured at each press, since the page may have scrolled in between. A button at 600 that is
    // 40 high puts the card at 644.
    button.current?.measureInWindow((_x, y, _width, height) => setTop(y + height + 4));
    setIsOpen(!isOpen);
  }
  function ask(text: string) {
    onAction?.({action: 'OPEN_URL', params: {url: chatLink(text)}});
    close();
  }
  const chevron = <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={16} color="#FFFFFF" />;
  return (
    <View ref={button} collapsable={false}>
      <Button title="Raise a request" color="#1B1B1B" rightIcon={chevron} onPress={toggle} />
      <Modal visible={isOpen} onClose={close} place="full" motion="fade" backdrop={0}>
        <Touchable accessibilityRole="button" accessibilityLabel="Close" onPress={close} style={StyleSheet.absoluteFill} />
        <View style={[styles.card, {top}]}>
          {REQUESTS.filter((one) => one.vendors?.some((vendor) => vendors.includes(vendor)) ?? true).map(({title, text}) => (
            <Touchable key={title} accessibilityRole="menuitem" onPress={() => ask(text)} style={styles.item}>
              <ThemeText>{title}</ThemeText>
            </Touchable>
          ))}
        </View>
      </Modal>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    position: 'absolute',
    end: 12,
    width: '55%',
    borderWidth: 1,
    borderColor: '#E9EDF1',
    borderRadius: 8,
    backgroundColor: '#FFFFFF',
  },
  item: {padding: 14},
});
