import {Spinner, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {face} from './face';
import {RoundIcon} from './round-icon';
import {ThemeSheet} from './theme-sheet';
import {color, spacing} from './tokens';

export type PickSource = 'Camera' | 'Gallery' | 'document';

const SOURCES: {source: PickSource; title: string; icon: string}[] = [
  {source: 'Camera', title: 'Camera', icon: 'camera'},
  {source: 'Gallery', title: 'Gallery', icon: 'image'},
  {source: 'document', title: 'File Manager', icon: 'folder'},
];

interface PickerSheetProps {
  /** What the picture is for. */
  title: string;
  visible: boolean;
  /** A spinner stands in place of the choices. */
  isBusy?: boolean;
  onClose(): void;
  onPick(source: PickSource): void;
}

/** Asks where a picture is to come from. */
export function PickerSheet({title, visible, isBusy, onClose, onPick}: PickerSheetProps) {
  return (
    <ThemeSheet visible={visible} onClose={onClose} closeButton="end">
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <View style={styles.sources}>
        {isBusy ? (
          <Spinner size="large" color={color.dark_orange} />
        ) : (
          SOURCES.map(({source, title: name, icon}) => (
            <Touchable key={source} accessibilityRole="button" onPress={() => onPick(source)} style={styles.source}>
              <RoundIcon name={icon} size={56} />
              <Text style={face('medium', 'small')}>{name}</Text>
            </Touchable>
          ))
        )}
      </View>
    </ThemeSheet>
  );
}

const styles = StyleSheet.create({
  title: {...face('bold', 'md'), padding: spacing.md},
  sources: {flexDirection: 'row', justifyContent: 'center', minHeight: 108, paddingTop: spacing.nano, paddingBottom: spacing.lg},
  source: {flex: 1, alignItems: 'center', gap: spacing.small},
});
