/** The address of the picture that the user chose, or nothing. */
export const pickPicture = (): Promise<string | undefined> =>
  new Promise(done => {
    const input = document.createElement('input')
    input.type = 'file'
    input.accept = 'image/*'
    input.onchange = () => done(input.files?.[0] && URL.createObjectURL(input.files[0]))
    input.oncancel = () => done(undefined)
    input.click()
  })
