/*
 * Shows the customer's default address as the pickup place, with the name stored in the address
 * preferred over the one of the account.
 */
import {fullName, useUser} from '#/corvana-core/state/user';
import {joinParts} from '#/platform/values';
import {Text, View} from '#/platform/views';
import {RoundIcon} from '../../design/round-icon';
import {look} from '../../orders/parts/look';
import {form} from '../parts/look';
import {Heading} from '../parts/texts';

/** The classic flow picks up at the customer's default address, of which any part can be missing. */
export function Address() {
  const {user} = useUser();
  // Without a user or a default address the empty object keeps the destructuring from throwing,
  // and each part is undefined.
  const {address1, city, zip, phone} = user?.defaultAddress ?? {};
  const name = fullName(user?.defaultAddress) || fullName(user);
  // Empty parts are dropped before the lines are joined, so a missing phone or street leaves no
  // blank line.
  const lines = [address1, joinParts([city, zip], ' - '), phone].filter(Boolean);
  return (
    <View style={form.section}>
      <Heading title="Pickup address" />
      <View style={form.top}>
        <RoundIcon name="home" size={36} />
        <View style={form.facts}>
          {name ? <Text style={look.strong}>{name}</Text> : null}
          <Text style={form.paragraph}>{lines.join('\n')}</Text>
        </View>
      </View>
    </View>
  );
}
