import {useState} from 'react';
import {asList} from '#/corvana-core/templates/values';
import {RadioRow} from '#/corvana-ui/controls/radio';
import {View} from '#/platform/views';
import {color, fonts, spacing} from '../../corvana-ui/theme/tokens';

export interface RadioItem {
  label: string;
  value?: unknown;
}

export interface RadioProps {
  radio_items?: RadioItem[] | Record<string, RadioItem>;
  onPress?(value: unknown, position: number): void;
  /** The place of the entry that is chosen at the start. */
  initial?: number;
  buttonColor?: string;
  selectedButtonColor?: string;
}

const circle = (size: number) => ({width: size, height: size, borderRadius: size / 2});

/** A list of which one entry is chosen. It keeps the choice itself. */
export function Radio({
  radio_items,
  onPress,
  initial = 0,
  buttonColor = color.grey,
  selectedButtonColor = color.success,
}: RadioProps) {
  const [chosen, setChosen] = useState(initial);
  return (
    <View accessibilityRole="radiogroup" style={{gap: spacing.base}}>
      {asList<RadioItem>(radio_items).map((item, position) => (
        <RadioRow
          key={position}
          label={item.label}
          isChosen={position === chosen}
          color={selectedButtonColor}
          ringStyle={{...circle(24), borderColor: position === chosen ? selectedButtonColor : buttonColor}}
          dotStyle={circle(10)}
          textStyles={{...fonts.bodyParagraph}}
          onPress={() => {
            setChosen(position);
            onPress?.(item.value, position);
          }}
        />
      ))}
    </View>
  );
}

/** The list as a block. Its choice is stored nowhere. */
export function RadioSelectInput({attributes}: {attributes: {options?: RadioProps['radio_items']}}) {
  return <Radio radio_items={attributes.options} />;
}
