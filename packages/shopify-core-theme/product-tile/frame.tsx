/** What all three layouts are built on: the pressable frame, the picture, and the title. */
import {type ComponentType, type ReactNode, useState} from 'react';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {AppImage, type ResizeMode} from '#/corvana-ui/atoms/app-image';
import {AppTouchable} from '#/corvana-ui/atoms/app-touchable';
import {useSurface} from '#/corvana-ui/atoms/surface';
import {ratingColor} from '#/corvana-ui/cards/rating';
import {Badge} from '#/corvana-ui/controls/badge';
import {useWindowSize} from '#/platform/device';
import {Icon} from '#/platform/icons';
import {RowCover} from '#/platform/overlays/cover';
import {type StyleProp, StyleSheet, View, type ViewStyle} from '#/platform/views';
import {type GridAttributes, type LayoutProps, stylesOf} from './attributes';
import type {Tile} from './use-tile';

interface Part {
  of: LayoutProps;
  tile: Tile;
  children?: ReactNode;
}

function widthInGrid({gridViewListing, dynamicColumn, flashListComponent, numColumns, numColumnsDefault}: GridAttributes) {
  if (dynamicColumn || (gridViewListing && flashListComponent)) return '100%';
  return gridViewListing ? (`${100 / (Number(numColumns) || Number(numColumnsDefault) || 1)}%` as const) : undefined;
}

/** In a row that scrolls sideways, layouts two and three are wider on a tablet. */
export function useCardInRow(): ViewStyle {
  const {width, height} = useWindowSize();
  return {width: height / width < 1.6 ? 300 : 196, marginStart: 12};
}

/** A press anywhere but on a control opens the product. Controls cannot lie inside a button, so for screen readers that is the title. */
export function Frame({
  of: {attributes, clientId, blocksViewItemIndex = 0},
  tile,
  inRow,
  style,
  children,
}: Part & {inRow: ViewStyle; style?: ViewStyle}) {
  const {ground} = useSurface();
  const width = widthInGrid(attributes);
  return (
    <AppTouchable
      testID={clientId}
      accessibilityRole="none"
      accessible={false}
      focusable={false}
      onPress={() => tile.openProduct()}
      style={[styles.frame, {backgroundColor: ground}, width === '100%' ? styles.inCell : width ? {width} : inRow, style]}
    >
      {children}
      {/* Here a tap on a heart brings the next product to its place. */}
      {tile.isWishlistPage ? <RowCover key={tile.productNode.id} place={blocksViewItemIndex} /> : null}
    </AppTouchable>
  );
}

export function TitleButton({tile, children}: Omit<Part, 'of'>) {
  return (
    <AppTouchable onPress={() => tile.openProduct()} style={styles.title}>
      {children}
    </AppTouchable>
  );
}

interface PictureProps {
  tile: Tile;
  isSmall?: boolean;
  resizeMode?: ResizeMode;
  style?: StyleProp<ViewStyle>;
  imageStyle?: ViewStyle;
  /** What lies over it. */
  children?: ReactNode;
}

export function Picture({tile: {imageRatio, imageUrl: uri, productNode}, isSmall, children, ...props}: PictureProps) {
  const [failed, setFailed] = useState<string>();
  const box: ViewStyle = isSmall ? {width: 100, height: imageRatio * 80} : {width: '100%', aspectRatio: 1 / imageRatio};
  return (
    <View style={[styles.picture, box, props.style]}>
      {!uri || uri === failed ? (
        <View style={styles.noPicture}>
          <Icon name="image" size={32} color="#94A3B8" />
        </View>
      ) : null}
      {uri ? (
        <AppImage
          uri={uri}
          recyclingKey={productNode.id}
          resizeMode={props.resizeMode}
          onError={() => setFailed(uri)}
          onLoad={() => setFailed(undefined)}
          style={[StyleSheet.absoluteFill, props.imageStyle]}
        />
      ) : null}
      {children}
    </View>
  );
}

const RATING_COLOURS = {good: '#16A34A', fair: '#F59E0B', poor: '#4B5563'};

/** The stars, and beside them what a reviews plugin shows. */
export function Reviews({of, tile: {average_rating: rating}}: Part) {
  // Some services tell -1 for a product that nobody has rated.
  const stars = Number(rating);
  const OfPlugin = applyFilters<ComponentType<{attributes: unknown}>>('corvana-product-grid-reviews', Nothing);
  return (
    <>
      {stars > 0 ? (
        <Badge
          text={rating}
          iconName="star"
          color={ratingColor(stars, RATING_COLOURS)}
          customStyles={stylesOf(of).rating_badge}
        />
      ) : null}
      <OfPlugin attributes={of.attributes} />
    </>
  );
}

const Nothing = () => null;

const styles = StyleSheet.create({
  frame: {padding: 4, paddingBottom: 12},
  inCell: {width: '100%', flexGrow: 1},
  title: {flexShrink: 1, flexGrow: 1},
  picture: {borderRadius: 10, overflow: 'hidden'},
  noPicture: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#94A3B822'},
});

const corner = {position: 'absolute', flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-start', gap: 4} as const;

export const corners = StyleSheet.create({
  topStart: {...corner, top: 6, start: 6, maxWidth: '90%'},
  topEnd: {...corner, top: 6, end: 6},
  bottomEnd: {...corner, bottom: 6, end: 6, gap: 6},
});
