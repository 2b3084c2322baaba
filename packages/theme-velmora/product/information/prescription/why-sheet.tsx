/*
 * Tells the customer in a sheet why a prescription is asked for. The caller owns whether the sheet
 * is open, and WhySheet passes that and the close callback straight on to ThemeSheet, with no
 * state of its own. The body is a title strip followed by one row for each entry of REASONS, so
 * the wording can change without touching the layout.
 */
import {StyleSheet, View} from '#/platform/views';
import {TargetText, TargetView} from '../../../design/campaign-target';
import {face} from '../../../design/face';
import {RoundIcon} from '../../../design/round-icon';
import {ThemeSheet} from '../../../design/theme-sheet';
import {color, spacing} from '../../../design/tokens';

/**
 * The label is the React key and also the stem of two target labels, such as book-open's
 * in-accordance-with-the-law-header and -content, so it must be unique. The line breaks inside the
 * texts are real ones and show as such.
 */
const REASONS = [
  {
    label: 'provide-right-medicines',
    icon: 'check-circle',
    heading: 'Provide right medicines',
    text: 'Prescriptions are complex documents. We proof\nread and recheck at various steps to provide you\nthe right medication in the correct form and\ndose.',
  },
  {
    label: 'in-accordance-with-the-law',
    icon: 'book-open',
    heading: 'In accordance with the law',
    text: 'Most medicines cannot be sold without a valid\nprescription, as per the Drugs and Cosmetics\nAct, 1940 and Rules, 1945.',
  },
];

/**
 * The caller's props are spread first, so the fixed ones after them would win over any of the same
 * name.
 */
export function WhySheet(sheet: {visible: boolean; onClose(): void}) {
  return (
    <ThemeSheet {...sheet} closeButton="end" closePage="pdp" closeTestID="close-why-prescription-button">
      <TargetView label="why-prescription-modal" style={styles.content}>
        <View style={styles.strip}>
          <TargetText label="why-we-need-prescription-text" accessibilityRole="header" style={styles.title}>
            Why We Need Prescription?
          </TargetText>
        </View>
        {REASONS.map(({label, icon, heading, text}) => (
          <View key={label} style={styles.reason}>
            <RoundIcon name={icon} size={40} />
            <View style={styles.words}>
              <TargetText label={`${label}-header`} style={styles.heading}>
                {heading}
              </TargetText>
              <TargetText label={`${label}-content`} style={styles.text}>
                {text}
              </TargetText>
            </View>
          </View>
        ))}
      </TargetView>
    </ThemeSheet>
  );
}

/**
 * The line height stands after the spread of the face, so it wins over one the face may bring.
 */
const styles = StyleSheet.create({
  content: {gap: spacing.semiLg, paddingBottom: spacing.lg},
  strip: {padding: spacing.md, backgroundColor: color.white, boxShadow: '0 2px 6px rgba(0, 0, 0, 0.08)'},
  title: face('bold', 'md'),
  reason: {flexDirection: 'row', gap: spacing.base, paddingHorizontal: spacing.md},
  words: {flex: 1, gap: spacing.nano},
  heading: face('bold', 'base'),
  text: {...face('book', 'mini', color.drawerTextBody), lineHeight: 18},
});
