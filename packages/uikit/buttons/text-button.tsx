import {useTexts} from '#/corvana-screens/texts/translations';
import type {StyleProp, TextStyle} from '#/platform/views';
import {CorvanaText} from '../primitives/corvana-text';
import {Button, type ButtonProps} from './button';

interface TextButtonProps extends Omit<ButtonProps, 'children'> {
  children?: string;
  /** The label's colour, as a colour of the theme. */
  tint?: string;
  textStyle?: StyleProp<TextStyle>;
}

/** A small pale button with a coloured label. */
export function TextButton({children = '', tint = 'primary', textStyle, ...props}: TextButtonProps) {
  const {t} = useTexts();
  return (
    <Button small status="white" accessibilityLabel={t(children)} {...props}>
      <CorvanaText category="smallButtonText" status={tint} style={textStyle}>
        {children}
      </CorvanaText>
    </Button>
  );
}
