/*
 * Lets the user mark interests on a choice that the caller made and passed in the route. The
 * selector works on the choice's own groups, and its `loading`, `failed` and `hasChanges` decide
 * what is drawn and whether saving is possible. Nothing is sent from here: saving hands the groups
 * to the caller's `onSave` and goes back.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet } from 'react-native'
import { InterestsSelector } from '../../components/account/InterestsSelector'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import { AppText } from '../../elements/AppText'
import { FloatButton } from '../../elements/buttons/FloatButton'
import { useWayOut } from '../../elements/forms/useWayOut'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { ListLoader } from '../../elements/lists/ListLoader'
import { RetryBlock } from '../../elements/lists/RetryBlock'
import { ScrollListWithShadow } from '../../elements/lists/ScrollListWithShadow'
import { Screen } from '../../elements/Screen'
import type { InterestGroups } from '../../models/account/InterestGroups'
import type { InterestsChoice } from '../../models/account/InterestsChoice'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

interface InterestsSelectorScreenProps {
  /**
   * The route carries a live store and a function, not plain data, so the opener and this screen
   * share one `choice`.
   */
  route: { params: { choice: InterestsChoice; onSave: (chosen: InterestGroups) => void } }
}

/** Where the user picks what interests them. */
export const InterestsSelectorScreen = observer(({ route }: InterestsSelectorScreenProps) => {
  const { choice, onSave } = route.params
  // Both are called without the application in front of them, so they must not depend on `this`
  // being set by the call.
  const { getInterestGroups, navigateBack } = appProvider.application
  // Serves the button and the question on leaving alike. The groups are handed over before the
  // screen goes away.
  const save = () => {
    onSave(choice.interestGroups)
    navigateBack()
  }
  // Confirming the question saves, and its extra button runs `giveUp`, which leaves without
  // calling `onSave`.
  const leave = useWayOut(choice, {
    question: giveUp => ({
      title: strings('changes.save'),
      text: strings('selected.int.description'),
      buttonsInVerticalRows: true,
      confirmOnly: true,
      confirmText: strings('common.save'),
      onConfirm: save,
      buttons: [{ text: strings('reset.exit'), action: giveUp }],
    }),
  })
  // Loading is looked at before failure, so a retry shows the loader even if `failed` is still set
  // from the last attempt.
  const content = () => {
    if (choice.loading) return <ListLoader />
    if (choice.failed) return <RetryBlock onPress={() => unattended(getInterestGroups(choice))} />
    return (
      <>
        <AppText size={16} lineHeight={22}>
          {strings('interests.choose.10')}
        </AppText>
        <InterestsSelector interestGroups={choice.interestGroups} />
      </>
    )
  }
  return (
    <Screen>
      <ScreenHeader centered title={strings('interests.choose')} left={{ icon: 'back', onPress: leave }} />
      <ScrollListWithShadow
        listType="ScrollView"
        shadowOpacity={0.2}
        style={styles.list}
        scrollViewProps={{ showsVerticalScrollIndicator: false, contentContainerStyle: styles.content }}
      >
        {content()}
      </ScrollListWithShadow>
      <FloatButton withShadow text={strings('common.save')} disabled={!choice.hasChanges} onPress={save} />
    </Screen>
  )
})

/**
 * `flexGrow` lets short content, such as the loader or the retry block, take the full height of
 * the list, while long content still scrolls.
 */
const styles = StyleSheet.create({
  list: { backgroundColor: Theme.bg2GrayColor },
  content: {
    flexGrow: 1,
    padding: Theme.screenWidthPadding,
    paddingBottom: Theme.aligned(120),
    gap: Theme.space20,
  },
})
