import { StyleSheet, View } from 'react-native'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { AppText } from '../AppText'
import { Button } from '../buttons/Button'

interface RetryBlockProps {
  text?: string
  /** There is nothing any more that could be asked for. */
  isGone?: boolean
  /** Asks for it again. */
  onPress: () => unknown
}

/** Stands in place of what could not be loaded. */
export const RetryBlock = ({
  isGone,
  text = strings(isGone ? 'common.refused.gone' : 'common.server.connection.error'),
  onPress,
}: RetryBlockProps) => (
  <View style={styles.block}>
    <AppText size={16} lineHeight={22} color={Theme.textDarkBlueH900} style={styles.text}>
      {text}
    </AppText>
    {!isGone && (
      <Button withShadow text={strings('common.refresh')} onPress={onPress} style={styles.button} />
    )}
  </View>
)

const { aligned } = Theme

const styles = StyleSheet.create({
  block: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Theme.space24,
    paddingHorizontal: aligned(40),
    paddingBottom: aligned(60),
  },
  text: { textAlign: 'center' },
  button: { width: aligned(200) },
})
