/*
 * Draws a centred text button that takes the disabled colour and ignores presses while it is not
 * enabled; the padding enlarges the touch area.
 */
import {Text, Touchable} from '#/platform/views';
import {face} from '../design/face';
import {colors} from '../onboarding/colors';

export function PetLink({text, isEnabled = true, onPress}: {text: string; isEnabled?: boolean; onPress(): unknown}) {
  return (
    <Touchable accessibilityRole="button" disabled={!isEnabled} onPress={onPress} style={{alignSelf: 'center', padding: 12}}>
      <Text style={face('bold', 'base', isEnabled ? colors.link : colors.btnTextDisabled)}>{text}</Text>
    </Touchable>
  );
}
