/*
 * Shows the news behind a row of tabs: the main list for the user's own feed, and the image list
 * for any other tab. The chosen tab lives in the model's newsFilters, so selecting one changes the
 * model and the screen follows as an observer.
 */
import { observer } from 'mobx-react-lite'
import { InterestImageList } from '../../components/feed/discover/InterestImageList'
import { MainNewsList } from '../../components/feed/MainNewsList'
import { usePlaysInView } from '../../components/feed/media/usePlaysInView'
import { NewsHeader } from '../../components/feed/NewsHeader'
import { appProvider } from '../../core/appProvider'
import { FiltersList } from '../../elements/lists/FiltersList'
import { ScrollShadowOverlayHoc } from '../../elements/lists/ScrollShadowOverlayHoc'
import { Screen } from '../../elements/Screen'
import { NewsTabNamesEnum } from '../../models/feed/NewsFilters'
import { strings } from '../../translations'

/** What others write: those whom the user follows, or everybody. */
export const MyNewsScreen = observer(() => {
  const { newsFilters, mainNewsList } = appProvider.application.model
  const { tabs, tabValue, onSelectTab } = newsFilters
  // Receives the main list whichever tab is chosen, since a hook cannot be called conditionally.
  usePlaysInView(mainNewsList)
  // The tabs hold translation keys, which become text on each render while their other properties
  // pass through. Using tabValue as the key remounts the overlay on a change of tab, so its state
  // does not carry over from one list to the other.
  return (
    <Screen safearea>
      <NewsHeader />
      <FiltersList
        data={tabs.map(({ text, ...tab }) => ({ ...tab, text: strings(text) }))}
        value={tabValue}
        onSelect={onSelectTab}
      />
      <ScrollShadowOverlayHoc key={tabValue}>
        {scrollHandler =>
          tabValue === NewsTabNamesEnum.MyFeed ? (
            <MainNewsList scrollHandler={scrollHandler} />
          ) : (
            <InterestImageList scrollHandler={scrollHandler} />
          )
        }
      </ScrollShadowOverlayHoc>
    </Screen>
  )
})
