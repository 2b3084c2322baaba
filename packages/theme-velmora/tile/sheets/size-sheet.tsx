/*
 * Leads the shopper from choosing a size to the cart, with the size chart as a second view inside
 * the same sheet. `view` decides the title, the body and what the close button does: on the chart
 * it returns to the sizes, on the sizes it closes the sheet. Chips and button come from the
 * caller, so this code holds no choice of its own. Two timers show and hide the help bubble, and
 * while it shows the close button gives way to it.
 */
import {type ReactNode, useEffect, useState} from 'react';
import type {OnAction} from '#/corvana-core/types';
import {Arrow} from '#/corvana-ui/atoms/chevron';
import {useWindowSize} from '#/platform/device';
import {laterView} from '#/platform/later';
import {ScrollView, Text, Touchable, View} from '#/platform/views';
import {PinChooser} from '../../delivery/pin-chooser';
import {ThemeSheet} from '../../design/theme-sheet';
import {color, spacing} from '../../design/tokens';
import {later} from '../../later-views';
import {ProductPrice} from '../../product/price/product-price';
import {sizeNoteOf} from './product-facts';
import {SheetButton, type SheetButtonProps} from './sheet-button';
import {styles} from './sheet-styles';
import type {SizeChartProps} from './size-chart';
import {SIZE_HELP, SizeHelp} from './size-help';

const SizeChart = later('SheetSizeChart')();
const FadingSizeHelp = laterView(() => import('./size-help.later'), {standIn: SizeHelp});

type SheetView = 'Confirm size' | 'Size chart';

interface SizeSheetProps {
  visible: boolean;
  onClose(): void;
  /** The product's. */
  tags?: string[];
  onAction?: OnAction;
  /** The chips of the sizes. */
  options: ReactNode;
  button: SheetButtonProps;
  chartOf: SizeChartProps;
}

function DottedLine() {
  // One dot for each 6 of width: 390 gives 65 dots, which with gaps of 1 take up 324 in the middle
  // of the row.
  const dots = Array.from({length: Math.floor(useWindowSize().width / 6)}, (_, place) => <View key={place} style={styles.dot} />);
  return <View style={styles.dots}>{dots}</View>;
}

/**
 * Opened at 0, the bubble shows at 1500 ms and goes at 5000. A change of view at 3000 restarts
 * only the hiding, which then falls at 8000.
 */
function useSizeHelp(visible: boolean, view: SheetView) {
  const [isShown, setShown] = useState(false);
  useEffect(() => {
    // Closing hides the bubble at once, so the next opening doesn't start with it.
    if (!visible) return setShown(false);
    // The last argument is handed to `setShown` when the time is up.
    const timer = setTimeout(setShown, SIZE_HELP.showsAfter, true);
    return () => clearTimeout(timer);
  }, [visible]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each view begins the fade anew
  useEffect(() => {
    if (!visible) return;
    const timer = setTimeout(setShown, SIZE_HELP.fadeIn + SIZE_HELP.fadeOut, false);
    return () => clearTimeout(timer);
  }, [visible, view]);
  // The bubble belongs to the sizes alone; on the chart it is held back even while its time runs.
  return [isShown && view === 'Confirm size', () => setShown(false)] as const;
}

function Confirmation({tags, options, button, chartOf, onAction}: SizeSheetProps) {
  const note = sizeNoteOf(tags);
  // The tag only changes the words here; what a tap does is up to the `button` from the caller.
  const label = tags?.includes('Services') ? 'BOOK NOW' : 'ADD TO CART';
  return (
    <>
      <ScrollView keyboardShouldPersistTaps="handled">
        {options}
        {note ? <Text style={styles.sizeNote}>{note}</Text> : null}
        <View style={[styles.separator, {marginBottom: spacing.mini}]} />
        <ProductPrice blockData={chartOf.blockData} onAction={onAction} isSizeChartModal />
        <PinChooser onAction={onAction} />
      </ScrollView>
      <SheetButton {...button} hasIcon label={button.isAvailable ? label : 'OUT OF STOCK'} />
    </>
  );
}

/** "Confirm size", for tiles and for the product page. Price and delivery are those of the page state's variant. */
export function SizeSheet(props: SizeSheetProps) {
  const {visible, onClose} = props;
  const [view, setView] = useState<SheetView>('Confirm size');
  const [showsHelp, hideHelp] = useSizeHelp(visible, view);
  const showsChart = view === 'Size chart';
  // Setting state while rendering puts a closed sheet back on its first view before it can be
  // opened again. The condition is false on the next pass, so it doesn't loop.
  if (!visible && showsChart) setView('Confirm size');

  // Also drops a bubble that is already on, which would otherwise reappear with the sizes.
  function goBack(): void {
    setView('Confirm size');
    hideHelp();
  }

  return (
    <ThemeSheet
      visible={visible}
      onClose={onClose}
      testID="size-sheet"
      name={view}
      closeButton={showsHelp ? 'none' : 'end'}
      onCloseButton={showsChart ? () => setView('Confirm size') : onClose}
      above={<FadingSizeHelp key={view} isShown={showsHelp} />}
      style={styles.frame}
    >
      <View style={styles.titleRow}>
        {showsChart ? (
          <Touchable accessibilityRole="button" accessibilityLabel="Back to the sizes" hitSlop={spacing.base} onPress={goBack}>
            <Arrow back size={20} color={color.black} />
          </Touchable>
        ) : null}
        <Text accessibilityRole="header" style={styles.title}>
          {view}
        </Text>
        {showsChart ? null : (
          <Touchable accessibilityRole="button" hitSlop={spacing.base} onPress={() => setView('Size chart')}>
            <Text style={styles.link}>Size chart</Text>
          </Touchable>
        )}
      </View>
      <DottedLine />
      {showsChart ? <SizeChart {...props.chartOf} /> : <Confirmation {...props} />}
    </ThemeSheet>
  );
}
