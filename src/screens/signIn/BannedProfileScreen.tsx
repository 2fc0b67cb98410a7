/*
 * Tells users that their account is blocked and offers the terms, support and signing out. Nothing
 * here is observed or loaded: the texts are fixed keys and the buttons call straight into the
 * application or open a link. The card comes first in the tree and the profile header after it, so
 * the header is drawn on top where the two overlap.
 */
import { StyleSheet, View } from 'react-native'
import { ProfileHeaderBanned } from '../../components/spacePage/ProfileHeaderBanned'
import { SpaceBlockedRow } from '../../components/spacePage/SpaceBlockedRow'
import { AppScreens } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { LICENSE_URL } from '../../core/config'
import { AppText } from '../../elements/AppText'
import { ButtonOutlined } from '../../elements/buttons/ButtonOutlined'
import { Screen } from '../../elements/Screen'
import { strings } from '../../translations'
import { checkUrlAndOpen } from '../../utils/links'
import { Theme } from '../../utils/theme'

/** All that is left to somebody whose account is blocked. */
export const BannedProfileScreen = () => {
  // Support is told to come back to this screen through backTo. signOut is passed as the press
  // handler itself, so it has to work without its object.
  const { navigateToSupport, signOut } = appProvider.application
  return (
    <Screen safearea style={styles.screen}>
      <View style={styles.card}>
        <View style={styles.notice}>
          <SpaceBlockedRow title={strings('block.account')} />
          {['block.login.description', 'block.notification.unblock'].map(text => (
            <AppText key={text} lineHeight={20} color={Theme.textDarkBlueH900} style={styles.text}>
              {strings(text)}
            </AppText>
          ))}
        </View>
        <View style={styles.buttons}>
          <ButtonOutlined
            icon="clip"
            text={strings('common.terms.short')}
            style={styles.half}
            onPress={() => checkUrlAndOpen(LICENSE_URL)}
          />
          <ButtonOutlined
            icon="headphones"
            text={strings('common.support.short')}
            style={styles.half}
            onPress={() => navigateToSupport({ backTo: AppScreens.BannedProfileScreen })}
          />
        </View>
        <ButtonOutlined warning icon="logOut" text={strings('common.leave')} onPress={signOut} />
      </View>
      <View style={styles.header}>
        <ProfileHeaderBanned />
      </View>
    </Screen>
  )
}

/**
 * The header is out of the layout flow and does not push the card down, so the two offsets belong
 * together: the header starts at aligned(40) and the card at aligned(90), which lets the header
 * begin above the card's rounded edge. Change one and the overlap changes. The flex of notice
 * keeps the buttons at the bottom.
 */
const styles = StyleSheet.create({
  screen: { backgroundColor: Theme.lightBlueBgColor },
  header: { position: 'absolute', start: 0, end: 0, top: Theme.aligned(40) },
  card: {
    flex: 1,
    marginTop: Theme.aligned(90),
    padding: Theme.space16,
    paddingBottom: Theme.aligned(40),
    gap: Theme.space10,
    borderTopStartRadius: Theme.space20,
    borderTopEndRadius: Theme.space20,
    backgroundColor: Theme.bgColor,
  },
  notice: { flex: 1, justifyContent: 'center', gap: Theme.space14, paddingHorizontal: Theme.space16 },
  text: { textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: Theme.space10 },
  half: { flex: 1 },
})
