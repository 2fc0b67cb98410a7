import { Theme, withOpacity } from '../../utils/theme'

/** Milliseconds. Usually the texts and the fonts are there by then. */
const PATIENCE = 1000

let hide = (): void => {}

/** A page has no such picture. Where nothing can be drawn for a while, it shows that something is on its way. */
export const keepLaunchScreen = (): void => {
  const sign = document.createElement('div')
  sign.role = 'progressbar'
  Object.assign(sign.style, {
    position: 'fixed',
    inset: 0,
    width: '28px',
    height: '28px',
    margin: 'auto',
    borderRadius: '50%',
    border: `4px solid ${withOpacity(Theme.tintColor, 0.2)}`,
    borderTopColor: Theme.tintColor,
  })
  const waiting = setTimeout(() => {
    document.body.append(sign)
    sign.animate({ rotate: ['0turn', '1turn'] }, { duration: 750, iterations: Number.POSITIVE_INFINITY })
  }, PATIENCE)
  hide = () => {
    clearTimeout(waiting)
    sign.remove()
  }
}

export const hideLaunchScreen = (): void => hide()
