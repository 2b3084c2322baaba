/*
 * Draws a note in a box whose beak points at the chosen card. Tooltip decides from the product's
 * kind and data whether there is a note, shapeOf turns the card's position into margins, beak
 * place and rotation, and TooltipNote fills the box. The variant's info comes from the page state,
 * and a tap on the note opens the size chart through SizeChartModalContext.
 */
import {memo, use} from 'react';
import {Chevron} from '#/corvana-ui/atoms/chevron';
import {isRtl, useWindowSize} from '#/platform/device';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import type {Metafields} from '../../backend/products';
import {color, font, spacing} from '../../design/tokens';
import {usePdpState} from '../page-state';
import {SizeChartModalContext} from './size-chart-modal';
import {INSET, styles as shared} from './styles';

interface Subject {
  sizeChartImage?: string;
  isPharmacyTag: boolean;
}

/**
 * Without a chart image the info stands as plain text; with one the whole note becomes a button.
 */
function TooltipNote({sizeChartImage, variantMetafields}: Subject & {variantMetafields?: Metafields}) {
  const {openSizeChartModal} = use(SizeChartModalContext);
  const info = variantMetafields?.variant_info ? <Text style={styles.info}>{variantMetafields.variant_info}</Text> : null;
  if (!sizeChartImage) return info;
  return (
    <Touchable accessibilityRole="button" activeOpacity={0.6} onPress={openSizeChartModal} style={shared.inLine}>
      <View style={styles.lines}>
        {info}
        <Text style={styles.hint}>
          Refer <Text style={[shared.link, styles.underlined]}>Size chart</Text> for accurate measurements
        </Text>
      </View>
      <Chevron size={18} color={color.orange_text} />
    </Touchable>
  );
}

/** A square on its corner, of which one half shows. */
const BEAK = 15;
/**
 * Turns a wanted centre into the offset of the edge: 100 gives 92.5.
 */
const beakAt = (middle: number) => middle - BEAK / 2;

/** The beak points up at the chosen card, or to the side on which that has left the row. All is told from where the row begins. */
function shapeOf(position: number, width: number) {
  const room = 0.028 * width;
  // Half the box's height, less half the beak, centres it on the side.
  const atSide = {top: '50%', marginTop: beakAt(0)} as const;
  if (position < 0) return {side: 'start', box: {marginStart: room}, beak: {...atSide, start: beakAt(-0.5)}, turn: -45};
  // In a row 350 wide, a position from 314 on counts as having left at the end.
  if (position >= width - 36) return {side: 'end', box: {marginEnd: room}, beak: {...atSide, end: beakAt(-0.5)}, turn: 135};
  // A position of 100 puts the beak's centre at 118.5, so its start at 111.
  return {side: 'top', beak: {top: beakAt(-0.5), start: beakAt(position + 18.5)}, turn: 45};
}

/** Says whom the chosen size fits, or what a medicine's pack holds. */
export const Tooltip = memo(function Tooltip({tooltipPosition, ...subject}: Subject & {tooltipPosition: number}) {
  const variantMetafields = usePdpState('variantMetafields');
  const {width} = useWindowSize();
  const hasInfo = Boolean(variantMetafields?.variant_info);
  // A medicine needs the info text, anything else a chart image; info alone is not enough there.
  if (subject.isPharmacyTag ? !hasInfo : !subject.sizeChartImage) return null;
  const {side, box, beak, turn} = shapeOf(tooltipPosition, width - 2 * INSET);
  return (
    <View style={[styles.box, box, {minHeight: hasInfo && !subject.isPharmacyTag ? 57 : 42}]}>
      <View
        testID={`variant-callout-${side}`}
        style={[styles.beak, beak, {transform: [{rotate: `${isRtl() ? -turn : turn}deg`}]}]}
      />
      <TooltipNote {...subject} variantMetafields={variantMetafields} />
    </View>
  );
});

/**
 * Box and beak share these colours, so the beak's unbordered half blends into the box.
 */
const paper = {borderColor: color.lightOrange, backgroundColor: '#FFF5EB'};

const styles = StyleSheet.create({
  box: {
    ...paper,
    justifyContent: 'center',
    marginTop: spacing.mini,
    paddingHorizontal: spacing.base,
    paddingVertical: spacing.small,
    borderWidth: 1,
    borderRadius: 8,
  },
  beak: {...paper, position: 'absolute', width: BEAK, height: BEAK, borderTopWidth: 1, borderStartWidth: 1},
  lines: {flex: 1, gap: 3},
  info: {fontFamily: font.family.lato_bold, fontSize: font.size.small, color: color.textInputColor},
  hint: {fontFamily: font.family.lato_regular, fontSize: font.size.small, color: color.drawerTextBody},
  underlined: {textDecorationLine: 'underline'},
});
