import { form, nothing, request, v1 } from '../request'

export const mapRequests = {
  updateUserLocation: request(
    ({ latitude, longitude }: { latitude: number; longitude: number }) =>
      v1.patch('/users/me/location', form({ 'location[lat]': latitude, 'location[lng]': longitude })),
    nothing,
  ),
}
