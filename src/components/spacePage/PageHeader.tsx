/*
 * Chooses the bar that lies over a page by the page's own `bar` value and hands its props through
 * unchanged. The headers for people and places offer buttons, while the four blocked and deleted
 * kinds come from one factory, which puts a sign where the avatar would be and leaves at most a
 * back button.
 */
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import type { SharedValue } from 'react-native-reanimated'
import type { SpacePage } from '../../models/spacePage/SpacePage'
import type { SheetReference } from '../../models/spaces/SheetReference'
import type { GlyphName } from '../../utils/glyphs'
import { EdgeButton } from './BarButton'
import { HeaderSign } from './HeaderSign'
import { PageBar } from './PageBar'
import { OwnProfileHeader, ProfileHeader } from './ProfileHeader'
import { SpaceHeader } from './SpaceHeader'

export interface PageHeaderProps {
  page: SpacePage
  /** How far the page is scrolled. */
  offset: SharedValue<number>
  /**
   * Without it the sign bars get no outer button, and `PageBar` then keeps no place for one.
   */
  onBackPress?: () => unknown
  callVariantRef?: SheetReference
}

/** Whoever is blocked or gone has a sign in place of a picture, and nothing to offer. */
const sign = (icon: GlyphName, squared = false) =>
  observer(({ page, offset, onBackPress }: PageHeaderProps) => (
    <PageBar
      page={page}
      offset={offset}
      picture={<HeaderSign icon={icon} squared={squared} />}
      start={{
        outer: onBackPress && <EdgeButton space={page.space} icon="back" onPress={onBackPress} />,
      }}
    />
  ))

/**
 * A value added to `SpacePage['bar']` fails to compile until it has a header here. The signs are
 * made once, at module level: made during a render, they would be new component types each time
 * and would remount.
 */
const headers: Record<SpacePage['bar'], (props: PageHeaderProps) => ReactNode> = {
  own: OwnProfileHeader,
  person: ProfileHeader,
  place: SpaceHeader,
  blockedPerson: sign('blocked_user'),
  blockedPlace: sign('space_banned', true),
  deletedPerson: sign('deleted_user'),
  deletedPlace: sign('spaces', true),
}

/** The bar on top of a page. */
export const PageHeader = observer((props: PageHeaderProps) => {
  const Header = headers[props.page.bar]
  return <Header {...props} />
})
