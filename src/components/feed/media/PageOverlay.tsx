/*
 * Draws what lies on top of one photo or video: a pill in the corner with the upload state and
 * page number, and a button to load again after a failure. The error and the progress come from
 * the single item, while the spinner and the total come from the whole list. Whether the callbacks
 * are given decides if the pill can be pressed and if the reload button can appear.
 */
import { observer } from 'mobx-react-lite'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { AppText } from '../../../elements/AppText'
import { Icon } from '../../../elements/Icon'
import { Touchable } from '../../../elements/Touchable'
import type { PostMedia } from '../../../models/feed/PostMedia'
import type { PostMediaList } from '../../../models/feed/PostMediaList'
import { strings } from '../../../translations'
import { Theme } from '../../../utils/theme'
import { MEDIA_SIDE, SHADE } from './mediaBox'

const { aligned } = Theme

interface PageOverlayProps {
  mediaList: PostMediaList
  media: PostMedia
  /** The page on the screen, counted from 1. */
  page: number
  /** Only in an editor. */
  onDelete?: () => void
  /**
   * Used only once the item has failed and the uploads of the list have ended.
   */
  onReload?: () => void
}

/** Which of the photos and videos is shown, and how its upload goes. */
export const PageOverlay = observer(({ mediaList, media, page, onDelete, onReload }: PageOverlayProps) => {
  const total = mediaList.list.length
  const { hasMediaInUpload } = mediaList
  const { error, uploadProgress } = media
  // A failure waits for the rest of the list. If the first of three files fails while the third is
  // still uploading, the spinner shows; the mark and the reload button come when that upload ends.
  const hasFailed = error !== '' && !hasMediaInUpload
  // Shared by both kinds of pill. The percentage shows strictly between 0 and 1, so 0.456 gives
  // 46%, while an upload not begun or completed shows none.
  const content = (
    <>
      {hasFailed && (
        <Icon name="infoRound" size={aligned(16)} color={Theme.tintColor} style={styles.turned} />
      )}
      {hasMediaInUpload && <ActivityIndicator size="small" color={Theme.bgColor} />}
      {uploadProgress > 0 && uploadProgress < 1 && (
        <AppText size={12} weight="500" color={Theme.bgColor} style={styles.counter}>
          {`${Math.round(uploadProgress * 100)}%`}
        </AppText>
      )}
      {total > 1 && (
        <AppText size={12} weight="500" color={Theme.bgColor} style={styles.counter}>
          {`${page}/${total}`}
        </AppText>
      )}
    </>
  )
  // With `onDelete` the whole pill is the delete button. Without it the pill ignores touches, so a
  // tap there reaches the photo or video below.
  return (
    <>
      {onDelete ? (
        <Touchable
          aria-label={total > 1 ? `${strings('common.delete')} ${page}/${total}` : strings('common.delete')}
          onPress={onDelete}
          hitSlop={PILL_TOUCH_AREA}
          style={styles.pill}
        >
          {content}
          <Icon name="close" size={aligned(10)} color={Theme.bgColor} />
        </Touchable>
      ) : (
        <View pointerEvents="none" style={styles.pill}>
          {content}
        </View>
      )}
      {hasFailed && onReload && (
        <Touchable aria-label={strings('common.refresh')} onPress={onReload} style={styles.reload}>
          <Icon name="reload" size={aligned(44)} color={Theme.bgColor} />
        </Touchable>
      )}
    </>
  )
})

/**
 * Brings the touch area to 44 by 44 before scaling: the pill's 24 grows by 8 and 12 in each
 * direction.
 */
const PILL_TOUCH_AREA = { top: aligned(8), left: aligned(12), bottom: aligned(12), right: aligned(8) }

const styles = StyleSheet.create({
  pill: {
    position: 'absolute',
    top: Theme.space8,
    end: Theme.space8,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    height: aligned(24),
    minWidth: aligned(24),
    paddingHorizontal: aligned(7),
    borderRadius: aligned(12),
    backgroundColor: SHADE,
  },
  turned: { transform: [{ rotate: '180deg' }] },
  counter: { marginHorizontal: aligned(3) },
  reload: {
    position: 'absolute',
    top: (MEDIA_SIDE - aligned(44)) / 2,
    start: (MEDIA_SIDE - aligned(44)) / 2,
    width: aligned(44),
    height: aligned(44),
    borderRadius: aligned(22),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: SHADE,
  },
})
