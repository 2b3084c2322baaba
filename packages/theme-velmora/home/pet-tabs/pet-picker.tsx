/*
 * Draws the sheet that asks which pet the shopper is here for, as a row of round portraits. It
 * keeps no state: whether it shows, which tab is current and what a tap leads to come from
 * `usePetChoice` by way of `TabBlock`. The tab marked `isAll` is left out of the row, because
 * closing the sheet is what chooses it. `Portrait` takes the current pet's ring from the same two
 * gradient colours that the tab row uses.
 */
import {Icon} from '#/platform/icons';
import {Image} from '#/platform/images';
import {Gradient, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {ThemeSheet} from '../../design/theme-sheet';
import {color, dimensions, font, spacing} from '../../design/tokens';
import {currentColors, type PetTab, type TabBarAttributes} from './tabs';

interface Props {
  visible: boolean;
  tabs: PetTab[];
  /**
   * Has to be an object out of `tabs`: it is compared by identity, so an equal copy would lose its
   * coloured ring and could be tapped again.
   */
  current?: PetTab;
  attributes: TabBarAttributes;
  onChoose(tab: PetTab): void;
  onClose(): void;
}

/** Asks a new shopper for the pet. */
export function PetPicker({visible, tabs, current, attributes, onChoose, onClose}: Props) {
  // The head draws its own cross, hence `closeButton="none"`. A tab without a picture still shows
  // its name but cannot be tapped, and neither can the current one.
  return (
    <ThemeSheet visible={visible} onClose={onClose} closeButton="none" style={styles.panel}>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={styles.question}>
          Who are you shopping for today?
        </Text>
        <Touchable accessibilityRole="button" accessibilityLabel="Close" hitSlop={8} onPress={onClose} style={styles.close}>
          <Icon name="x" size={18} color="#858585" />
        </Touchable>
      </View>
      <View style={styles.pets}>
        {tabs
          .filter(({isAll}) => !isAll)
          .map((tab) => (
            <Touchable
              key={tab.key}
              testID={`pet-picker-${tab.title}`}
              accessibilityRole="button"
              disabled={tab === current || !tab.image}
              activeOpacity={0.7}
              onPress={() => onChoose(tab)}
            >
              {tab.image ? <Portrait image={tab.image} isCurrent={tab === current} attributes={attributes} /> : null}
              <Text style={styles.name}>{tab.title}</Text>
            </Touchable>
          ))}
      </View>
    </ThemeSheet>
  );
}

function Portrait({image, isCurrent, attributes}: {image: string; isCurrent: boolean; attributes: TabBarAttributes}) {
  // `||` lets an empty attribute fall back to the default as well as a missing one.
  const backgroundColor = isCurrent ? attributes.image_backgroundcolor || '#A9EDFC' : color.white;
  return (
    <Gradient
      colors={isCurrent ? currentColors(attributes) : [color.white]}
      from={[0, 0]}
      to={[1, 0]}
      style={[styles.ring, !isCurrent && styles.plainRing]}
    >
      <View style={[styles.circle, {backgroundColor}]}>
        <Image source={image} style={styles.picture} />
      </View>
    </Gradient>
  );
}

const centred = {alignItems: 'center', justifyContent: 'center'} as const;
const text = {color: color.black, textAlign: 'center', fontFamily: font.family.gotham_medium} as const;

/**
 * The ring measures 70 and the circle 65, so 2.5 of the gradient shows on each side of the circle.
 */
const styles = StyleSheet.create({
  panel: {
    minHeight: dimensions.fullHeight * 0.22,
    paddingHorizontal: 30,
    paddingVertical: spacing.semiLg,
    borderTopLeftRadius: 18,
    borderTopRightRadius: 18,
  },
  head: {flexDirection: 'row', alignItems: 'center', gap: spacing.small},
  question: {...text, flex: 1, fontSize: font.size.md},
  close: {...centred, width: 30, height: 30, borderRadius: 15, backgroundColor: '#EBEBED'},
  pets: {flexDirection: 'row', justifyContent: 'space-evenly', marginTop: spacing.md},
  ring: {...centred, alignSelf: 'center', width: 70, height: 70, borderRadius: 35},
  plainRing: {borderWidth: 1, borderColor: '#D8D6D6'},
  circle: {...centred, width: 65, height: 65, borderRadius: 33, borderWidth: 4, borderColor: color.white},
  picture: {width: 50, height: 50, borderRadius: 25},
  name: {...text, marginTop: spacing.mini, fontSize: font.size.base},
});
