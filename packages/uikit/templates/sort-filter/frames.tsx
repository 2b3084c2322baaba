/** What the kit's two sort and filter bars share: the row of buttons and the frames of both sheets. */
import type {ReactNode} from 'react';
import {AppModal} from '#/corvana-ui/controls/app-modal';
import {useWindowSize} from '#/platform/device';
import {Sheet} from '#/platform/overlays';
import {ScrollView, StyleSheet, View} from '#/platform/views';
import {color, spacing} from '../../../corvana-ui/theme/tokens';
import {Button} from '../../buttons/button';
import {TextButton} from '../../buttons/text-button';
import {arrange} from '../../primitives/arrange';
import {CorvanaText} from '../../primitives/corvana-text';
import {glyph} from '../../primitives/glyph';
import {Layout} from '../../primitives/layout';
import {WhiteBox} from '../../primitives/white-box';
import {CloseButton} from '../../widgets/titled-sheet';

/**
 * Only the truthiness of these settings is read, so the string 'false' counts as on.
 */
export interface BarAttributes {
  show_filter?: unknown;
  show_sort?: unknown;
  largeType?: unknown;
  noIcon?: unknown;
  bottomPlacement?: unknown;
}

/**
 * The buttons only ask for a sheet to open; whether it is visible is for the caller to keep.
 */
interface ButtonsProps {
  attributes: BarAttributes;
  labels: {filter?: string; sort?: string};
  openFilter(): void;
  openSort(): void;
}

/**
 * Made once for the module, so that each render hands the buttons the same signs.
 */
const FilterSign = glyph('filter', {size: 18});
const SortSign = glyph('sliders', {size: 18});
const WhiteTick = glyph('check', {status: 'white'});

export function SortFilterButtons({attributes, labels, openFilter, openSort}: ButtonsProps) {
  const {show_filter, show_sort, largeType, noIcon, bottomPlacement} = attributes;
  // `bottomPlacement` changes the buttons only in the large look, where it turns the status from
  // 'dark' to 'light'. The small look is white in both places.
  const look = largeType
    ? {baseSize: true, outline: true, status: bottomPlacement ? 'light' : 'dark', wholeContainerStyle: styles.square}
    : {small: true, status: 'white'};
  // Only the small look draws a line at the end of each cell; large buttons stand side by side
  // without one.
  const cell = (label: string | undefined, Sign: typeof FilterSign, open: () => void) => (
    <View style={[arrange.fill, !largeType && styles.cell]}>
      <Button {...look} accessoryLeft={!noIcon && Sign} onPress={open}>
        {label}
      </Button>
    </View>
  );
  // A bar at the bottom has its line above in both looks. Elsewhere the small look has a line
  // below and the large one has none. With both `show_` settings off, the bar is still drawn, but
  // empty.
  return (
    <WhiteBox style={[styles.bar, bottomPlacement ? styles.lineAbove : !largeType && styles.lineBelow]}>
      {show_filter ? cell(labels.filter, FilterSign, openFilter) : null}
      {show_sort ? cell(labels.sort, SortSign, openSort) : null}
    </WhiteBox>
  );
}

/**
 * Both sheets pass these two on to their frame and keep no state of their own, so a sheet stays
 * open until the caller changes `visible`.
 */
export interface SheetState {
  visible: boolean;
  onClose(): void;
}

const Title = ({children}: {children?: string}) => (
  <CorvanaText category="bodyParagraphBold" status="demiDark" accessibilityRole="header" style={arrange.fill}>
    {children}
  </CorvanaText>
);

interface FilterSheetProps extends SheetState {
  texts: {title?: string; clear?: string; apply?: string};
  isEmpty: boolean;
  onClear(): void;
  onApply(): void;
  children: ReactNode;
}

/**
 * Used twice, as the sheet's greatest share of the window and for the panel's own height: 680 in a
 * window 800 high. The panel therefore keeps its size however few filters it holds.
 */
const FILTER_SHARE = 0.85;

