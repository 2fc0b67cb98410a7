/*
 * Lists the privacy policy and the terms as rows that open their addresses. The addresses come
 * from the app's configuration, and the screen has no state of its own.
 */
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { LICENSE_URL, PRIVACY_POLICY_URL } from '../../core/config'
import { AppText } from '../../elements/AppText'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { Icon } from '../../elements/Icon'
import { Screen } from '../../elements/Screen'
import { Touchable } from '../../elements/Touchable'
import { strings } from '../../translations'
import { checkUrlAndOpen } from '../../utils/links'
import { Theme } from '../../utils/theme'

/**
 * Pairs a translation key with an address. The key is also the React key of the row, so it may
 * appear once. The text is looked up at each drawing, not here, where the module is loaded once.
 */
const documents = [
  ['common.privacy', PRIVACY_POLICY_URL],
  ['common.terms', LICENSE_URL],
] as const

/**
 * Not an observer, since it reads nothing from a store; the application is needed only at the
 * press.
 */
export const TermsAndConditionsScreen = () => (
  <Screen>
    <ScreenHeader
      centered
      title={strings('profile.terms.menu')}
      left={{ icon: 'back', onPress: () => appProvider.application.navigateBack() }}
    />
    <View style={styles.rows}>
      {documents.map(([text, address]) => (
        <Touchable
          key={text}
          accessibilityRole="link"
          onPress={() => checkUrlAndOpen(address)}
          style={styles.row}
        >
          <AppText size={16} lineHeight={20} style={styles.text}>
            {strings(text)}
          </AppText>
          <Icon name="next" size={Theme.aligned(14)} color={Theme.textSecondaryGray} />
        </Touchable>
      ))}
    </View>
  </Screen>
)

/**
 * `flex: 1` on the text pushes the arrow to the far edge and makes a long title wrap before it.
 */
const styles = StyleSheet.create({
  rows: { paddingHorizontal: Theme.screenWidthPadding },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: Theme.aligned(48),
    gap: Theme.space14,
    paddingVertical: Theme.space8,
  },
  text: { flex: 1 },
})
