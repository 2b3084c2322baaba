import type {ComponentType, ReactNode} from 'react';
import type {ScrollOffset} from '#/platform/motion/scroll-offset';
import {HeaderBackButton, type StackNavigationOptions} from '#/platform/navigation';
import {StyleSheet, View, type ViewProps} from '#/platform/views';
import {TitleText} from './title';

type NavigatorHeaderProps = Parameters<NonNullable<StackNavigationOptions['header']>>[0];

export interface ScrollingBarProps extends NavigatorHeaderProps {
  /** How far the page is scrolled. */
  scrolled: ScrollOffset;
  /** How far the header can be pushed away. */
  mostHidden: number;
  height: number;
  statusBarHeight: number;
  backgroundColor?: string;
  /** Clear at the top of the page, opaque after two header heights. */
  isTransparent: boolean;
  hasShadow: boolean;
}

interface Movement {
  /** Draws the header and its ground, with the styles below. */
  Box: ComponentType<ViewProps>;
  moving?: object;
  appearing: object;
}

/** As it stands at the top of the page. */
export function StillBar(props: ScrollingBarProps) {
  return <ScrollingBar {...props} Box={View} appearing={{opacity: props.isTransparent ? 0 : 1}} />;
}

/** The navigator's header, with the same parts, but able to move with the page below it. */
export function ScrollingBar({Box, moving, appearing, ...props}: ScrollingBarProps & Movement) {
  const {options, height, isTransparent} = props;
  const {left, title, right} = partsOf(props);
  const isCentred = options.headerTitleAlign === 'center';
  return (
    <Box pointerEvents="box-none" testID="moving-header" style={[{height, paddingTop: props.statusBarHeight}, moving]}>
      <Box
        pointerEvents={isTransparent ? 'none' : 'auto'}
        style={[StyleSheet.absoluteFill, {backgroundColor: props.backgroundColor}, props.hasShadow && styles.shadow, appearing]}
      />
      <View pointerEvents="box-none" style={styles.row}>
        <View style={[styles.side, isCentred && styles.wide]}>{left}</View>
        <View style={[styles.title, {marginStart: left ? 4 : 16}]}>{title}</View>
        <View style={[styles.side, styles.wide, styles.end]}>{right}</View>
      </View>
    </Box>
  );
}

function partsOf({options, back, navigation}: NavigatorHeaderProps): Record<'left' | 'title' | 'right', ReactNode> {
  const {headerLeft, headerTitle, headerRight, headerTintColor: tintColor, title = ''} = options;
  const button = {tintColor, canGoBack: Boolean(back), onPress: back && navigation.goBack};
  return {
    left: headerLeft ? headerLeft(button) : back && <HeaderBackButton {...button} />,
    title:
      typeof headerTitle === 'function' ? headerTitle({children: title, tintColor}) : <TitleText title={headerTitle ?? title} />,
    right: headerRight?.(button),
  };
}

const styles = StyleSheet.create({
  shadow: {shadowColor: '#000', shadowOffset: {width: 0, height: 2}, shadowOpacity: 0.04, shadowRadius: 4, elevation: 1},
  row: {flex: 1, flexDirection: 'row', alignItems: 'stretch'},
  side: {flexDirection: 'row', alignItems: 'center'},
  wide: {flexGrow: 1, flexBasis: 0},
  end: {justifyContent: 'flex-end'},
  title: {flexShrink: 1, justifyContent: 'center', marginEnd: 16},
});
