/*
 * Loads a picture through an Image object outside the page and sets it as the background of a div
 * once it has arrived, then reports the outcome.
 */
import { useEffect, useRef } from 'react'
import { StyleSheet } from 'react-native'
import type { CachedPictureProps } from './CachedPicture'

const sizes = { cover: 'cover', contain: 'contain', fill: '100% 100%', none: 'auto' } as const

/**
 * A browser keeps pictures by itself. Drawn as a background, a picture that arrives moves nothing around it, which
 * a long list would feel.
 */
export const CachedPicture = ({ source, fit, label, style, onLoad, onError }: CachedPictureProps) => {
  const box = useRef<HTMLDivElement>(null)
  const address = (source as { uri: string }).uri
  // The effect depends on the address alone; through this ref the handlers reach the newest
  // callbacks without loading again.
  const latest = useRef({ onLoad, onError })
  latest.current = { onLoad, onError }
  useEffect(() => {
    const shown = box.current?.style
    const picture = new Image()
    picture.onload = () => {
      shown?.setProperty('background-image', `url(${JSON.stringify(address)})`)
      latest.current.onLoad()
    }
    picture.onerror = () => latest.current.onError()
    picture.src = address
    return () => {
      // Without this, a picture arriving late could replace its successor or call back after
      // unmounting.
      picture.onload = null
      picture.onerror = null
      shown?.removeProperty('background-image')
    }
  }, [address])
  return (
    <div
      ref={box}
      {...(label && { role: 'img', 'aria-label': label })}
      style={{ ...FILL, backgroundSize: sizes[fit], ...(StyleSheet.flatten(style) as object) }}
    />
  )
}

const FILL = { width: '100%', height: '100%', backgroundPosition: 'center', backgroundRepeat: 'no-repeat' }
