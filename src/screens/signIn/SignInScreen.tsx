/*
 * Offers Google, Apple and phone sign-in below a greeting and an invitation. The ways are a small
 * table of text, logo and handler; a tap does not run the handler but passes it to showAgreement.
 * While verificationCtrl.loading is set, a veil is drawn last and so lies over the rest of the
 * screen.
 */
import { observer } from 'mobx-react-lite'
import { ScrollView, StyleSheet, View } from 'react-native'
import { Invitation } from '../../components/invitations/Invitation'
import { LoginWithBlock } from '../../components/signIn/LoginWithBlock'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { BusyVeil } from '../../elements/BusyVeil'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { Icon } from '../../elements/Icon'
import { PrivacyLicenseBlock } from '../../elements/PrivacyLicenseBlock'
import { Screen } from '../../elements/Screen'
import { useSnackAboveFoot } from '../../elements/snackPlace'
import { deviceInfo } from '../../platform/deviceInfo'
import { strings } from '../../translations'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'

const { aligned } = Theme

/** The ways to sign in. Each asks for the agreement first. */
export const SignInScreen = observer(() => {
  const app = appProvider.application
  const { verificationCtrl, logsCtrl } = app.model
  // The log check waits for authWithGoogle to resolve and is called without its object. The void
  // drops the promise, so the handler returns nothing.
  const withGoogle = () => void app.authWithGoogle().then(logsCtrl.checkAndMaybeSendLogs)
  // Chosen by platform on each draw: 'ios' gets the iOS method, and any other value gets the
  // Android one.
  const withApple = deviceInfo.platform === 'ios' ? app.authWithAppleIOS : app.authWithAppleAndroid
  // Each row is text, logo, handler, in that order, since the map below takes them by position. A
  // tap on the second row, for example, calls showAgreement(withApple). The text key is also the
  // React key and must differ between rows.
  const ways = [
    ['login.google', ImageAssets.login_google, withGoogle],
    ['login.apple', ImageAssets.login_apple, withApple],
    ['login.phone.use', ImageAssets.phone_login, app.navigateToLoginWithPhone],
  ] as const
  // Wrapped so that the press event is not passed to navigateBack. The header and the hardware
  // button share it and behave alike.
  const leave = () => app.navigateBack()
  // The handler goes on the block with the buttons, so it is the layout of that block that the
  // hook receives.
  const onFootLayout = useSnackAboveFoot()
  return (
    <Screen safearea onHardwareBackPressed={leave}>
      <ScreenHeader usedSafeArea left={{ icon: 'back', onPress: leave }} />
      <ScrollView alwaysBounceVertical={false} contentContainerStyle={styles.content}>
        <View style={styles.greeting}>
          <Icon name="borvanite_logo" size={aligned(72)} color={Theme.tintColor} />
          <AppText role="heading" size={24} weight="700" lineHeight={32} style={styles.title}>
            {strings('login.welcome')}
          </AppText>
          <Invitation />
        </View>
        <View onLayout={onFootLayout}>
          <View style={styles.ways}>
            {ways.map(([text, logo, enter]) => (
              <LoginWithBlock
                key={text}
                text={strings(text)}
                imageSource={logo}
                onPress={() => app.showAgreement(enter)}
              />
            ))}
          </View>
          <PrivacyLicenseBlock />
        </View>
      </ScrollView>
      {verificationCtrl.loading && <BusyVeil />}
    </Screen>
  )
})

/**
 * The greeting grows into the free height and keeps the buttons at the bottom; on a low screen the
 * content scrolls.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingHorizontal: Theme.space16 },
  greeting: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingBottom: aligned(48),
  },
  title: { marginTop: Theme.space12, textAlign: 'center' },
  ways: { gap: Theme.space12, marginBottom: Theme.space24 },
})
