import { useEffect } from 'react'
import { appProvider } from '../../core/appProvider'
import type { AdsCreateOrEditForm } from '../../models/advertising/AdsCreateOrEditForm'
import { useIsOnTop } from '../navigation/useIsOnTop'

/** An advertisement may be paid for while another screen covers its own: whoever comes back finds nothing to pay again. */
export const useLeavingWhenPaid = (form: AdsCreateOrEditForm): void => {
  const isOnTop = useIsOnTop()
  useEffect(() => {
    if (isOnTop && form.isCreated) appProvider.application.navigateBack()
  }, [isOnTop, form])
}
