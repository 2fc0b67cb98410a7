import { ImageAssets } from '../utils/imageAssets'
import type { PictureSource } from './CachedPicture'

/** The source of an avatar or cover that may be missing. */
export const getSpaceImage = (address?: string | null): PictureSource =>
  address ? { uri: address } : ImageAssets.default_avatar
