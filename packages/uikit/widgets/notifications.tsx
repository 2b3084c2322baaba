/*
 * Draws the shop's messages as rows that can be pressed, and the head that stands above them. A
 * row takes its texts, picture and icon from the block's attributes and leaves out what is
 * missing; its press is made by the shared helper from the whole props. The head keeps no list of
 * its own: the caller gives it the number and does the clearing in onPress.
 */
import type {Action, OnAction} from '#/corvana-core/types';
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import {PressArea} from '#/corvana-screens/core-blocks/press-area';
import {useTexts} from '#/corvana-screens/texts/translations';
import {Icon} from '#/platform/icons';
import {StyleSheet, Text, View} from '#/platform/views';
import {Button} from '../buttons/button';
import {CorvanaText} from '../primitives/corvana-text';
import {LargeImage} from '../primitives/images';
import {useCvThemeState} from '../theme/theme-provider';

interface NotificationProps {
  attributes: {
    title?: string;
    text?: string;
    message?: string;
    timeStamp?: string;
    imgUri?: string;
    iconName?: string;
    /**
     * Not read in this component by name: it reaches the press helper inside the props, so it must
     * stay in attributes under this name.
     */
    corvanaAction?: Action;
  };
  onPress?(): void;
  onAction?: OnAction;
}

/** One message in the list of those that the shop has sent. */
export function NotificationWidget(props: NotificationProps) {
  // Title and text share one line, and title wins: {title: '', text: 'Shipped'} shows 'Shipped',
  // since an empty title counts as missing. An empty iconName likewise gives the bell.
  const {title, text, message, timeStamp, imgUri, iconName} = props.attributes;
  const {color, font, fonts, spacing} = useCvThemeState();
  return (
    <PressArea
      onPress={actionOnPressHelper(props)}
      style={[styles.notification, {backgroundColor: color.white, padding: spacing.base}]}
    >
      <View style={[styles.disc, {backgroundColor: `${color.primary}20`}]}>
        <Icon name={iconName || 'bell'} size={font.size.lg} color={color.primary} />
      </View>
      <View style={{flex: 1, gap: spacing.nano}}>
        <CorvanaText category="actionTitle">{title || text}</CorvanaText>
        <CorvanaText category="bodySubText" hideText={!message}>
          {message}
        </CorvanaText>
        {imgUri ? <LargeImage uri={imgUri} /> : null}
        {timeStamp ? <Text style={{...fonts.highlighter1, color: color.grey}}>{timeStamp}</Text> : null}
      </View>
    </PressArea>
  );
}

/** Stands above the list of notifications. */
export function HistoryHeader({count = 0, onPress}: {count?: number; onPress?(): void}) {
  // The count defaults to 0 only when it is undefined, and 0 is shown like any other number: '0
  // Notification(s)' in English.
  const {color, spacing} = useCvThemeState();
  const {t} = useTexts();
  return (
    <View style={[styles.header, {backgroundColor: color.white, padding: spacing.base}]}>
      <CorvanaText category="actionTitle">{`${count} ${t('Notification(s)')}`}</CorvanaText>
      <Button small status="white" fontColor={color.primary} onPress={onPress}>
        Clear All
      </Button>
    </View>
  );
}

/**
 * The disc's radius is half its side of 40, which makes it round; change them together.
 */
const styles = StyleSheet.create({
  notification: {flexDirection: 'row', gap: 12},
  disc: {width: 40, height: 40, borderRadius: 20, alignItems: 'center', justifyContent: 'center'},
  header: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
});
