import MaskedView from '@react-native-masked-view/masked-view'
import type { ComponentType, PropsWithChildren, ReactElement } from 'react'
import { ANGLE_ORANGE_GRADIENT } from '../utils/gradients'
import { GradientOverlay } from './GradientOverlay'
import { Icon, type IconProps } from './Icon'

/** Its own types build on one that React Native no longer has. */
const Mask = MaskedView as unknown as ComponentType<PropsWithChildren<{ maskElement: ReactElement }>>

/** A glyph in the colours of a gradient. */
export const GradientIcon = (glyph: Pick<IconProps, 'name' | 'size'>) => (
  <Mask maskElement={<Icon {...glyph} />}>
    <GradientOverlay appearance="dualColorsViolet" angle={ANGLE_ORANGE_GRADIENT}>
      <Icon {...glyph} style={{ opacity: 0 }} />
    </GradientOverlay>
  </Mask>
)
