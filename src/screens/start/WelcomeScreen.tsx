/*
 * Offers registration and signing in below the logo, with both buttons going through
 * `navigateToSignInScreen`. As an observer it follows the shared model: a running verification
 * brings up the veil, and interrupted work that holds a user id adds a notice under the name as
 * long as the session is not authorized. The hardware back press gets a handler that does nothing.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { BusyVeil } from '../../elements/BusyVeil'
import { Button } from '../../elements/buttons/Button'
import { ButtonOutlined } from '../../elements/buttons/ButtonOutlined'
import { Icon } from '../../elements/Icon'
import { PrivacyLicenseBlock } from '../../elements/PrivacyLicenseBlock'
import { Screen } from '../../elements/Screen'
import { useSnackAboveFoot } from '../../elements/snackPlace'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

const { aligned } = Theme

/** Where a signed-out user starts. Nothing leads back from here. */
export const WelcomeScreen = observer(() => {
  // The flags are read from `model` during render, which is what lets the observer redraw when
  // they change; values copied outside the component would go stale.
  const { model, navigateToSignInScreen } = appProvider.application
  // Goes to the foot's `onLayout`, so it hears of each new size, for instance when larger texts
  // make the foot taller.
  const onFootLayout = useSnackAboveFoot()
  return (
    <Screen safearea onHardwareBackPressed={() => {}}>
      {model.verificationCtrl.loading && <BusyVeil />}
      <View style={styles.content}>
        <View style={styles.above} />
        <View style={styles.logo}>
          <Icon name="borvanite_logo" size={aligned(80)} color={Theme.lightPurple} />
          <AppText
            role="heading"
            font="title"
            size={24}
            lineHeight={37}
            color={Theme.lightPurple}
            style={styles.name}
          >
            Borvanite
          </AppText>
          {!model.session.isAuthorized && model.interruptedWork.userId !== '' && (
            <AppText role="status" size={16} lineHeight={22} style={styles.ended}>
              {strings('login.ended')}
            </AppText>
          )}
        </View>
        <View onLayout={onFootLayout} style={styles.foot}>
          <View style={styles.buttons}>
            <Button withShadow text={strings('common.register')} onPress={navigateToSignInScreen} />
            <ButtonOutlined text={strings('common.signin')} onPress={navigateToSignInScreen} />
          </View>
          <PrivacyLicenseBlock />
        </View>
      </View>
    </Screen>
  )
})

/**
 * `above` asks for a third of the window, so a height of 900 gives `aligned(300)`. The foot's
 * automatic top margin takes up the space left over, which keeps the buttons at the bottom.
 */
const styles = StyleSheet.create({
  content: { position: 'absolute', top: 0, bottom: 0, start: 0, end: 0 },
  /** Gives way to large texts on a small phone. */
  above: { height: aligned(Theme.windowHeight / 3), flexShrink: 1 },
  logo: { alignItems: 'center' },
  name: { textAlign: 'center' },
  ended: { marginVertical: Theme.space16, marginHorizontal: Theme.space24, textAlign: 'center' },
  foot: { marginTop: 'auto', marginHorizontal: Theme.space16 },
  buttons: { height: aligned(110), gap: Theme.space10, marginBottom: Theme.space24 },
})
