/*
 * Fills two shared frames, one for the welcome and one for the first details, with the kit's own
 * buttons, texts and inputs. Both components read their look from the attributes and fall back on
 * a theme colour. Their main buttons run what actionOnPressHelper makes of the props, while the
 * skip button sends its own action straight to onAction.
 */
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import type {PressableBlockProps} from '#/corvana-ui/atoms/presses';
import {type DetailsAttributes, DetailsFrame} from '#/corvana-ui/welcome/basic-details';
import {type WelcomeAttributes, WelcomeFrame} from '#/corvana-ui/welcome/onboarding';
import {Button} from '../buttons/button';
import {Input} from '../inputs/text-inputs';
import {arrange} from '../primitives/arrange';
import {CorvanaText} from '../primitives/corvana-text';
import {useTextLook} from '../primitives/use-text-look';
import {useCvThemeState} from '../theme/theme-provider';

const SKIP = {backgroundColor: '#F8FAFC', paddingVertical: 3};

/** The welcome over the splash picture. */
export function Onboarding(props: PressableBlockProps<WelcomeAttributes>) {
  // A text left out becomes a space, which counts as text and keeps the line drawn; an empty
  // string hides it.
  const {skipAction, text = ' ', buttonColor, roundedButton} = props.attributes;
  const {color} = useCvThemeState();
  // Does nothing on a press unless both a skipAction and an onAction were given.
  const skip = (
    <Button small fontColor="#475569" wholeContainerStyle={SKIP} onPress={() => skipAction && props.onAction?.(skipAction)}>
      Skip
    </Button>
  );
  return (
    <WelcomeFrame attributes={props.attributes} skip={skip}>
      <CorvanaText hideText={!text} style={arrange.centred}>
        {text}
      </CorvanaText>
      <Button
        block
        activeOpacity={1}
        wholeContainerStyle={{backgroundColor: buttonColor || color.primary, borderRadius: roundedButton ? 40 : 0}}
        onPress={actionOnPressHelper(props)}
      >
        Login
      </Button>
    </WelcomeFrame>
  );
}

/**
 * Translates between two names: the frame hands over onChange, the input expects onChangeText.
 * Kept at module level so that a render doesn't remount the input and drop its focus.
 */
const Field = ({onChange, ...field}: {label: string; value: string; onChange(text: string): void}) => (
  <Input {...field} onChangeText={onChange} />
);

/** Asks for a name and an e-mail address. What is typed stays here. */
export function BasicDetails(props: PressableBlockProps<DetailsAttributes & {roundedButton?: boolean}>) {
  const {image, buttonColor, roundedButton} = props.attributes;
  const {color} = useCvThemeState();
  const text = useTextLook();
  // One colour for both the frame and the button, so they match.
  const fill = buttonColor || color.dark;
  // The digits 80 are an alpha of 128 in 255, about half see-through, and need a six-digit hex
  // colour before them.
  const look = {
    title: text('h1Heading'),
    initial: text('largeHeading', 'white'),
    update: text('highlighter2', 'white'),
    shade: `${color.dark}80`,
  };
  // A false entry in a style array is skipped, so without roundedButton no radius is set here.
  return (
    <DetailsFrame image={image} color={fill} look={look} Field={Field}>
      <Button
        block
        baseSize
        status="dark"
        wholeContainerStyle={[{backgroundColor: fill, borderWidth: 0}, roundedButton && {borderRadius: 40}]}
        onPress={actionOnPressHelper(props)}
      >
        Save & Continue
      </Button>
    </DetailsFrame>
  );
}
