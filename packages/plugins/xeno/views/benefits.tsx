/*
 * Draws the scrolling page that tells shoppers what a membership brings: the logo, a heading and a
 * list of benefits. It takes no props and reads no settings, so its content is the same for
 * everyone.
 */
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {ScrollView, StyleSheet, View} from '#/platform/views';
import {Logo, look, Wordmark} from './programme';

/**
 * Pairs of title and text. The titles also serve as React keys and must differ from one another.
 * The percentage is part of the sentence and does not follow the plugin's settings.
 */
const BENEFITS = [
  ['Free Priority Shipping', 'Enjoy priority shipping, free of any additional cost on every order'],
  ['Additional Discounts', 'Enjoy a guaranteed 10% discount on all future purchases (over & above; no conditions)'],
  ['Exclusive Access', 'Get special access to preview all upcoming sales and events.'],
  ['Gifts & More', 'Get your Dovrane free gift on every 3rd purchase.'],
];

export const DovraneOrrinelBenefits = () => (
  <ScrollView style={[look.fill, look.mint]}>
    <View style={look.logo}>
      <Logo />
    </View>
    <View style={[look.banner, look.white]}>
      <Wordmark width={90} />
      <ThemeText fontFamily="bold">BENEFITS</ThemeText>
    </View>
    <View style={styles.list}>
      {BENEFITS.map(([title, text]) => (
        <View key={title} style={styles.entry}>
          <ThemeText fontFamily="bold">{title}</ThemeText>
          <ThemeText size="sm" color="#4F4F4F">
            {text}
          </ThemeText>
        </View>
      ))}
    </View>
  </ScrollView>
);

const styles = StyleSheet.create({list: {gap: 18, padding: 24}, entry: {gap: 4}});
