/*
 * Sets up one sample screen that shows the plain and the outlined button in several states next to
 * each other: with an icon, loading, disabled, with a shadow, a counter or a warning. The entry
 * sits under a group name and a sample name and is a function, so its elements are made when it is
 * called and not when the module loads. A header, the logo and a counter on a tinted ground
 * complete the picture.
 */
import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import type { Samples } from '../../dev/samples'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { BorvaniteLogo } from '../BorvaniteLogo'
import { Counter } from '../Counter'
import { ScreenHeader } from '../headers/ScreenHeader'
import { Screen } from '../Screen'
import { Button } from './Button'
import { ButtonOutlined } from './ButtonOutlined'

/**
 * The column sets padding and gap for its children, so a new sample needs no margin of its own.
 */
const Column = ({ children }: PropsWithChildren) => <View style={styles.column}>{children}</View>

export const samples: Samples = {
  Buttons: {
    full: () => (
      <Screen safearea>
        <ScreenHeader
          usedSafeArea
          left={{ icon: 'back' }}
          title="buttons"
          right={{ icon: 'close', counter: 3 }}
        />
        <Column>
          <Button text={strings('common.signin')} />
          <Button text={strings('common.terms')} icon="plus" withShadow />
          <Button text={strings('common.signin')} loading />
          <Button text={strings('common.signin')} icon="plus" disabled withShadow />
          <ButtonOutlined text={strings('common.terms')} />
          <ButtonOutlined text={strings('common.terms')} icon="phone" counter={3} withShadow />
          <ButtonOutlined text={strings('common.terms')} icon="trash" warning isRightIcon />
          <ButtonOutlined text={strings('common.terms')} loading />
          <ButtonOutlined text={strings('common.terms')} disabled />
          <BorvaniteLogo size="regular" />
          <Counter value={31} style={{ backgroundColor: Theme.tintColor }} />
        </Column>
      </Screen>
    ),
  },
}

const styles = StyleSheet.create({ column: { padding: Theme.screenWidthPadding, gap: Theme.space14 } })
