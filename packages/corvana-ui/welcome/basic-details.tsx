import {useState} from 'react';
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import {KeyboardAvoiding, StyleSheet, View} from '#/platform/views';
import {AppImage} from '../atoms/app-image';
import {AppTouchable} from '../atoms/app-touchable';
import type {PressableBlockProps} from '../atoms/presses';
import {useSurface} from '../atoms/surface';
import {ThemeText} from '../atoms/theme-text';
import {Button} from '../controls/button';
import {Input} from '../controls/input';

/** Asks for a name and an e-mail address. What is typed stays here: the action does not carry it. */
export function BasicDetails(props: PressableBlockProps<{image?: string; buttonColor?: string}>) {
  const {image} = props.attributes;
  const color = props.attributes.buttonColor || '#1B1B1B';
  const {ink} = useSurface();
  const [name, setName] = useState('');
  const [email, setEmail] = useState('');
  const [initial = '#'] = name;
  return (
    <KeyboardAvoiding style={styles.screen}>
      <View style={styles.column}>
        <ThemeText accessibilityRole="header" size="lg" fontFamily="bold" color={ink()}>
          Basic Details
        </ThemeText>
        <View style={[styles.avatar, {backgroundColor: color}]}>
          {image ? (
            <AppImage uri={image} style={StyleSheet.absoluteFill} />
          ) : (
            <ThemeText size="xl" color="#FFFFFF">
              {initial.toUpperCase()}
            </ThemeText>
          )}
          <AppTouchable onPress={() => console.log('Update image')} style={styles.update}>
            <ThemeText size="xs" color="#FFFFFF">
              Update
            </ThemeText>
          </AppTouchable>
        </View>
        <View style={styles.fields}>
          <Input label="Full Name" value={name} onChange={setName} />
          <Input label="Email" keyboardType="email-address" value={email} onChange={setEmail} />
          <Button title="Save & Continue" color={color} onPress={actionOnPressHelper(props)} />
        </View>
      </View>
    </KeyboardAvoiding>
  );
}

const styles = StyleSheet.create({
  screen: {flexGrow: 1, justifyContent: 'center'},
  column: {alignItems: 'center', gap: 24, padding: 24},
  avatar: {width: 90, height: 90, borderRadius: 45, overflow: 'hidden', alignItems: 'center', justifyContent: 'center'},
  update: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    right: 0,
    paddingVertical: 6,
    alignItems: 'center',
    backgroundColor: '#00000099',
  },
  fields: {alignSelf: 'stretch'},
});
