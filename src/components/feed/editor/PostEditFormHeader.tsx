/*
 * Draws the header of the post editor, with closing on the left, the author in the middle and
 * saving on the right. The form supplies all that is shown, including whether saving is possible
 * or under way. Closing and saving themselves are left to the owner's callbacks, while choosing
 * another author opens a modal with the form.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../../core/appProvider'
import { AppText } from '../../../elements/AppText'
import { Button } from '../../../elements/buttons/Button'
import { ScreenHeader } from '../../../elements/headers/ScreenHeader'
import { Icon } from '../../../elements/Icon'
import { Touchable } from '../../../elements/Touchable'
import type { PostCreateOrEditForm } from '../../../models/feed/PostCreateOrEditForm'
import { isRTL, strings } from '../../../translations'
import { Theme } from '../../../utils/theme'
import { SpaceAvatar } from '../../spaces/SpaceAvatar'

const { aligned } = Theme

interface PostEditFormHeaderProps {
  form: PostCreateOrEditForm
  onClose: () => void
  /**
   * The result may be anything, so both a plain and an async function fit.
   */
  onSave: () => unknown
}

/** Who writes, and the two ways out of the editor. */
export const PostEditFormHeader = observer(({ form, onClose, onSave }: PostEditFormHeaderProps) => (
  <ScreenHeader
    usedSafeArea
    withBottomShadow
    left={{ icon: 'close', color: Theme.textSecondaryGray, onPress: onClose }}
    title={() => <Author form={form} />}
    right={() => (
      <Button
        withShadow
        text={strings(form.isNew ? 'common.add' : 'common.save')}
        loading={form.sending}
        disabled={!form.canSave}
        onPress={onSave}
        style={styles.save}
      />
    )}
    style={styles.header}
  />
))

/**
 * An observer of its own, because the title is only a function that the header calls. The form is
 * read in this component's render, so a change of author redraws it wherever that function is
 * called.
 */
const Author = observer(({ form }: { form: PostCreateOrEditForm }) => {
  // One flag governs both the press and the chevron, so the arrow is seen only where a press does
  // something. Without a space there is neither avatar nor name, but the touch area remains.
  const { space, canChooseAuthor } = form
  return (
    <Touchable
      disabled={!canChooseAuthor}
      onPress={() => appProvider.application.showChooseAuthorModal(form)}
      style={styles.author}
    >
      {space && <SpaceAvatar space={space} size="medium" />}
      <AppText numberOfLines={2} weight="600" style={styles.name}>
        {space?.name}
      </AppText>
      {canChooseAuthor && (
        <View style={styles.chevron}>
          <Icon name="back" size={aligned(20)} color={Theme.blueH500Color} />
        </View>
      )}
    </Touchable>
  )
})

/**
 * The chevron is the back glyph turned by a quarter. Read from left to right it points left, and
 * -90 degrees bring it down; read from right to left it points right, and 90 degrees do the same.
 */
const styles = StyleSheet.create({
  /** Its shadow falls on the text below. */
  header: { zIndex: 1, paddingVertical: Theme.space8 },
  author: { flexDirection: 'row', alignItems: 'center', gap: Theme.space8, marginEnd: Theme.space8 },
  name: { flexShrink: 1 },
  /** Down: the glyph follows the line of reading. */
  chevron: { transform: [{ rotate: isRTL ? '90deg' : '-90deg' }] },
  save: { width: 'auto', minWidth: aligned(86), height: aligned(36), paddingHorizontal: Theme.space12 },
})
