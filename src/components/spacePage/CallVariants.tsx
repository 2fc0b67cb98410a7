import type { SheetReference } from '../../models/spaces/SheetReference'
import type { Space } from '../../models/spaces/Space'

interface CallVariantsProps {
  space: Space
  callVariantRef: SheetReference
}

/** The sheet in which the user chooses the kind of call. */
export const CallVariants = (_props: CallVariantsProps) => null
