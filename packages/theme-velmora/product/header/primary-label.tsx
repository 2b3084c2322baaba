/*
 * Turns a product's label text into a coloured ribbon with an icon, or into nothing. The text is
 * matched against the words in `KINDS`, and the match gives the icon and gradient that `Label`
 * draws around the unchanged text.
 */
import {Image, type ImageSource} from '#/platform/images';
import {Gradient, StyleSheet, View} from '#/platform/views';
import {TargetText, TargetView} from '../../design/campaign-target';
import {face, mostIn} from '../../design/face';
import {color, spacing} from '../../design/tokens';
import paw from './paw.svg';
import stethoscope from './stethoscope.svg';

/** The first kind whose word the label holds counts. */
const KINDS = [
  {word: 'vet', icon: stethoscope, colors: ['#487AE0', '#053DB1']},
  {word: 'velmora', icon: paw, colors: ['#3D4F02', '#3D4F02']},
];

/** Marks a product that the shop or its vets stand behind. Other labels are not shown. */
export function PrimaryLabel({text = ''}: {text?: string}) {
  // The match ignores case and finds the word anywhere in the text: 'Vet Approved' gives the
  // stethoscope, and so does 'Velmora Vet Pick', as `vet` stands first. An empty text matches
  // nothing.
  const kind = KINDS.find(({word}) => text.toLowerCase().includes(word));
  return kind ? (
    <TargetView label="product-label-container" style={styles.holder}>
      <Label colors={kind.colors} icon={kind.icon} text={text} />
    </TargetView>
  ) : null;
}

function Label({colors, icon, text}: {colors: string[]; icon: ImageSource; text: string}) {
  return (
    <Gradient colors={colors} from={[0, 0]} to={[1, 0]} style={styles.label}>
      <TargetView label="label-icon">
        <Image source={icon} fit="contain" style={styles.icon} />
      </TargetView>
      <TargetText
        label="label-text"
        maxFontSizeMultiplier={mostIn(styles.label.height, styles.text.fontSize)}
        style={styles.text}
      >
        {text}
      </TargetText>
      <View style={styles.notch} />
    </Gradient>
  );
}

/**
 * The notch is a white square turned by 45 degrees. Its centre lies 2 beyond the end edge and half
 * its diagonal is about 11.3, so it cuts some 9.3 into the ribbon, within the 20 of `paddingEnd`;
 * `holder` clips the rest.
 */
const styles = StyleSheet.create({
  holder: {alignSelf: 'flex-start', overflow: 'hidden', borderTopStartRadius: 4, borderBottomStartRadius: 4},
  label: {height: 22, flexDirection: 'row', alignItems: 'center', gap: spacing.mini, paddingStart: spacing.small, paddingEnd: 20},
  icon: {width: 13, height: 13},
  text: face('medium', 'nano', color.white),
  notch: {
    position: 'absolute',
    top: 3,
    end: -10,
    width: 16,
    height: 16,
    transform: [{rotate: '45deg'}],
    backgroundColor: color.white,
  },
});
