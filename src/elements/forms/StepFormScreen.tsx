import { observer } from 'mobx-react-lite'
import { type PropsWithChildren, type ReactNode, useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import type { StepForm } from '../../models/kit/StepForm'
import { Theme } from '../../utils/theme'
import { covered } from '../covered'
import { ScreenHeader } from '../headers/ScreenHeader'
import { ScrollListWithShadow } from '../lists/ScrollListWithShadow'
import { Screen, useSwipeBack } from '../Screen'

interface StepFormScreenProps {
  form: StepForm
  title: string
  icon?: 'back' | 'close'
  /** However the user leaves: by the header or by the phone's back button. */
  onLeave: () => unknown
  /** Leaving would lose something, so a swipe must not. */
  asksBeforeLeaving?: boolean
  /** Floats over the end of the page. */
  foot: ReactNode
  /** In which the fields are edited. */
  sheet: ReactNode
}

/** The screen of a form whose page shows its values and whose sheet edits them. */
export const StepFormScreen = observer((props: PropsWithChildren<StepFormScreenProps>) => {
  const { form, title, icon = 'back', onLeave, asksBeforeLeaving, foot, sheet, children } = props
  useSwipeBack(!form.sheetIsOpen && !asksBeforeLeaving)
  useEffect(() => () => appProvider.application.model.editDrafts.drop(form), [form])
  return (
    // From the sheet the phone's back button leads to the page, not away from all that was typed.
    <Screen onHardwareBackPressed={form.sheetIsOpen ? form.closeBottomSheet : onLeave}>
      <View style={styles.page} {...covered(form.sheetIsOpen)}>
        <ScreenHeader centered title={title} left={{ icon, onPress: onLeave }} />
        <ScrollListWithShadow
          listType="ScrollView"
          ref={form.scrollViewRef}
          scrollViewProps={{ showsVerticalScrollIndicator: false, contentContainerStyle: styles.content }}
        >
          {children}
        </ScrollListWithShadow>
        {foot}
      </View>
      {sheet}
    </Screen>
  )
})

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: {
    flexGrow: 1,
    paddingTop: Theme.space8,
    paddingHorizontal: Theme.screenWidthPadding,
    paddingBottom: Theme.aligned(190),
  },
})
