import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { FloatButton } from '../../elements/buttons/FloatButton'
import { covered } from '../../elements/covered'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { ScrollListWithShadow } from '../../elements/lists/ScrollListWithShadow'
import { Screen } from '../../elements/Screen'
import type { VerificationProfileForm } from '../../models/signUp/VerificationProfileForm'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { PlaceholderScreen } from '../start/PlaceholderScreen'
import { VerificationFormModal } from './VerificationFormModal'
import { VerificationPersonalStep } from './VerificationPersonalStep'

interface VerificationScreenProps {
  route?: { params?: { form?: VerificationProfileForm } }
}

/** The last screen before the tabs: the new profile. */
export const VerificationScreen = observer(({ route }: VerificationScreenProps) => {
  const form = route?.params?.form
  const { model, navigateBack } = appProvider.application
  if (!form) return <PlaceholderScreen />
  return (
    <Screen>
      <View style={styles.page} {...covered(form.sheetIsOpen)}>
        <ScreenHeader
          centered
          title={strings('verification.title')}
          left={{ icon: 'back', onPress: () => navigateBack() }}
        />
        <ScrollListWithShadow
          listType="ScrollView"
          ref={form.scrollViewRef}
          scrollViewProps={{ showsVerticalScrollIndicator: false, contentContainerStyle: styles.content }}
        >
          <VerificationPersonalStep form={form} />
        </ScrollListWithShadow>
        <FloatButton
          withShadow
          text={strings('common.continue')}
          loading={model.verificationCtrl.loading}
          onPress={() => form.onCreate()}
        />
      </View>
      <VerificationFormModal form={form} />
    </Screen>
  )
})

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: {
    paddingTop: Theme.space8,
    paddingHorizontal: Theme.screenWidthPadding,
    paddingBottom: Theme.aligned(120),
  },
})
