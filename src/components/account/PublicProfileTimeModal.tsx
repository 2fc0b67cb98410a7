/*
 * Lists the options as radio buttons and runs the pressed one. The work and the closing belong to
 * the option's own `onPress`; the component only remembers which option is awaited, to put a
 * spinner in its row and hide the tick meanwhile.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Icon } from '../../elements/Icon'
import { InfoSheet } from '../../elements/infoSheet/InfoSheet'
import { SheetText } from '../../elements/infoSheet/SheetText'
import { Spinner } from '../../elements/Spinner'
import { Touchable } from '../../elements/Touchable'
import type { ModalController } from '../../models/kit/ModalController'
import type { ModalOption } from '../../models/kit/ModalOption'
import { Theme } from '../../utils/theme'

interface PublicProfileTimeModalProps {
  ctrl: ModalController
  /**
   * Titles serve as keys too, so they have to differ.
   */
  options: ModalOption[]
  title: string
}

/** A choice among a few options. The sheet stays until the chosen one has closed it. */
export const PublicProfileTimeModal = ({ ctrl, options, title }: PublicProfileTimeModalProps) => {
  // Holds the option object itself and is compared by identity, so the same objects have to come
  // with each render for the spinner to find its row.
  const [awaited, setAwaited] = useState<ModalOption>()
  const choose = async (option: ModalOption) => {
    setAwaited(option)
    await option.onPress()
    // Clears only its own mark. If A is pressed and then B, the end of A finds B here and leaves
    // it, and the spinner stays until B is done.
    setAwaited(last => (last === option ? undefined : last))
  }
  return (
    <InfoSheet ctrl={ctrl} title={title} closeOnOverlayTap>
      <View role="radiogroup" aria-label={title}>
        {options.map(option => (
          <Touchable
            key={option.title}
            role="radio"
            aria-checked={option.isActive}
            aria-busy={option === awaited}
            onPress={() => void choose(option)}
            style={styles.row}
          >
            <SheetText size={16} lineHeight={22} color={Theme.mainDark} style={styles.text}>
              {option.title}
            </SheetText>
            {option === awaited && <Spinner aria-hidden />}
            {option.isActive && !awaited && <Icon name="done" size={aligned(24)} color={Theme.tintColor} />}
          </Touchable>
        ))}
      </View>
    </InfoSheet>
  )
}

const { aligned } = Theme

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: aligned(48), gap: Theme.space10 },
  text: { flex: 1 },
})
