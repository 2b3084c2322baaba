/*
 * Picks what is drawn in place of content: an error view, an empty view, a blank view or nothing.
 * ErrorLayout tests the attributes in that order and hands them whole to one view, so a failure
 * hides the empty state, and the blank flag counts only when neither applies. The error and blank
 * views share a badge and a message, while the empty view paints its own ground. A button appears
 * only where its handler is a function.
 */
import type {ReactNode} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {Icon} from '#/platform/icons';
import {StyleSheet, View, type ViewProps} from '#/platform/views';
import {AppTouchable} from '../../primitives/app-touchable';
import {ThemeText} from '../../primitives/theme-text';
import {lightColors, useBlockColors} from '../../styles/block-colors';
import {CoreStyleTokens} from '../../styles/tokens';
import {useTexts} from '../../texts/translations';
import {recordOf, textOf} from '../attributes';
import {CorvanaText} from './corvana-text';
import {EmptyBox} from './empty-box';

interface Attributes {
  error?: unknown;
  errorText?: string;
  iconName?: string;
  empty?: boolean;
  showEmptyView?: boolean;
  emptyText?: string;
  emptyRetry?(): void;
  onErrorRetry?(): void;
  blank?: boolean;
  message?: string;
  otherProps?: ViewProps;
}

/** Exceptions count although their messages are no fields of their own; an empty record stands for no error. */
function isError(error: unknown): boolean {
  // An empty string is no error, and a boolean or number is none either. Below, {status: 500}
  // counts for its one key, while new Error('x') has no enumerable keys and is caught by the `in`
  // test, which also finds inherited fields.
  if (typeof error === 'string') return error !== '';
  return typeof error === 'object' && error !== null && ('message' in error || Object.keys(error).length > 0);
}

/** What stands in the place of content that failed, is empty or has not been asked for. */
export function ErrorLayout({attributes}: BlockViewProps<Attributes>) {
  if (isError(attributes.error)) return <ErrorView {...attributes} />;
  if (!attributes.empty) return attributes.blank ? <BlankView {...attributes} /> : null;
  // Only an explicit false hides the empty view; left out, it is shown. When hidden, nothing takes
  // its place, even if blank is set.
  return attributes.showEmptyView === false ? null : <EmptyView {...attributes} />;
}

/**
 * Without an icon name the badge shows 'cloud-off', whereas BlankView leaves its badge out.
 * otherProps are spread after the style, so a style among them replaces the container's instead of
 * adding to it.
 */
export function ErrorView({
  iconName,
  errorText,
  onErrorRetry,
  retryText = 'RETRY',
  otherProps,
}: Attributes & {retryText?: string}) {
  return (
    <View style={styles.container} {...recordOf(otherProps)}>
      <Badge icon={textOf(iconName) ?? 'cloud-off'} color={color.danger} />
      <Message>{errorText}</Message>
      {typeof onErrorRetry === 'function' ? <Button title={retryText} onPress={onErrorRetry} /> : null}
    </View>
  );
}

function BlankView({iconName, message, otherProps}: Attributes) {
  const icon = textOf(iconName);
  return (
    <View style={styles.container} {...recordOf(otherProps)}>
      {icon ? <Badge icon={icon} color={color.grey} /> : null}
      <Message>{message}</Message>
    </View>
  );
}

function EmptyView({iconName, emptyText, emptyRetry, otherProps}: Attributes) {
  const {t} = useTexts();
  const colors = useBlockColors();
  // Compared by identity: the light look is recognised only if the hook hands out the lightColors
  // object itself, not an equal copy.
  const isLight = colors === lightColors;
  const icon = textOf(iconName);
  return (
    <View style={[styles.container, {backgroundColor: colors.ground}]} {...recordOf(otherProps)}>
      {icon ? <Icon name={icon} size={font.size.xxl} color={color.grey} /> : <EmptyBox />}
      <CorvanaText
        aria-live="polite"
        category="actionTitle"
        style={[styles.emptyText, {color: isLight ? '#334155' : colors.text}]}
      >
        {t(textOf(emptyText) ?? '')}
      </CorvanaText>
      {typeof emptyRetry === 'function' ? <Button title="Continue Shopping" onPress={emptyRetry} /> : null}
    </View>
  );
}

/**
 * The ground is the tint with '20' appended, which acts as alpha only on a six-digit hex colour:
 * #112233 becomes #11223320, about 13% opaque.
 */
const Badge = ({icon, color: tint}: {icon: string; color: string}) => (
  <View style={[styles.badge, {backgroundColor: `${tint}20`}]}>
    <Icon name={icon} size={font.size.xxl} color={tint} />
  </View>
);

/** Stands on the page itself, so it follows its colours. */
function Message({children}: {children: ReactNode}) {
  // With the light palette no fontColor is passed, which leaves the choice to CorvanaText.
  const colors = useBlockColors();
  return (
    <CorvanaText
      accessibilityRole="alert"
      category="actionTitle"
      status="dark"
      fontColor={colors === lightColors ? undefined : colors.text}
      style={styles.message}
    >
      {textOf(children)}
    </CorvanaText>
  );
}

/**
 * The arrow function drops whatever the touchable passes along, so onPress is called without
 * arguments.
 */
const Button = ({title, onPress}: {title: string; onPress(): void}) => (
  <AppTouchable style={styles.button} onPress={() => onPress()}>
    <ThemeText color="#FFFFFF" fontFamily="medium">
      {title}
    </ThemeText>
  </AppTouchable>
);

/**
 * Stands below the components because their bodies run only when drawn, after the module has
 * loaded. StyleSheet.create runs at once and needs spacing, so this line must stay above it.
 */
const {color, font, spacing} = CoreStyleTokens;
const styles = StyleSheet.create({
  container: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingTop: 2 * spacing.lg},
  badge: {width: 76, height: 76, borderRadius: 38, padding: 24, alignItems: 'center', justifyContent: 'center'},
  message: {marginTop: 12, marginBottom: 24, textAlign: 'center'},
  emptyText: {fontSize: 18, marginBottom: 32, textAlign: 'center'},
  button: {backgroundColor: '#1E293B', paddingHorizontal: 16, paddingVertical: 8, borderRadius: 8},
});
