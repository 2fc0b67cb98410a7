/*
 * Draws a row with a button that opens the licence address and, if asked, a second one that leads
 * to support.
 */
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { LICENSE_URL } from '../../core/config'
import { ButtonOutlined } from '../../elements/buttons/ButtonOutlined'
import { strings } from '../../translations'
import { checkUrlAndOpen } from '../../utils/links'
import { Theme } from '../../utils/theme'

/** The rules that a decision refers to, and perhaps somebody who can change it. */
export const ComplaintLinks = ({ withSupport }: { withSupport?: boolean }) => (
  <View style={styles.links}>
    <ButtonOutlined
      icon="clip"
      text={strings('common.terms.short')}
      style={styles.link}
      onPress={() => checkUrlAndOpen(LICENSE_URL)}
    />
    {withSupport && (
      <ButtonOutlined
        icon="headphones"
        text={strings('common.support.short')}
        style={styles.link}
        onPress={() => appProvider.application.navigateToSupport()}
      />
    )}
  </View>
)

/**
 * The automatic margin takes up the free height of a column, which pushes the buttons to its
 * bottom. Both share the width equally, and a single button fills the row.
 */
const styles = StyleSheet.create({
  links: { flexDirection: 'row', gap: Theme.space12, marginTop: 'auto' },
  link: { flex: 1 },
})
