/*
 * Stacks a LinkPreview for each of a post's links and opens a tapped one through checkUrlAndOpen.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import type { News } from '../../../models/feed/News'
import { checkUrlAndOpen } from '../../../utils/links'
import { Theme } from '../../../utils/theme'
import { LinkPreview } from './LinkPreview'

/** One card for each address in the text of a post. */
export const PostLinkPreviews = observer(({ item }: { item: News }) => {
  if (!item.hasUrls) return null
  return (
    <View style={styles.block}>
      {item.links.map((link, at, links) => {
        // The same address may occur twice, and keys must differ. Counting its earlier occurrences
        // gives "url 0" and "url 1", which don't shift when another address is added.
        const earlier = links.slice(0, at).filter(({ url }) => url === link.url).length
        return <LinkPreview key={`${link.url} ${earlier}`} link={link} onPress={checkUrlAndOpen} />
      })}
    </View>
  )
})

const styles = StyleSheet.create({ block: { marginTop: Theme.space12 } })
