import { ScrollView, StyleSheet, View } from 'react-native'
import { SpaceType } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { GradientOverlay } from '../../elements/GradientOverlay'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { Icon } from '../../elements/Icon'
import { Screen } from '../../elements/Screen'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { SpaceTypeCard } from './SpaceTypeCard'

const { aligned } = Theme

/** The first question to a new user: as whom do you come? */
export const SignUpTypeScreen = () => (
  <GradientOverlay useAngle angle={270} appearance="dualColorsRightSidePurple" style={styles.background}>
    <Screen safearea style={styles.screen}>
      <ScreenHeader
        usedSafeArea
        style={styles.screen}
        left={{
          icon: 'back',
          color: Theme.bgColor,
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
        <SpaceTypeCard type={SpaceType.SelfEmployed} />
        <SpaceTypeCard type={SpaceType.Community} />
      </ScrollView>
    </Screen>
  </GradientOverlay>
)

const styles = StyleSheet.create({
  background: { flex: 1 },
  screen: { backgroundColor: 'transparent' },
  content: {
    flexGrow: 1,
    padding: Theme.space16,
    paddingTop: 0,
    paddingBottom: Theme.space30,
    gap: Theme.space16,
  },
  question: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  title: { marginTop: Theme.space12, textAlign: 'center' },
})
