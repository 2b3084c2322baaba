import type {ComponentType, ReactNode} from 'react';
import {useTexts} from '#/corvana-screens/texts/translations';
import {styles, type UiKitStyleTokens} from '#/corvana-ui/theme/tokens';
import {Spinner, Text, Touchable, testProps, View, type ViewStyle} from '#/platform/views';
import {FalsyFC} from './falsy-fc';
import {type ButtonLookProps, containerStyle, labelStyle, spinnerColor} from './ui-kit-button-look';

type Accessory = ComponentType<{size: number}> | null | false;

export interface UiKitButtonProps extends ButtonLookProps {
  /** A text is translated. */
  children?: ReactNode;
  onPress?(): unknown;
  /** A spinner stands in place of the content; presses still count. */
  loading?: boolean;
  accessoryLeft?: Accessory;
  accessoryRight?: Accessory;
  /** How far a text grows with the phone's. */
  maxFontSizeMultiplier?: number;
  /** Of the box around a label that is no text. */
  style?: ViewStyle;
  activeOpacity?: number;
  /** Marks the button; `clientId` marks its label. */
  testId?: string;
  clientId?: string;
  /** What screen readers call a button that shows no text. */
  accessibilityLabel?: string;
  /** The kit's own button hands in those of its theme. */
  tokens?: UiKitStyleTokens;
}

/** The push button of the older kit, which needs no theme above it. */
export function UiKitButton({tokens = styles, children = '', ...props}: UiKitButtonProps) {
  const {onPress, loading, disabled, small, accessoryLeft, accessoryRight, activeOpacity = 0.6, testId, clientId} = props;
  const {t} = useTexts();
  const text = typeof children === 'string' || typeof children === 'number' ? t(String(children)) : undefined;
  const size = small ? tokens.font.size.small : tokens.font.size.lg;
  const marks = clientId ? testProps(clientId) : undefined;
  const label =
    text === undefined ? (
      <View {...marks} style={props.style}>
        {children}
      </View>
    ) : (
      <Text {...marks} maxFontSizeMultiplier={props.maxFontSizeMultiplier} style={labelStyle(props, tokens)}>
        {text && `${accessoryLeft ? ' ' : ''}${text}${accessoryRight ? ' ' : ''}`}
      </Text>
    );
  return (
    <Touchable
      accessibilityRole="button"
      accessibilityLabel={props.accessibilityLabel ?? (text || undefined)}
      aria-busy={Boolean(loading)}
      {...(testId ? testProps(testId) : undefined)}
      disabled={Boolean(disabled)}
      activeOpacity={activeOpacity}
      onPress={() => onPress?.()}
      style={containerStyle(props, tokens)}
    >
      {loading ? (
        <Spinner color={spinnerColor(props, tokens)} />
      ) : (
        <>
          <FalsyFC component={accessoryLeft} size={size} />
          {label}
          <FalsyFC component={accessoryRight} size={size} />
        </>
      )}
    </Touchable>
  );
}
