/*
 * Shows the size chart in a sheet that is opened and closed through a context, so a button
 * elsewhere on the page can open it.
 */
import {createContext, use} from 'react';
import {Image} from '#/platform/images';
import {StyleSheet} from '#/platform/views';
import {getOptimizedImageUrl} from '../../design/optimized-image';
import {ThemeSheet} from '../../design/theme-sheet';

/**
 * Without a provider above, these defaults apply: the sheet stays hidden and the calls do nothing.
 */
export const SizeChartModalContext = createContext({
  isModalVisible: false,
  setIsModalVisible(_isVisible: boolean) {},
  openSizeChartModal() {},
  closeSizeChartModal() {},
});

export function SizeChartModal({image}: {image: string}) {
  const {isModalVisible, closeSizeChartModal} = use(SizeChartModalContext);
  return (
    <ThemeSheet visible={isModalVisible} onClose={closeSizeChartModal} closeButton="end" name="Size chart">
      <Image source={getOptimizedImageUrl(image, 'pdp')} fit="contain" accessibilityLabel="Size chart" style={styles.chart} />
    </ThemeSheet>
  );
}

const styles = StyleSheet.create({chart: {width: '100%', height: 400}});