/**
 * What is left in `sheet` after the destructuring is `visible` and `onClose`. Clearing and
 * applying only call back, so a caller that wants the sheet to close after either must do that
 * itself.
 */
export function FilterSheet({texts, isEmpty, onClear, onApply, children, ...sheet}: FilterSheetProps) {
  const {height} = useWindowSize();
  return (
    <Sheet {...sheet} testID="modal" maxHeight={FILTER_SHARE}>
      <WhiteBox style={[styles.panel, {height: height * FILTER_SHARE}]}>
        <View style={[arrange.row, styles.head]}>
          <CloseButton status="light" onPress={sheet.onClose} />
          <Title>{texts.title}</Title>
          <TextButton status="light" tint="danger" onPress={onClear}>
            {texts.clear}
          </TextButton>
          <Button small status="dark" accessoryLeft={WhiteTick} onPress={onApply}>
            {texts.apply}
          </Button>
        </View>
        <Layout blank={isEmpty} message="No filters available" iconName="filter" style={arrange.fill}>
          <ScrollView contentContainerStyle={{paddingBottom: spacing.lg}}>{children}</ScrollView>
        </Layout>
      </WhiteBox>
    </Sheet>
  );
}

/**
 * `Option` is whatever the caller sorts by, and `onSelect` gets the same object back. Without
 * `isCurrent` no option is marked.
 */
interface SortSheetProps<Option> extends SheetState {
  title?: string;
  isAtBottom?: boolean;
  options: Option[];
  isCurrent?(option: Option): boolean;
  onSelect(option: Option): void;
}

export function SortSheet<Option extends {label?: string}>(props: SortSheetProps<Option>) {
  // The content is built once and then put into one of two frames, so a change to the list shows
  // in both.
  const {title, isAtBottom, options, isCurrent, onSelect, ...sheet} = props;
  const content = (
    <WhiteBox style={isAtBottom ? styles.bottomCard : styles.card}>
      <View style={[arrange.row, styles.head]}>
        <Title>{title}</Title>
        <CloseButton status="light" onPress={sheet.onClose} />
      </View>
      <ScrollView contentContainerStyle={styles.options}>
        {options.map((option, place) => {
          // The marked option is filled and ticked, the others are outlined. The comparison is the
          // caller's, since options may be equal without being the same object.
          const isMarked = isCurrent?.(option);
          return (
            <Button
              key={place}
              small
              block
              status="demiDark"
              outline={!isMarked}
              accessoryLeft={isMarked && WhiteTick}
              onPress={() => onSelect(option)}
            >
              {option.label}
            </Button>
          );
        })}
      </ScrollView>
    </WhiteBox>
  );
  // At the bottom the card spans the sheet and only its upper corners are round. Otherwise it is
  // 80% wide, in a modal that slides in.
  return isAtBottom ? (
    <Sheet {...sheet} testID="modal" swipe={false}>
      {content}
    </Sheet>
  ) : (
    <AppModal {...sheet} testID="modal" motion="slide">
      {content}
    </AppModal>
  );
}

/**
 * `flexShrink` lets a long list give way to the room there is, so that it scrolls, and `overflow`
 * trims the head's background to the round corners. `as const` keeps 'hidden' a literal type, as a
 * style needs, where it would otherwise widen to string.
 */
const roundTop = (radius: number) =>
  ({flexShrink: 1, overflow: 'hidden', borderTopLeftRadius: radius, borderTopRightRadius: radius}) as const;

const styles = StyleSheet.create({
  bar: {flexDirection: 'row'},
  lineBelow: {borderBottomWidth: 1, borderColor: color.light},
  lineAbove: {borderTopWidth: 1, borderColor: '#DDDDDD'},
  cell: {borderEndWidth: 1, borderColor: color.light},
  square: {borderRadius: 0},
  panel: roundTop(16),
  head: {padding: spacing.small, backgroundColor: color.light},
  card: {flexShrink: 1, alignSelf: 'center', width: '80%', borderRadius: 8, overflow: 'hidden'},
  bottomCard: roundTop(8),
  options: {gap: spacing.small, padding: spacing.base},
});
