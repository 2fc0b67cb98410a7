import { useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react'
import type { MapHandle, MapProps } from '../types'
import { BrowserMap } from './BrowserMap'
import { useUserPuck } from './userPuck'

export { startWorker } from './BrowserMap'

/** What the library's own style sheet says about the little of it that is used here. */
const rules = `
.maplibregl-map { overflow: hidden }
.maplibregl-canvas { position: absolute; left: 0; top: 0; touch-action: none }
.maplibregl-canvas-container { cursor: grab; user-select: none }
.maplibregl-canvas-container:active { cursor: grabbing }
.maplibregl-ctrl-bottom-left, .maplibregl-ctrl-bottom-right { position: absolute; bottom: 0; padding: 0 12px }
.maplibregl-ctrl-bottom-left { left: 0 }
.maplibregl-ctrl-bottom-right { right: 0 }
.maplibregl-ctrl-attrib { font: 9px/15px Inter, sans-serif }
.maplibregl-ctrl-attrib, .maplibregl-ctrl-attrib a { color: rgb(98,95,100); text-decoration: none }
.maplibregl-ctrl-attrib-button, .maplibregl-attrib-empty { display: none }
`

export default function DrawnMap({ ref, ...props }: MapProps) {
  const place = useRef<HTMLDivElement>(null)
  const [map, setMap] = useState<BrowserMap>()
  const puck = useUserPuck(props.showsUser)
  const shown = { ...props, sources: [puck, ...props.sources] }

  // biome-ignore lint/correctness/useExhaustiveDependencies: what comes later is told to the same map
  useLayoutEffect(() => {
    if (!place.current) return
    try {
      const opened = new BrowserMap(place.current, shown)
      setMap(opened)
      return () => opened.close()
    } catch {
      // A browser without the means to draw a map leaves its place empty.
    }
  }, [])
  useImperativeHandle(ref, () => map as MapHandle, [map])
  useEffect(() => map?.show(shown))
  useEffect(() => map?.reportRegion(), [map])

  return (
    <>
      <style href="map" precedence="default">
        {rules}
      </style>
      <div ref={place} dir="ltr" style={{ position: 'absolute', inset: 0 }} />
    </>
  )
}
