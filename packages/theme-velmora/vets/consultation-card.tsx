/*
 * Shows one offer as a card that is a single button with title, badge and subtitle. The kind of
 * service and the shopper's location go to the availability hook, whose answer becomes the words
 * of the badge. A press sends the block's link on as it is written, without the location that the
 * service cards add to theirs.
 */
import {memo} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {StyleSheet, Touchable, View} from '#/platform/views';
import {send} from '../shell/ways';
import {type CardAttributes, CardGround, CardSubtitle, CardTitle, ServiceBadge} from './card-parts';
import {useLocationTriple} from './location';
import {useAvailability} from './use-availability';

type Attributes = CardAttributes & {redirectionUrl?: string};

/** An offer in a service drawer's sheet. */
export const ServiceDrawerSubBlock = memo(function ServiceDrawerSubBlock({attributes}: BlockViewProps<Attributes>) {
  // While this is undefined, `ServiceBadge` renders nothing; the view around it keeps a height of
  // 20, so the subtitle does not move.
  const description = useAvailability(attributes.blockIdentifier, useLocationTriple());
  return (
    <CardGround attributes={attributes} style={styles.card}>
      <Touchable
        accessibilityRole="button"
        activeOpacity={0.7}
        onPress={() => send({action: 'OPEN_WEBVIEW', params: {url: attributes.redirectionUrl}})}
        style={styles.inside}
      >
        <CardTitle attributes={attributes} />
        <View style={styles.badge}>
          <ServiceBadge attributes={attributes} description={description} />
        </View>
        <View style={styles.subtitle}>
          <CardSubtitle attributes={attributes} />
        </View>
      </Touchable>
    </CardGround>
  );
});

const styles = StyleSheet.create({
  card: {marginBottom: 12},
  inside: {padding: 16, gap: 8},
  // Its room is there before its words are.
  badge: {minHeight: 20},
  subtitle: {maxWidth: '50%'},
});
