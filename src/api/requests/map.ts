/*
 * Sends the position of the user as a form of two parts and expects no record back.
 */
import { form, nothing, request, unasked, v1 } from '../request'

export const mapRequests = {
  updateUserLocation: request(
    ({ latitude, longitude }: { latitude: number; longitude: number }) =>
      unasked(
        v1.patch('/users/me/location', form({ 'location[lat]': latitude, 'location[lng]': longitude })),
      ),
    nothing,
  ),
}
