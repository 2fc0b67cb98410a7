/*
 * Sends complaints and support requests and reads the user's complaints back.
 */
import type { FilePart } from '../../platform/http'
import { Complaint, type ComplaintRequestData } from '../records/complaints'
import { form, many, nothing, optional, path, request, unasked, v1 } from '../request'

/**
 * In `createSupportRequest` a missing message still sends an empty body part, while no images send
 * no attachment part at all; two images send two parts under the same name.
 */
export const complaintsRequests = {
  getUserComplaints: request(() => v1.get('/users/me/complaints'), many(Complaint)),
  createComplaint: request(
    (complaint: ComplaintRequestData) => v1.post('/users/me/complaints', { complaint }),
    optional(Complaint),
  ),
  setComplaintViewed: request(
    ({ complaintId }: { complaintId: string }) =>
      unasked(v1.patch(path`/users/me/complaints/${complaintId}/view`)),
    nothing,
  ),
  createSupportRequest: request(
    ({ message = '', images = [] }: { message?: string; images?: FilePart[] }) =>
      v1.post(
        '/support_requests',
        form({ 'support_request[body]': message, 'support_request[attachments][]': images }),
      ),
    nothing,
  ),
}
