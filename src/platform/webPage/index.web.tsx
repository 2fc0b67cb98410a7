import { useEffect, useImperativeHandle, useRef, useState } from 'react'
import { isUnder } from './isUnder'
import { OUTSIDE, type WebPageProps } from './types'

/** So long after it has loaded, a page that has not told its address is an outside one. */
const REPORT_TIME = 300
/** So long a page may take to come back. */
const RETURN_TIME = 1500

/** A frame sends no headers, so the page finds them in its address. */
const withHeaders = (address: string, headers: Record<string, string> = {}): string => {
  const url = new URL(address)
  for (const [name, value] of Object.entries(headers)) url.searchParams.set(name, value)
  return url.href
}

const addressIn = (text: string): string | undefined => {
  try {
    const { address } = JSON.parse(text)
    return typeof address === 'string' ? address : undefined
  } catch {
    return undefined
  }
}

/**
 * A page of the web inside a screen. A browser tells nothing about a page of another host, so the pages of the
 * local backend report by themselves where they are.
 */
export const WebPage = (props: WebPageProps) => {
  const { ref, address, home, headers } = props
  const frame = useRef<HTMLIFrameElement>(null)
  const latest = useRef(props)
  latest.current = props
  const [source] = useState(() => (isUnder(address, home) ? withHeaders(address, headers) : address))
  const [visits] = useState(() => {
    const open = (page: string) => {
      if (frame.current) frame.current.src = page
    }
    return new Visits(latest, source, open)
  })
  useImperativeHandle(ref, () => ({ goBack: visits.goBack, makeRoom: () => frame.current?.blur() }))
  useEffect(() => {
    const hear = ({ source: speaker, origin, data }: MessageEvent) => {
      if (speaker !== frame.current?.contentWindow || origin !== new URL(home).origin) return
      const reported = addressIn(data)
      if (reported) visits.report(reported)
      else if (isUnder(visits.address, home)) latest.current.onMessage?.(data)
    }
    window.addEventListener('message', hear)
    return () => {
      window.removeEventListener('message', hear)
      visits.end()
    }
  }, [home, visits])
  return (
    <iframe
      ref={frame}
      title={props.title}
      src={source}
      referrerPolicy="no-referrer"
      // Keeps an outside page from taking the place of the application.
      sandbox="allow-scripts allow-same-origin allow-forms allow-popups allow-popups-to-escape-sandbox"
      onLoad={visits.load}
      style={filling}
    />
  )
}

/** Puts together what a frame and its pages tell, in whatever order it comes. */
class Visits {
  address = ''
  private isReported = false
  private timer?: ReturnType<typeof setTimeout>
  /** How many pages lie before this one. A step further back would leave the application. */
  private depth = -1
  private returning?: ReturnType<typeof setTimeout>
  private readonly listener: { current: WebPageProps }
  private readonly first: string
  private readonly open: (address: string) => void
  /** The last page that has told where it is. */
  private known: string

  constructor(listener: { current: WebPageProps }, first: string, open: (address: string) => void) {
    this.listener = listener
    this.first = first
    this.known = first
    this.open = open
  }

  report(address: string): void {
    this.address = address
    this.known = address
    this.isReported = true
    this.listener.current.onLoaded()
    if (!this.timer) return
    clearTimeout(this.timer)
    this.settle()
  }

  readonly load = (): void => {
    this.depth += this.returning ? -1 : 1
    this.end()
    if (this.isReported) this.settle()
    else this.timer = setTimeout(this.settle, REPORT_TIME)
  }

  private readonly settle = (): void => {
    const { onNavigate, onFailed, onLoaded, home } = this.listener.current
    this.timer = undefined
    if (!this.isReported) {
      this.address = OUTSIDE
      // A refused connection loads too, as far as a frame can tell.
      if (!navigator.onLine || (this.depth === 0 && isUnder(this.first, home))) {
        onFailed()
        return
      }
      onLoaded()
    }
    this.isReported = false
    onNavigate?.({ address: this.address, canGoBack: this.depth > 0 })
  }

  readonly goBack = (): void => {
    if (this.depth <= 0 || this.returning) return
    window.history.back()
    // All frames share one history. The step may have been one of a frame that is gone, and then nothing moves.
    this.returning = setTimeout(() => {
      this.returning = undefined
      this.open(this.known)
    }, RETURN_TIME)
  }

  end(): void {
    clearTimeout(this.timer)
    clearTimeout(this.returning)
    this.timer = undefined
    this.returning = undefined
  }
}

const filling = { flex: 1, width: '100%', border: 0 } as const
