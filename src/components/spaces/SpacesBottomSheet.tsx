import type { SpacesScreenController } from '../../models/spaces/SpacesScreenController'

export const SpacesBottomSheet = (_: { screenCtrl: SpacesScreenController }) => null
