import { RequestApiType } from '../../api/ServerTypes'
import { API_DOMAIN_URL_BY_TYPE } from '../../core/config'

/** Where the photos and videos of advertisements lie. */
export const adFileAddress = (file: string): string =>
  `${API_DOMAIN_URL_BY_TYPE[RequestApiType.Monetization]}/content/file/${file}`
