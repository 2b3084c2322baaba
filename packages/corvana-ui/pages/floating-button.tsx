/*
 * Draws a button that floats over the page in one of two forms: round with an icon, or a pill with
 * an icon, a label and a closing part. Both forms run the press action built from the block's
 * props. Whether it shows is the component's own state, begun from the attributes and ended by the
 * closing part; nothing here turns it on again while it stays mounted.
 */
import {useState} from 'react';
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import {useTexts} from '#/corvana-screens/texts/translations';
import {Icon} from '#/platform/icons';
import {StyleSheet, View} from '#/platform/views';
import {AppTouchable} from '../atoms/app-touchable';
import type {PressableBlockProps} from '../atoms/presses';
import {type TextLook, ThemeText} from '../atoms/theme-text';

export interface FloatingButtonAttributes {
  label?: string;
  iconName?: string;
  /** Whether it shows at first. */
  visibilityStatus?: boolean;
  /** "iconButton" is round; anything else is a pill that can be closed. */
  type?: string;
  /** For the round button in a footer that holds other blocks: it floats above them, however tall they are. */
  aboveFooter?: boolean;
}

/** The kit's pill. */
type PillLook = {fill: string; iconSize: number; label: TextLook};

/** A button over the lower end of the page. */
export function FloatingButton({look, ...props}: PressableBlockProps<FloatingButtonAttributes> & {look?: PillLook}) {
  const {label, iconName, visibilityStatus, type, aboveFooter} = props.attributes;
  const {t} = useTexts();
  // The attribute is read at the first drawing only, so a later change of `visibilityStatus`
  // neither shows nor hides a mounted button. A missing value means hidden.
  const [isVisible, setVisible] = useState(Boolean(visibilityStatus));
  // Has to stay below the hooks: React needs the same hooks in the same order at every drawing.
  if (!isVisible) return null;

  const press = actionOnPressHelper(props);
  if (type === 'iconButton') {
    // This form draws no label, so the label goes to screen readers instead, or the icon's name
    // when there is none. `look` has no effect here.
    return (
      <AppTouchable
        testID={props.clientId}
        accessibilityLabel={t(label || iconName || '')}
        onPress={press}
        style={[styles.round, aboveFooter ? styles.aboveFooter : null]}
      >
        <Icon name={iconName} size={24} color="#1B1B1B" />
      </AppTouchable>
    );
  }
  // The band spans the whole width only to centre the pill. `box-none` lets touches beside the
  // pill reach the page underneath, while the pill itself still takes them.
  return (
    <View pointerEvents="box-none" style={styles.band}>
      <View style={[styles.pill, look && {backgroundColor: look.fill, borderColor: look.fill}]}>
        <AppTouchable testID={props.clientId} onPress={press} style={styles.part}>
          <Icon name={iconName} size={look?.iconSize ?? 16} color="#FFFFFF" />
          <ThemeText size="sm" color="#FFFFFF" {...look?.label}>
            {label}
          </ThemeText>
        </AppTouchable>
        <AppTouchable
          accessibilityLabel={t('Close')}
          onPress={() => setVisible(false)}
          style={[styles.part, styles.close, look && {borderColor: '#FFFFFF60'}]}
        >
          <Icon name="x" size={16} color="#FFFFFF" />
        </AppTouchable>
      </View>
    </View>
  );
}

/**
 * `aboveFooter` is listed after `round` and so replaces its `bottom: 24`: the button then stands
 * wholly above the box it is positioned in, with a gap of 16.
 */
const styles = StyleSheet.create({
  round: {
    position: 'absolute',
    bottom: 24,
    right: 24,
    zIndex: 1,
    padding: 14,
    borderRadius: 26,
    backgroundColor: '#FFFFFF',
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.25)',
  },
  aboveFooter: {bottom: '100%', marginBottom: 16},
  band: {position: 'absolute', bottom: 72, left: 0, right: 0, zIndex: 1, alignItems: 'center'},
  pill: {flexDirection: 'row', borderRadius: 24, borderWidth: 1, borderColor: '#4F4F4F', backgroundColor: '#1B1B1B'},
  part: {flexDirection: 'row', alignItems: 'center', gap: 6, paddingVertical: 12, paddingHorizontal: 14},
  close: {borderStartWidth: 1, borderColor: '#4F4F4F'},
});
