import { observer } from 'mobx-react-lite'
import type { PropsWithChildren, ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { AnyForm } from '../../models/kit/SentForm'
import type { StepForm } from '../../models/kit/StepForm'
import { Theme } from '../../utils/theme'
import { covered } from '../covered'
import { ScreenHeader } from '../headers/ScreenHeader'
import { ScrollListWithShadow } from '../lists/ScrollListWithShadow'
import { Screen } from '../Screen'
import { useWayOut } from './useWayOut'

interface StepFormScreenProps {
  form: StepForm & AnyForm
  icon?: 'back' | 'close'
  /** What asks before something typed is lost. A form that keeps all it holds has none. */
  question?: string
  /** Floats over the end of the page. */
  foot: ReactNode
  /** In which the fields are edited. */
  sheet: ReactNode
}

/** The screen of a form whose page shows its values and whose sheet edits them. */
export const StepFormScreen = observer((props: PropsWithChildren<StepFormScreenProps>) => {
  const { form, icon = 'back', question, foot, sheet, children } = props
  const leave = useWayOut(form, {
    question,
    closeFirst: form.sheetIsOpen ? form.closeBottomSheet : undefined,
  })
  return (
    <Screen>
      <View style={styles.page} {...covered(form.sheetIsOpen)}>
        <ScreenHeader centered title={form.title} left={{ icon, onPress: leave }} />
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
