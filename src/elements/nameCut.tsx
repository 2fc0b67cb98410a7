import { StyleSheet, Text } from 'react-native'
import { nameWithin } from '../utils/nameWithin'

/**
 * A browser cuts a line where that ends on the screen, which is where a name begins that runs against its line. Such a
 * name is cut by itself.
 */
export const withNameCut = (line: string) => {
  const [before, name, after] = nameWithin(line) ?? []
  if (!name) return line
  return (
    <Text style={styles.line}>
      <Text style={styles.words}>{before}</Text>
      <Text {...{ dir: 'auto' }} numberOfLines={1} style={styles.name}>
        {name}
      </Text>
      <Text style={styles.words}>{after}</Text>
    </Text>
  )
}

const styles = StyleSheet.create({
  line: { display: 'inline-flex', maxWidth: '100%', verticalAlign: 'bottom' } as object,
  words: { flexShrink: 0, whiteSpace: 'pre' } as object,
  name: { minWidth: 0 },
})
