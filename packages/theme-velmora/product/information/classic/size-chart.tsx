/*
 * Shows a button that opens the product's size chart picture in a sheet. The picture's address
 * comes from the product's node, and without one neither button nor sheet is drawn.
 */
import {useState} from 'react';
import {Icon} from '#/platform/icons';
import {Image} from '#/platform/images';
import {StyleSheet, Text, Touchable} from '#/platform/views';
import {face} from '../../../design/face';
import {getOptimizedImageUrl} from '../../../design/optimized-image';
import {ThemeSheet} from '../../../design/theme-sheet';
import {color, spacing} from '../../../design/tokens';
import {sizeChartImageOf} from '../../../tile/sheets/product-facts';
import type {ProductRecord} from '../../page-state';

const USUAL_LABEL = 'Size Chart';

/** The button of the older option pickers. Placed as a block it gets no product, and draws nothing. */
export function SizeChart({product, isNoChart = false}: {product?: ProductRecord; isNoChart?: boolean}) {
  // Stands before the early return so that the hook runs on each render, with or without a chart.
  const [isOpen, setOpen] = useState(false);
  const node = product?.node;
  const address = sizeChartImageOf(node);
  if (!address) return null;
  // `||` also replaces an empty text. The label names the sheet and the picture as well, and a
  // custom one such as 'Fit Guide' goes without the icon.
  const label = (node?.size_chart_button_text as {value?: string} | null | undefined)?.value || USUAL_LABEL;
  // `isNoChart` changes only the margin below the button.
  return (
    <>
      <Touchable accessibilityRole="button" onPress={() => setOpen(true)} style={[styles.pill, isNoChart && styles.gap]}>
        {label === USUAL_LABEL ? <Icon name="maximize-2" size={12} color={color.blue} /> : null}
        <Text style={styles.label}>{label}</Text>
      </Touchable>
      <ThemeSheet visible={isOpen} onClose={() => setOpen(false)} name={label} closeButton="end">
        <Image accessibilityLabel={label} source={getOptimizedImageUrl(address, 'pdp')} fit="contain" style={styles.chart} />
      </ThemeSheet>
    </>
  );
}

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-end',
    gap: spacing.mini,
    paddingHorizontal: spacing.base,
    paddingVertical: spacing.mini,
    borderRadius: 16,
    backgroundColor: color.light_blue,
  },
  gap: {marginBottom: spacing.nano},
  label: face('medium', 'mini', color.blue),
  chart: {width: '100%', height: 400},
});
