/*
 * Turns the stored attributes of a personal banner into a pressable area with a picture, lines of
 * text and a button face. Each group's text is cut into lines at `$`, filled, and cut again at its
 * markers into segments, while `lineStyles` reads the looks from the same record. The one piece of
 * state is the picture's measured shape, which lives in `Backdrop`.
 */
import {useState} from 'react';
import {wholeNumber} from '#/corvana-core/settings/readings';
import {getUser} from '#/corvana-core/state/user';
import type {Action, BlockViewProps} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {addressOf, recordOf, textOf} from '#/corvana-screens/core-blocks/attributes';
import {ratioOf} from '#/corvana-screens/core-blocks/picture-shape';
import {PressArea} from '#/corvana-screens/core-blocks/press-area';
import {Arrow} from '#/corvana-ui/atoms/chevron';
import {osName, useWindowSize} from '#/platform/device';
import {Image} from '#/platform/images';
import {type FlexAlignType, StyleSheet, Text, View} from '#/platform/views';
import {color} from '../../design/tokens';
import {bannerAction} from './banner-action';
import {
  alignmentOf,
  buttonStyles,
  type LineStyles,
  lineStyles,
  type StyleRecord,
  TEXT_GROUPS,
  type TextGroup,
  textBoxStyle,
} from './banner-styles';
import {usePlaceholders} from './placeholders';
import {parseBoldTextAndBackgroundColor} from './segments';

/**
 * Each part has its record under `<part>_styles`, and any of them may be missing.
 */
type Part = TextGroup | 'container' | 'button';

interface Attributes extends Partial<Record<`${Part}_styles`, StyleRecord>> {
  background_image_url?: string;
  corvanaAction?: Action;
  /**
   * JSON text with the words for placeholders, such as `{"petname":"your pet"}`.
   */
  pet_details?: string;
}

/** A banner whose words name the customer or the pet. */
export function DynamicBannerBlock({attributes}: BlockViewProps<Attributes>) {
  const {corvanaAction} = attributes;
  const fill = usePlaceholders(attributes.pet_details);
  const isIos = osName() === 'ios';
  const picture = addressOf(attributes.background_image_url);
  // A missing record becomes an empty one, so the style readers give their defaults instead of
  // failing.
  const partOf = (part: Part) => recordOf(attributes[`${part}_styles`]) ?? {};
  // The sub heading's alignment places the lines of all three groups.
  const alignSelf = alignmentOf(partOf('sub_heading').sub_heading_text_align) ?? 'flex-start';

  // The text is cut before it is filled, so a `$` in a customer's name starts no new line: "How is
  // $ {petname}?" gives "How is" and "Bruno?". The groups come in the order of `TEXT_GROUPS`. One
  // without text still gives a single empty line, whose box keeps its margins and padding.
  const lines = (Object.keys(TEXT_GROUPS) as TextGroup[]).flatMap((group) => {
    const look = lineStyles(group, partOf(group), isIos);
    return (textOf(partOf(group)[group]) ?? '')
      .split('$')
      .map((line, place) => <Line key={`${group}-${place}`} text={fill(line.trim())} look={look} alignSelf={alignSelf} />);
  });

  // The user is read at the tap, not at the render, so someone who has signed in meanwhile is
  // known. A height of 0 is left unset, and the words then decide it, as the picture lies outside
  // the flow. The key on `Backdrop` makes a new address start unmeasured instead of with the old
  // picture's shape.
  return (
    <PressArea
      activeOpacity={0.9}
      onPress={corvanaAction ? () => handleAction(bannerAction(corvanaAction, getUser())) : undefined}
      style={{height: wholeNumber(partOf('container').container_height, 0) || undefined}}
    >
      {picture ? <Backdrop key={picture} address={picture} /> : null}
      <View style={textBoxStyle(partOf('container'), isIos)}>
        {lines}
        {partOf('button').show_button ? <ButtonFace record={partOf('button')} /> : null}
      </View>
    </PressArea>
  );
}

/** Fitted into the window, whatever the banner's own height. */
function Backdrop({address}: {address: string}) {
  // Width divided by height, unknown until the picture has loaded.
  const [ratio, setRatio] = useState<number>();
  const room = useWindowSize();
  // The largest size that fits both ways. In a window of 400 by 800, a ratio of 2 gives min(400,
  // 1600) = 400 by 200, and a ratio of 0.25 gives min(400, 200) = 200 by 800.
  const width = ratio ? Math.min(room.width, room.height * ratio) : room.width;
  return (
    <Image
      source={address}
      fit="contain"
      pointerEvents="none"
      onLoad={(size) => setRatio(ratioOf(size))}
      onError={(message) => console.error('Failed to load image size:', message)}
      // Unmeasured, it would flash in the middle of a box as high as the window.
      style={[styles.backdrop, {width, height: ratio ? width / ratio : room.height, opacity: ratio ? 1 : 0}]}
    />
  );
}

/**
 * An empty text draws the box alone, so its padding, border and background stay. Segments are
 * keyed by their place, which is enough because they hold no state.
 */
function Line({text, look, alignSelf}: {text: string; look: LineStyles; alignSelf: FlexAlignType}) {
  return (
    <View style={[look.box, styles.line, {alignSelf}]}>
      {text ? (
        <View style={[styles.segments, look.stretch]}>
          {parseBoldTextAndBackgroundColor(text).map((segment, place) =>
            segment.kind === 'highlighted' ? (
              <View key={place} style={look.highlight}>
                <Text style={look.highlightText}>{segment.text}</Text>
              </View>
            ) : (
              <Text key={place} style={[look.text, styles.line, segment.kind === 'bold' && styles.bold]}>
                {segment.text}
              </Text>
            ),
          )}
        </View>
      ) : null}
    </View>
  );
}

/** It only looks like one: the whole banner is the button. */
function ButtonFace({record}: {record: StyleRecord}) {
  const {box, label} = buttonStyles(record);
  return (
    <View style={[styles.button, box]}>
      <Text style={label}>{textOf(record.button_text)}</Text>
      <Arrow size={8} color={color.white} />
    </View>
  );
}

/**
 * `bold` comes last in a segment's styles and so overrides the group's own weight. `line` and
 * `segments` are held to the full width, so that long words wrap inside the text box.
 */
const styles = StyleSheet.create({
  backdrop: {position: 'absolute', top: 0, start: 0},
  line: {maxWidth: '100%'},
  segments: {maxWidth: '100%', flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline'},
  bold: {fontWeight: 'bold'},
  button: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4},
});
