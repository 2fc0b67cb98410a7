/*
 * Offers sample screens that show post cards made from prepared records, drawn by the same
 * NewsListItem as real posts.
 */
import { useEffect, useState } from 'react'
import { ScrollView } from 'react-native'
import type { Wire } from '../../api/ServerTypes'
import { AppScreens } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import type { Samples } from '../../dev/samples'
import type { News } from '../../models/feed/News'
import { Theme } from '../../utils/theme'
import { NewsListItem } from './NewsListItem'
import { discuss, posts } from './postsForSamples'

/**
 * The first render is an empty list. The cards appear once the effect has put the records into the
 * model.
 */
const Cards = ({ records }: { records: Wire.Post[] }) => {
  const { model } = appProvider.application
  const [items, setItems] = useState<News[]>([])
  // biome-ignore lint/correctness/useExhaustiveDependencies: prepares once
  useEffect(() => {
    // The order matters: the posts enter the model first, then discuss works on that model, and
    // only then are the cards drawn. It happens in an effect because it changes the shared model,
    // which a render must not do.
    const items = records.map(record => model.posts.addFromApi(record))
    discuss(model)
    setItems(items)
  }, [])
  return (
    <ScrollView
      contentContainerStyle={{ paddingVertical: Theme.space16 }}
      style={{ backgroundColor: Theme.bgColor }}
    >
      {items.map(item => (
        <NewsListItem key={item.id} item={item} backTo={{ screen: AppScreens.MyNews }} />
      ))}
    </ScrollView>
  )
}

export const samples: Samples = {
  'Post with a long text': { full: () => <Cards records={[posts['long text']]} /> },
  'Post with a video': { full: () => <Cards records={[posts.video]} /> },
  Repost: {
    // The failed variant puts an ordinary post under the gone one, so that both can be compared.
    full: () => <Cards records={[posts.repost]} />,
    failed: () => <Cards records={[posts['gone repost'], posts.text]} />,
  },
}
