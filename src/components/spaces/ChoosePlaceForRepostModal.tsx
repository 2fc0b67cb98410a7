import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { InfoSheet } from '../../elements/infoSheet/InfoSheet'
import type { ModalController } from '../../models/kit/ModalController'
import type { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { RepostSelectorItem } from './RepostSelectorItem'

interface ChoosePlaceForRepostModalProps {
  ctrl: ModalController
  title: string
  defaultId?: string
  onSelectSpace(space: Space): void
}

/** Lets the user choose the place in whose name something is published. It stays open until the choice closes it. */
export const ChoosePlaceForRepostModal = observer(
  ({ ctrl, title, defaultId = '', onSelectSpace }: ChoosePlaceForRepostModalProps) => {
    const [selectedId, select] = useState(defaultId)
    const { profile, mySpacesList } = appProvider.application.model
    const sections = [
      { title: 'common.profile', places: profile.space?.isSelfEmployed ? [profile.space] : [] },
      { title: 'common.owner', places: mySpacesList.ownerSpaces },
      { title: 'common.admin.one', places: mySpacesList.adminSpaces },
    ]
    const choose = (space: Space) => {
      select(space.id)
      onSelectSpace(space)
    }
    return (
      <InfoSheet ctrl={ctrl} title={title} closeOnOverlayTap>
        {sections.map(section => [
          section.places.length > 0 && (
            <AppText key={section.title} weight="600" color={Theme.grayIconColor}>
              {strings(section.title)}
            </AppText>
          ),
          ...section.places.map(space => (
            <RepostSelectorItem
              key={`space${space.id}`}
              space={space}
              checked={space.id === selectedId}
              onSelectSpace={choose}
            />
          )),
        ])}
      </InfoSheet>
    )
  },
)
