import { DotLottieWorkerReact, setWasmUrl } from '@lottiefiles/dotlottie-react'
import player from '@lottiefiles/dotlottie-web/dist/dotlottie-player.wasm'
import { View } from 'react-native'
import { speedOf, type VectorAnimationProps } from './types'

// The library would fetch its player from a foreign server. Its worker has no address of its own to start from.
setWasmUrl(new URL(typeof player === 'string' ? player : player.uri, location.href).href)

export const VectorAnimation = ({ drawing, milliseconds, style }: VectorAnimationProps) => (
  <View style={[{ aspectRatio: drawing.w / drawing.h }, style]}>
    <DotLottieWorkerReact
      data={drawing as unknown as Record<string, unknown>}
      autoplay={milliseconds !== undefined}
      loop={false}
      speed={milliseconds ? speedOf(drawing, milliseconds) : 1}
      style={{ width: '100%', height: '100%' }}
    />
  </View>
)
