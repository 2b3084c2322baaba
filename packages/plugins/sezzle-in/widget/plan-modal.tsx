/*
 * Draws a full-screen explanation of paying in four parts: when each part is due, what the terms
 * promise and a button that leads to a help page. The caller decides whether it is visible and
 * supplies the days between payments. `Plan` turns these into dates through `dueDates`, and
 * `learnMore` opens the help page.
 */
import {getOption} from '#/corvana-core/settings/build-config';
import {useTexts} from '#/corvana-screens/texts/translations';
import {AppTouchable} from '#/corvana-ui/atoms/app-touchable';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Image} from '#/platform/images';
import {canOpenUrl, openUrl} from '#/platform/links';
import {Modal} from '#/platform/overlays';
import {ScrollView, StyleSheet, View} from '#/platform/views';
import background from './assets/background.svg';
import logo from './assets/logo-color.svg';
import first from './assets/payment-1.svg';
import second from './assets/payment-2.svg';
import third from './assets/payment-3.svg';
import fourth from './assets/payment-4.svg';
import {dueDates} from './terms';

const INK = '#392558';
/**
 * In the order of the payments. `Plan` picks the picture by the place of its date, so there must
 * be at least as many here as `dueDates` returns, which is four.
 */
const CIRCLES = [first, second, third, fourth];
/**
 * Each entry is drawn as a group with its parts one below the other. The first part is the key of
 * the group and each part the key of its line, so the first parts must differ from each other, as
 * must the parts within an entry.
 */
const DETAILS = [
  ['No Interest, Ever', ' Plus no fees if you pay on time'],
  ['No Impact to Your ', ' Credit Score'],
  ['Instant Approval', 'Decisions'],
];

/**
 * Both the check and the opening stand inside the `try`, so a failure of either is logged and does
 * not reject the promise that the press handler returns. The modal stays open in any case.
 */
async function learnMore(): Promise<void> {
  // Put together at the press and not on loading, so the option is read as it is by then.
  const address = `${getOption('sezzleHelpBaseUrl', '')}/support/solutions/81000185067`;
  try {
    if (await canOpenUrl(address)) await openUrl(address, {byPress: true});
    else console.log(`This address cannot be opened: ${address}`);
  } catch (error) {
    console.error("Sezzle's help could not be opened:", error);
  }
}

/**
 * Four equal columns over a thin line. An interval of 14 gives today and the dates 14, 28 and 42
 * days later. The places never change their order, so the index can serve as key.
 */
const Plan = ({interval}: {interval: number}) => (
  <View style={styles.plan}>
    <View style={styles.thread} />
    {dueDates(interval).map((date, place) => (
      <View key={place} style={styles.payment}>
        <Image source={CIRCLES[place]!} style={styles.circle} />
        <ThemeText fontFamily="bold" color={INK}>
          25%
        </ThemeText>
        <ThemeText size="sm" color={INK}>
          {date}
        </ThemeText>
      </View>
    ))}
  </View>
);

/**
 * Keeps no state of its own: the cross and the modal itself both call `onClose`, and the caller
 * must then pass `visible` as false for it to go.
 */
export function PlanModal({visible, interval, onClose}: {visible: boolean; interval: number; onClose(): void}) {
  const {t} = useTexts();
  return (
    <Modal visible={visible} onClose={onClose} place="full" motion="fade" name="Sezzle">
      <ScrollView style={styles.backdrop} contentContainerStyle={styles.centre}>
        <View style={styles.card}>
          <Image source={background} style={StyleSheet.absoluteFill} />
          <AppTouchable accessibilityLabel={t('Close')} onPress={onClose} style={styles.close}>
            <ThemeText size="md" color={INK}>
              X
            </ThemeText>
          </AppTouchable>
          <Image source={logo} fit="contain" style={styles.logo} />
          <ThemeText accessibilityRole="header" fontFamily="bold" size="lg" color={INK} style={styles.centred}>
            Sezzle it now. Pay us back later
          </ThemeText>
          <Plan interval={interval} />
          {DETAILS.map((lines) => (
            <View key={lines[0]}>
              {lines.map((line) => (
                <ThemeText key={line} color={INK} style={styles.centred}>
                  {line}
                </ThemeText>
              ))}
            </View>
          ))}
          <ThemeText fontFamily="bold" color={INK} style={styles.centred}>
            {'Just select "Sezzle" at checkout!'}
          </ThemeText>
          <AppTouchable accessibilityRole="link" onPress={learnMore} style={styles.button}>
            <ThemeText fontFamily="medium" color="#ffffff">
              learn more
            </ThemeText>
          </AppTouchable>
        </View>
      </ScrollView>
    </Modal>
  );
}

/**
 * Some sizes depend on each other. Four equal columns take 25% each, so the thread's margins of
 * 12.5% let it run from the middle of the first circle to the middle of the last. Its top of 20 is
 * half the circle's height of 40. The card's hidden overflow cuts the background picture at the
 * round corners.
 */
const styles = StyleSheet.create({
  backdrop: {flex: 1, backgroundColor: 'rgba(0, 0, 0, 0.6)'},
  centre: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: 32},
  card: {
    width: '90%',
    alignItems: 'center',
    gap: 18,
    padding: 24,
    borderRadius: 16,
    overflow: 'hidden',
    backgroundColor: '#ffffff',
  },
  close: {position: 'absolute', top: 0, end: 0, padding: 16},
  logo: {width: 128, height: 32},
  centred: {textAlign: 'center'},
  plan: {flexDirection: 'row', alignSelf: 'stretch'},
  thread: {position: 'absolute', top: 20, left: '12.5%', right: '12.5%', height: 1, backgroundColor: '#cbb8e6'},
  payment: {flex: 1, alignItems: 'center', gap: 2},
  circle: {width: 40, height: 40},
  button: {paddingHorizontal: 28, paddingVertical: 12, borderRadius: 24, backgroundColor: INK},
});
