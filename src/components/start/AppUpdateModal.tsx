/*
 * Shows the request to update the application in one of two forms, chosen by the type of the
 * update. A critical update gets a bottom sheet that covers the screen, and the other types get a
 * narrow information sheet. Both contain `UpdateText`, whose button opens the same address, so the
 * forms differ in their frame, their logo and their wording.
 */
import { StyleSheet, View } from 'react-native'
import { VersionTypesEnum } from '../../api/ServerTypes'
import { APP_ADDRESS_WITH_PLATFORM } from '../../core/config'
import { BorvaniteLogo } from '../../elements/BorvaniteLogo'
import { Decoration } from '../../elements/Decoration'
import { InfoSheet } from '../../elements/infoSheet/InfoSheet'
import { SheetAction } from '../../elements/infoSheet/SheetAction'
import { SheetText } from '../../elements/infoSheet/SheetText'
import { SheetTitle } from '../../elements/infoSheet/SheetTitle'
import { BottomSheetModal } from '../../elements/modals/BottomSheetModal'
import type { ModalController } from '../../models/kit/ModalController'
import { strings } from '../../translations'
import { ImageAssets } from '../../utils/imageAssets'
import { checkUrlAndOpen } from '../../utils/links'
import { Theme } from '../../utils/theme'

interface AppUpdateModalProps {
  ctrl: ModalController
  /**
   * Only `Critical` is compared. A type added to the enum later falls into the recommended form
   * until it gets a branch of its own.
   */
  updateType: VersionTypesEnum
}

/** An important update is a recommendation; without a critical one the application is of no use. */
export const AppUpdateModal = ({ ctrl, updateType }: AppUpdateModalProps) =>
  updateType === VersionTypesEnum.Critical ? (
    <BottomSheetModal
      modalController={ctrl}
      coversScreen
      renderer={() => (
        <View style={styles.page}>
          <View style={styles.mark}>
            <BorvaniteLogo size="large" textPosition="vertical" />
          </View>
          <UpdateText kind="required" />
        </View>
      )}
    />
  ) : (
    <InfoSheet ctrl={ctrl} narrow>
      <View style={styles.logo}>
        <Decoration source={ImageAssets.gray_gradient_background} style={StyleSheet.absoluteFill} />
        <BorvaniteLogo size="regular" textPosition="vertical" />
      </View>
      <UpdateText kind="recommend" />
    </InfoSheet>
  )

/**
 * `kind` becomes part of the translation key: 'required' reads `update.required.title` and
 * `update.required.description`. A new kind needs both texts. Although it is declared below the
 * component that uses it, it is ready in time, because it is read only when that component
 * renders, after the module has been evaluated.
 */
const UpdateText = ({ kind }: { kind: 'required' | 'recommend' }) => (
  <>
    <SheetTitle>{strings(`update.${kind}.title`)}</SheetTitle>
    <SheetText style={styles.text}>{strings(`update.${kind}.description`)}</SheetText>
    <SheetAction text={strings('common.update')} onPress={() => checkUrlAndOpen(APP_ADDRESS_WITH_PLATFORM)} />
  </>
)

const { aligned } = Theme

/**
 * `page` spaces the full-screen form, and `logo` is the box of the recommended one, where clipping
 * keeps the absolutely filled gradient within the rounded corners.
 */
const styles = StyleSheet.create({
  page: {
    gap: Theme.space16,
    paddingTop: aligned(191),
    paddingHorizontal: aligned(34),
    paddingBottom: aligned(30),
  },
  mark: { marginBottom: Theme.space8 },
  logo: {
    height: aligned(140),
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: Theme.space12,
  },
  text: { textAlign: 'center' },
})
