/*
 * Offers one sample screen that shows the header variants together, with a progress bar and a
 * floating button. The header at the top makes room for the status bar itself. Those in the list
 * below are given `usedSafeArea`, since they stand lower on the same screen and would otherwise
 * each add that room again. Between them they show centred, two-line and array titles, counters,
 * and a button in place of the right icon.
 */
import { StyleSheet, View } from 'react-native'
import type { Samples } from '../../dev/samples'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { Button } from '../buttons/Button'
import { FloatButton } from '../buttons/FloatButton'
import { Screen } from '../Screen'
import { ProgressBar } from './ProgressBar'
import { ScreenHeader } from './ScreenHeader'

/**
 * Without `as const` the icon would widen to a plain string and no longer fit the glyph names.
 */
const back = { icon: 'back' } as const
/**
 * Shows what each variant does with a title that is short of room.
 */
const long = 'The small bakery at the corner of the old market square'

export const samples: Samples = {
  Headers: {
    // A function, so the translations are looked up when the sample is drawn and not when the
    // module loads.
    full: () => (
      <Screen>
        <ScreenHeader
          left={back}
          title={strings('common.chats')}
          right={{ icon: 'ellipsis' }}
          withBottomShadow
        />
        <View style={styles.list}>
          <ScreenHeader
            usedSafeArea
            left={back}
            title={long}
            centered
            right={{ icon: 'close', counter: 3 }}
          />
          <ScreenHeader usedSafeArea title={strings('common.chats')} centered right={{ icon: 'close' }} />
          <ScreenHeader
            usedSafeArea
            left={back}
            title={long}
            subtitle="Anna Lund and 12 members who are online"
            centered
          />
          <ScreenHeader
            usedSafeArea
            left={back}
            title={long}
            titleAppearance="dualLine"
            subtitle="Anna Lund"
            right={{ icon: 'infoRound', color: Theme.tintColor }}
          />
          <ScreenHeader usedSafeArea left={{ ...back, counter: 40 }} title={['Corner bakery', 'Anna Lund']} />
          <ScreenHeader
            usedSafeArea
            left={back}
            title={strings('common.edit')}
            right={() => <Button text="Опубликовать" withShadow style={styles.save} />}
          />
          <View style={styles.steps}>
            <ProgressBar currentStep={2} stepsCount={4} />
          </View>
        </View>
        <FloatButton text={strings('common.continue')} withShadow />
      </Screen>
    ),
  },
}

/**
 * The steps get a background of their own, because the track of the bar is drawn in
 * `Theme.bgColor`.
 */
const styles = StyleSheet.create({
  list: { marginTop: Theme.space20, gap: Theme.space8 },
  save: { width: 'auto', height: Theme.aligned(36), paddingHorizontal: Theme.space12 },
  steps: { padding: Theme.space14, backgroundColor: Theme.iosKeyboardBackgroundColor },
})
