/*
 * Lets a new user choose between a personal account and a community. The choice itself is made in
 * SpaceTypeCard, which stores the type and navigates on; this screen supplies the background, the
 * question and the way back. It observes verificationCtrl.loading and covers itself with a veil
 * while that is set.
 */
import { observer } from 'mobx-react-lite'
import { ScrollView, StyleSheet, View } from 'react-native'
import { SpaceType } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { BusyVeil } from '../../elements/BusyVeil'
import { GradientOverlay } from '../../elements/GradientOverlay'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { Icon } from '../../elements/Icon'
import { Screen } from '../../elements/Screen'
import { useSnackAboveFoot } from '../../elements/snackPlace'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { SpaceTypeCard } from './SpaceTypeCard'

const { aligned } = Theme

/** The first question to a new user: as whom do you come? */
export const SignUpTypeScreen = observer(() => {
  // Attached to the block with the cards, so the hook learns the layout of the lowest content on
  // the screen.
  const onCardsLayout = useSnackAboveFoot()
  return (
    <GradientOverlay angle={270} appearance="dualColorsRightSidePurple" style={styles.background}>
      <Screen safearea style={styles.screen}>
        <ScreenHeader
          usedSafeArea
          style={styles.screen}
          left={{
            icon: 'back',
            color: Theme.bgColor,
            // The application is looked up at the time of the tap, and the press event is not
            // passed on to navigateBack.
            onPress: () => appProvider.application.navigateBack(),
          }}
        />
        <ScrollView alwaysBounceVertical={false} contentContainerStyle={styles.content}>
          <View style={styles.question}>
            <Icon name="borvanite_logo" size={aligned(72)} color={Theme.lightPurple} />
            <AppText role="heading" size={20} weight="700" color={Theme.bgColor} style={styles.title}>
              {strings('borvanite.choose')}
            </AppText>
          </View>
          <View style={styles.cards} onLayout={onCardsLayout}>
            <SpaceTypeCard type={SpaceType.SelfEmployed} />
            <SpaceTypeCard type={SpaceType.Community} />
          </View>
        </ScrollView>
        {appProvider.application.model.verificationCtrl.loading && <BusyVeil />}
      </Screen>
    </GradientOverlay>
  )
})

/**
 * The screen style is used for both the Screen and its header, because an opaque background on
 * either would hide the gradient. In content, paddingVertical overrides padding for top and
 * bottom, which leaves space16 at the sides. The question grows into the free height and so pushes
 * the cards down.
 */
const styles = StyleSheet.create({
  background: { flex: 1 },
  screen: { backgroundColor: 'transparent' },
  content: {
    flexGrow: 1,
    padding: Theme.space16,
    paddingVertical: 0,
    gap: Theme.space16,
  },
  cards: { gap: Theme.space16, paddingBottom: Theme.space30 },
  question: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  title: { marginTop: Theme.space12, textAlign: 'center' },
})
