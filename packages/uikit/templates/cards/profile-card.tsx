/*
 * Fits a person's details into the shared card and adds a wrapping row of labelled social buttons
 * beneath. Most of the work is renaming: the person's fields are mapped to the ones the card
 * reads, and the press is built from the block's whole props. The social buttons have no press
 * handler of their own.
 */
import {asList} from '#/corvana-core/templates/values';
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import {addressOf} from '#/corvana-screens/core-blocks/attributes';
import type {PressableBlockProps} from '#/corvana-ui/atoms/presses';
import {StyleSheet, View} from '#/platform/views';
import {font, spacing} from '../../../corvana-ui/theme/tokens';
import {Button} from '../../buttons/button';
import {Card} from '../../cards/card';
import {glyph} from '../../primitives/glyph';
import placeholder from './user-placeholder.svg';

/**
 * `title` is both the label and, in lower case, the name of the glyph. `id` serves only as the
 * key, with the place in the list standing in when it is null or missing.
 */
type SocialLink = {id?: string | number; title?: string};

interface Attributes extends Partial<Record<'title' | 'subtitle' | 'description' | 'phone', string>> {
  /**
   * Either the address itself or a record holding it; `addressOf` settles which before the card
   * sees it.
   */
  image?: string | {url?: string};
  socialLinks?: SocialLink[];
}

/** A person, with the signs of their social networks. */
export function ProfileCard(props: PressableBlockProps<Attributes>) {
  // Renamed to the card's terms: the subtitle becomes `titleMeta`, the description `excerpt` and
  // the phone number `desc`.
  const {title, subtitle: titleMeta, description: excerpt, phone: desc, image} = props.attributes;
  // With no links the row is left out altogether, so its top margin leaves no gap.
  const links = asList<SocialLink>(props.attributes.socialLinks);
  return (
    <Card
      attributes={{type: 'type-2', title, titleMeta, excerpt, desc, featureImg: addressOf(image), imgSrc: placeholder}}
      onPress={actionOnPressHelper(props)}
    >
      {links.length > 0 ? (
        <View style={styles.links}>
          {links.map((link, place) => (
            <View key={link.id ?? place} style={styles.link}>
              <Button small status="light" accessoryLeft={glyph(link.title?.toLowerCase(), {size: font.size.semi})}>
                {link.title}
              </Button>
            </View>
          ))}
        </View>
      ) : null}
    </Card>
  );
}

/**
 * A least width of 25% allows at most four links to a row; longer labels take more room and wrap
 * sooner.
 */
const styles = StyleSheet.create({
  links: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', marginTop: spacing.small},
  link: {minWidth: '25%', padding: spacing.nano},
});
