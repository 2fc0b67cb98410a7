/** A thousand posts in the main feed, or with `?alone` texts as high as those in the bare library. */
import { FlashList } from '@shopify/flash-list'
import { registerRootComponent } from 'expo'
import { runInAction } from 'mobx'
import { useLayoutEffect, useRef, useState } from 'react'
import { type HostInstance, ScrollView, Text, View } from 'react-native'
import { MainNewsList } from '../../../src/components/feed/MainNewsList'
import { NEWS_SEPARATOR_HEIGHT, NewsListItem } from '../../../src/components/feed/NewsListItem'
import { Application } from '../../../src/core/Application'
import { appProvider } from '../../../src/core/appProvider'
import { Surroundings } from '../../../src/elements/Surroundings'
import { setI18nConfig } from '../../../src/translations'
import { scrollTo } from '../scrollTo'
import { offer } from '../steps'
import { KINDS, postOf } from './town'

setI18nConfig()
const application = new Application()
appProvider.setApplication(application)
const { mainNewsList, socialCountersList, entityComments, newsScreenCtrl } = application.model

const LENGTH = 1000
const isAlone = location.search === '?alone'

runInAction(() => {
  mainNewsList.syncFromApi(Array.from({ length: isAlone ? KINDS : LENGTH }, (_, at) => postOf(at)))
  mainNewsList.pagination.addPage('first', 0)
  for (const id of mainNewsList.ids) {
    socialCountersList.addFromApi(id, { comments: Number(id) % 20 })
    const comment = { comment_id: 1, space_id: '4', comment: 'My children loved it.' }
    if (Number(id) % 2) entityComments.open(id).setFromApi([comment])
  }
})
newsScreenCtrl.onFocus()

const nothing = () => {}

/** Shows one post of each kind first, to know how high they are. */
const Plain = () => {
  const cards = useRef<HostInstance[]>([])
  const [heights, setHeights] = useState<number[]>()
  useLayoutEffect(() => setHeights(cards.current.map(card => card.offsetHeight + NEWS_SEPARATOR_HEIGHT)), [])
  if (heights)
    return (
      <FlashList
        data={Array.from({ length: LENGTH }, (_, at) => at)}
        keyExtractor={String}
        renderItem={({ item }) => <Text style={{ height: heights[item % KINDS] }}>{`Post ${item}`}</Text>}
      />
    )
  return (
    <ScrollView>
      {mainNewsList.mixedPosts.map((item, at) => (
        <View
          key={item.id}
          ref={(card: HostInstance | null) => {
            if (card) cards.current[at] = card
          }}
        >
          <NewsListItem
            item={item}
            backTo={{ screen: 'MyNews' }}
            onDeletePost={nothing}
            onUpdatePost={nothing}
            onRepost={nothing}
          />
        </View>
      ))}
    </ScrollView>
  )
}

registerRootComponent(() => <Surroundings>{isAlone ? <Plain /> : <MainNewsList />}</Surroundings>)
offer({ 'the first posts': () => scrollTo(10_000), 'a hundred posts': () => scrollTo(70_000) })
