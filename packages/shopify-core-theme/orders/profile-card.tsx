/*
 * Draws the signed-in user's badge, name and contacts from the stored user. The full name decides
 * the badge: initials when there is one, an icon when there is none.
 */
import {useShopifyUser} from '#/commerce/customer/use-user';
import {fullName, initials} from '#/corvana-core/state/user';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Icon} from '#/platform/icons';
import {View} from '#/platform/views';

/** Who is signed in, at the top of the account page. */
export function ProfileCard() {
  const user = useShopifyUser();
  const {styles, theme} = useStyles(sheet);
  // Computed before any check on the user, so fullName is also called when nobody is signed in. An
  // empty result drops the name's line as well as the initials.
  const name = fullName(user);
  return (
    <View style={styles.card}>
      <View style={styles.badge}>
        {name ? (
          <ThemeText size="2xl" fontFamily="medium" color={theme.colors.lightText}>
            {initials(user)}
          </ThemeText>
        ) : (
          <Icon testID="profile-icon" name="user" size={44} color={theme.colors.lightText} />
        )}
      </View>
      {name ? (
        <ThemeText size="lg" fontFamily="medium" style={styles.line}>
          {name}
        </ThemeText>
      ) : null}
      {[user?.email, user?.phone].filter(Boolean).map((contact) => (
        <ThemeText key={contact} size="sm" style={styles.line}>
          {contact}
        </ThemeText>
      ))}
    </View>
  );
}

/**
 * A radius of 43 is just over half of 85, which makes the badge a full circle.
 */
const sheet = createStyleSheet(({colors}) => ({
  card: {alignItems: 'center', gap: 4, padding: 24, marginBottom: 8, backgroundColor: colors.background},
  badge: {
    width: 85,
    height: 85,
    borderRadius: 43,
    marginBottom: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.lightBackground,
  },
  line: {color: colors.text, textAlign: 'center'},
}));
