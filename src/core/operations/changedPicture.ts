/**
 * The picture as a change is to send it: nothing when the server gave it to us. Any other is sent, also one from
 * the web, like the photo of a social sign-in.
 */
export const changedPicture = (picture?: string, held?: string): string | undefined =>
  picture === held && /^https?:/i.test(picture ?? '') ? undefined : picture
