/*
 * Draws a form for a name and an e-mail address, with a round avatar above it. BasicDetails
 * supplies this kit's Input, the colour and the save button; DetailsFrame holds the layout and the
 * typed values, and takes those parts as props so that a screen with other parts can use the same
 * frame. Each value goes round between the frame's state and its field.
 */
import {type ComponentType, type ReactNode, useState} from 'react';
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import {KeyboardAvoiding, StyleSheet, View} from '#/platform/views';
import {AppImage} from '../atoms/app-image';
import {AppTouchable} from '../atoms/app-touchable';
import type {PressableBlockProps} from '../atoms/presses';
import {useSurface} from '../atoms/surface';
import {type TextLook, ThemeText} from '../atoms/theme-text';
import {Button} from '../controls/button';
import {Input} from '../controls/input';

export type DetailsAttributes = {image?: string; buttonColor?: string};

/** Asks for a name and an e-mail address. What is typed stays here: the action does not carry it. */
export function BasicDetails(props: PressableBlockProps<DetailsAttributes>) {
  // `||` replaces an empty buttonColor as well as a missing one. The result colours both the
  // button and the ground of the avatar.
  const color = props.attributes.buttonColor || '#1B1B1B';
  return (
    <DetailsFrame image={props.attributes.image} color={color} Field={Input}>
      <Button title="Save & Continue" color={color} onPress={actionOnPressHelper(props)} />
    </DetailsFrame>
  );
}

interface DetailsFrameProps {
  image?: string;
  color: string;
  /** What the kit's screen does in its own way. */
  look?: Record<'title' | 'initial' | 'update', TextLook> & {shade: string};
  /**
   * This is a component and not an element, because the frame draws it twice and ties each to its
   * own state. Pass one that stays the same between renders: a component created during a render
   * would be mounted anew each time, and the field would lose its focus.
   */
  Field: ComponentType<{label: string; value: string; keyboardType?: 'email-address'; onChange(text: string): void}>;
  /** The button. */
  children: ReactNode;
}

export function DetailsFrame({image, color, look, Field, children}: DetailsFrameProps) {
  const {ink} = useSurface();
  const [name, setName] = useState('');
  const [email, setEmail] = useState('');
  // Destructuring a string goes by code points, so an emoji made of two code units stays whole. An
  // empty name yields nothing and takes the default: "mia" shows "M" in the avatar and "" shows
  // "#".
  const [initial = '#'] = name;
  return (
    <KeyboardAvoiding style={styles.screen}>
      <View style={styles.column}>
        <ThemeText accessibilityRole="header" size="lg" fontFamily="bold" color={ink()} {...look?.title}>
          Basic Details
        </ThemeText>
        <View style={[styles.avatar, {backgroundColor: color}]}>
          {image ? (
            <AppImage uri={image} style={StyleSheet.absoluteFill} />
          ) : (
            <ThemeText size="xl" color="#FFFFFF" {...look?.initial}>
              {initial.toUpperCase()}
            </ThemeText>
          )}
          <AppTouchable
            onPress={() => console.log('Update image')}
            style={[styles.update, look && {backgroundColor: look.shade}]}
          >
            <ThemeText size="xs" color="#FFFFFF" {...look?.update}>
              Update
            </ThemeText>
          </AppTouchable>
        </View>
        <View style={styles.fields}>
          <Field label="Full Name" value={name} onChange={setName} />
          <Field label="Email" keyboardType="email-address" value={email} onChange={setEmail} />
          {children}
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
