import {type ReactNode, useState} from 'react';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {Icon as NamedIcon} from '#/platform/icons';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {face} from '../../design/face';
import {color, spacing} from '../../design/tokens';
import {openReviews} from '../reviews-page';
import {UntilSettled} from '../until-settled';

interface ExpandableInfoSectionProps {
  title: string;
  Icon?: ReactNode;
  /** A press opens the reviews at `url` instead of the card. */
  isLink?: boolean;
  url?: string;
  /** Open at first. */
  defaultState?: boolean;
  /** Without it the card stays as it began. */
  showChevron?: boolean;
  children?: ReactNode;
}

/** A white card whose body is drawn only while it is open. */
export function ExpandableInfoSection(props: ExpandableInfoSectionProps) {
  const {title, Icon, isLink = false, url, defaultState = false, showChevron = true, children} = props;
  const [isOpen, setOpen] = useState(defaultState && !isLink);
  const heading = (
    <>
      {Icon}
      <Text style={styles.title}>{title}</Text>
    </>
  );
  return (
    <View style={styles.card}>
      {showChevron ? (
        <Touchable
          accessibilityRole={isLink ? 'link' : 'button'}
          aria-expanded={isLink ? undefined : isOpen}
          activeOpacity={0.6}
          onPress={() => (isLink ? handleAction(openReviews(url)) : setOpen(!isOpen))}
          style={styles.header}
        >
          {heading}
          <View style={isOpen && styles.turned}>
            <NamedIcon name="chevron-down" size={20} color={color.dark_grey} />
          </View>
        </Touchable>
      ) : (
        <View style={styles.header}>{heading}</View>
      )}
      {isOpen ? children : null}
    </View>
  );
}

/** The same on the product page, where metafields move whatever stands below them. */
export const ProductSection = (props: ExpandableInfoSectionProps) => (
  <View>
    <ExpandableInfoSection {...props} />
    <UntilSettled />
  </View>
);

export const SectionIcon = ({name}: {name: string}) => <NamedIcon name={name} size={18} color={color.orange_text} />;

const styles = StyleSheet.create({
  card: {borderBottomWidth: spacing.nano, borderColor: color.light_grey, backgroundColor: color.white},
  header: {flexDirection: 'row', alignItems: 'center', gap: 10, padding: spacing.md},
  title: {...face('medium', 'base'), flex: 1},
  turned: {transform: [{rotate: '180deg'}]},
});
