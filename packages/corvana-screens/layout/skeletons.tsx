/*
 * Draws grey placeholders while a page loads. `ActivityIndicator` picks a drawing function by name
 * and puts its result inside one accessible progress bar. The drawings are put together from the
 * same few parts, which take their colours and spacing from the sheet at the end.
 */
import type {ReactNode} from 'react';
import {Skeleton, View, type ViewStyle} from '#/platform/views';
import {createStyleSheet, useStyles} from '../styles/sheet';

const shapes: Record<string, () => ReactNode> = {
  home: () => (
    <Page>
      <Bar height={180} />
      <Tiles />
      <Bar width={180} height={30} margin={6} />
      <ProductRow />
    </Page>
  ),
  'product-detail': () => (
    <Page>
      <Bar height={400} />
      <Bar height={120} top={8} />
      {[1, 2, 3, 4].map((row) => (
        <Bar key={row} height={50} top={8} />
      ))}
    </Page>
  ),
  'product-grid': () => (
    <Page>
      {[1, 2, 3, 4, 5, 6].map((row) => (
        <ProductRow key={row} />
      ))}
    </Page>
  ),
  'product-scroller': () => (
    <Page>
      <View style={{width: '120%'}}>
        <ProductRow isWhole />
      </View>
    </Page>
  ),
  // Stands without `Page`, so the tiles do not get its padding of 8.
  grid: () => <Tiles />,
  normal: () => (
    <Page>
      {[0, 8, 8, 8].map((top, row) => (
        <Bar key={row} height={150} top={top} />
      ))}
    </Page>
  ),
};

/** Placeholder in the shape of the page that is loading. */
export function ActivityIndicator({type = 'normal'}: {type?: string}) {
  const {styles} = useStyles(sheet);
  // Asks for own members only: a type such as 'constructor' would otherwise find what every object
  // inherits. Unknown types get the normal shape.
  const draw = Object.hasOwn(shapes, type) ? shapes[type] : shapes.normal;
  return (
    <Skeleton accessible accessibilityRole="progressbar" accessibilityLabel="Loading">
      <View style={styles.rows}>{draw?.()}</View>
    </Skeleton>
  );
}

function Page({children}: {children: ReactNode}) {
  const {styles} = useStyles(sheet);
  return <View style={styles.page}>{children}</View>;
}

type BarProps = {width?: ViewStyle['width']; height: number; top?: number; margin?: number; radius?: number};

/**
 * `top` wins over `margin` for the space above, and a `top` of 0 counts. With `margin` 6 and no
 * `top`, the bar has 6 on all sides.
 */
function Bar({width = '100%', height, top, margin, radius = 8}: BarProps) {
  const {styles} = useStyles(sheet);
  return <View style={[styles.box, {width, height, margin, marginTop: top ?? margin, borderRadius: radius}]} />;
}

/** A whole tile has sizes and a button, so that what stands below the row stays in its place when the products come. */
function ProductRow({isWhole = false}) {
  // A plain card is 190 high: bars of 120, 20 and 20, gaps of 8 and 6, padding of 16. A whole one
  // comes to 326.
  const {styles} = useStyles(sheet);
  return (
    <View style={styles.row}>
      {['first', 'second'].map((card) => (
        <View key={card} style={styles.card}>
          <Bar height={isWhole ? 180 : 120} />
          <Bar height={20} top={8} radius={4} />
          <Bar width={80} height={20} top={6} radius={4} />
          {isWhole ? (
            <>
              <Bar height={20} top={8} radius={4} />
              <Bar height={36} top={12} />
            </>
          ) : null}
        </View>
      ))}
    </View>
  );
}

/**
 * Each tile takes 122 with its margins, so three stand in a row from a width of 366, and two below
 * that.
 */
function Tiles() {
  const {styles} = useStyles(sheet);
  return (
    <View style={styles.tiles}>
      {[1, 2, 3, 4, 5, 6].map((tile) => (
        <View key={tile} style={[styles.box, styles.tile]} />
      ))}
    </View>
  );
}

/**
 * Can stand below its users, since they read it only when they are drawn.
 */
const sheet = createStyleSheet(({colors}) => ({
  rows: {width: '100%', padding: 4, flexDirection: 'row', flexWrap: 'wrap'},
  page: {width: '100%', padding: 8},
  box: {backgroundColor: colors.loading},
  row: {flexDirection: 'row'},
  card: {width: '50%', padding: 8},
  tiles: {width: '100%', marginTop: 8, flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between'},
  tile: {width: 110, height: 110, margin: 6, borderRadius: 16},
}));
