const WIDTH = 375
const HEIGHT = 812

/**
 * On a wide window the page shows the application in a frame of a phone's size, so that every
 * library measures a phone. The frame's `device` and the keyboard are those of the page.
 */
export const showPhoneFrame = (): void => {
  const frame = document.createElement('iframe')
  frame.src = location.href
  frame.title = 'Borvanite'
  frame.allow = 'clipboard-read; clipboard-write; geolocation; camera; microphone'
  Object.assign(frame.style, {
    width: `${WIDTH}px`,
    height: `min(${HEIGHT}px, 100vh)`,
    border: '0',
    boxShadow: '0 8px 40px rgba(69, 66, 70, 0.25)',
  })
  Object.assign(document.body.style, {
    display: 'flex',
    alignItems: 'center',
    justifyContent: 'center',
    height: '100vh',
    margin: '0',
    background: 'rgb(237, 234, 255)',
  })
  document.body.replaceChildren(frame)

  const focus = () => frame.contentWindow?.focus()
  frame.addEventListener('load', focus)
  window.addEventListener('focus', focus)
  Object.defineProperty(window, 'device', {
    get: () => (frame.contentWindow as unknown as { device: unknown } | null)?.device,
  })
}

export const needsPhoneFrame = (): boolean => window.top === window && window.innerWidth > 500
