/*
 * Draws the row of progress lines at the bottom of a story page. The current line runs by the
 * controller's clock, while the others are given a share of 1 or 0, depending on whether their
 * story is passed. Screen readers get the whole row as one progress bar.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { GradientOverlay } from '../../elements/GradientOverlay'
import { ProgressLine } from '../../elements/ProgressLine'
import type { StoriesViewController } from '../../models/stories/StoriesViewController'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

const { aligned } = Theme

/** One line for each story. */
export const StoryViewFooter = observer(({ ctrl }: { ctrl: StoriesViewController }) => {
  const { stories, currentIndex, clock, isPassed } = ctrl
  // Without a current story there is nothing to count, and the label would begin with 0.
  if (currentIndex < 0) return null
  // The gaps together take less than a third of this width. With 300 points and 50 stories a gap
  // is at most 300 / 50 / 3 = 2, so 49 gaps take 98 and the lines share 202.
  const room = Theme.windowWidth - 2 * Theme.screenWidthPadding
  return (
    <GradientOverlay appearance="dualColorsBottom" style={styles.shade}>
      <View
        accessible
        role="progressbar"
        aria-label={`${currentIndex + 1} ${strings('common.of')} ${stories.length}`}
        aria-valuemin={0}
        aria-valuemax={stories.length}
        aria-valuenow={currentIndex + 1}
        // Many lines keep more of the room than their gaps.
        style={[styles.row, { gap: Math.min(aligned(6), room / stories.length / 3) }]}
      >
        {stories.map((story, at) => (
          <ProgressLine
            key={story.id}
            run={at === currentIndex ? clock : undefined}
            share={Number(isPassed(story))}
          />
        ))}
      </View>
    </GradientOverlay>
  )
})

const styles = StyleSheet.create({
  shade: {
    paddingTop: aligned(40),
    paddingBottom: Theme.space12,
    paddingHorizontal: Theme.screenWidthPadding,
    pointerEvents: 'none',
  },
  row: { flexDirection: 'row' },
})
