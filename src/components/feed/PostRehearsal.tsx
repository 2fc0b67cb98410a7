import { startTransition, useEffect, useLayoutEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppScreens } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { News } from '../../models/feed/News'
import { NewsListItem } from './NewsListItem'

/** Milliseconds until the first screen has come to rest. */
const REST = 1000

const PICTURE = 'data:image/gif;base64,R0lGODlhAQABAAAAACw='

/** Has what most posts have. */
const samplePost = () =>
  new News(appProvider.application.model, {
    id: '',
    description: '-',
    data: { date: '2026-01-01T00:00:00Z' },
    attachments: ['1', '2'].map(id => ({
      id,
      original: PICTURE,
      mime_type: 'image/gif',
      width: 2,
      height: 1,
    })),
  })

/** Each page of a space has tabs of its own, but a module runs once. */
let isRehearsed = false

/**
 * Draws a post once, while nobody waits. A module runs when it is first needed, and a post needs sixty: otherwise they
 * would all run after the first press on the feed's tab.
 */
export const PostRehearsal = () => {
  const [post, setPost] = useState<News>()
  useEffect(() => {
    if (isRehearsed) return
    const timer = setTimeout(() => {
      isRehearsed = true
      startTransition(() => setPost(samplePost()))
    }, REST)
    return () => clearTimeout(timer)
  }, [])
  // It is gone before anybody could see or find it.
  useLayoutEffect(() => {
    if (post) setPost(undefined)
  }, [post])
  if (!post) return null
  return (
    <View style={styles.unseen}>
      <NewsListItem item={post} backTo={{ screen: AppScreens.MyNews }} />
    </View>
  )
}

const styles = StyleSheet.create({ unseen: { display: 'none' } })
