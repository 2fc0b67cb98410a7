/*
 * Leads a new user through five slides and on to verification. The screen owns the page number,
 * and the header, the pager and the slides all change it through `setPage`. A tap on a slide moves
 * one page on; on the last slide it calls `navigateToVerification`, as does the button there. The
 * order of `texts` fixes the number of slides, their dots and which picture goes with each.
 */
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { BorvaniteLogo } from '../../elements/BorvaniteLogo'
import { Button } from '../../elements/buttons/Button'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { PageIndicator } from '../../elements/PageIndicator'
import { Pager } from '../../elements/Pager'
import { Screen } from '../../elements/Screen'
import { Touchable } from '../../elements/Touchable'
import { VectorAnimation } from '../../platform/vectorAnimation'
import { locale, strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { slidePictures } from './slidePictures'

const texts = ['slider.slide1', 'slider.slide2', 'slider.slide3', 'slider.slide4', 'slider.slide5']
const LAST = texts.length - 1

/** What the product is about, between the choice of an account type and the form of the new profile. */
export const SliderScreen = observer(({ first = 0 }: { first?: number }) => {
  // `first` only sets the starting page; a later change of the prop does not move the pager.
  const [page, setPage] = useState(first)
  // Both are called without their object, so they must not depend on `this`.
  const { navigateToSignUpType, navigateToVerification } = appProvider.application
  return (
    <Screen safearea>
      <ScreenHeader
        usedSafeArea
        left={{ icon: 'back', onPress: () => (page ? setPage(page - 1) : navigateToSignUpType()) }}
      />
      <Pager page={page} onChange={setPage}>
        {tap =>
          texts.map((text, at) => (
            <Slide
              key={text}
              at={at}
              text={strings(text)}
              // From its own place, so that two quick taps skip none.
              onPress={tap(at < LAST ? () => setPage(at + 1) : navigateToVerification)}
            />
          ))
        }
      </Pager>
    </Screen>
  )
})

interface SlideProps {
  /** Counts from 0. */
  at: number
  text: string
  onPress: () => unknown
}

const Slide = observer(({ at, text, onPress }: SlideProps) => {
  // Before the last slide the whole surface is the accessible button. The last one leaves that
  // role to the visible `Button`, yet a touch anywhere on it still runs the same `onPress`.
  const isLast = at === LAST
  return (
    <Touchable
      activeOpacity={1}
      // On the last slide the button says what a tap does.
      accessible={!isLast}
      focusable={!isLast}
      accessibilityRole={isLast ? 'none' : 'button'}
      onPress={onPress}
      style={styles.slide}
    >
      <View style={[styles.margins, styles.logo]}>
        <BorvaniteLogo size="regular" />
      </View>
      <AppText maxFontSizeMultiplier={1.2} weight="300" lineHeight={16} style={styles.text}>
        {text}
      </AppText>
      <View style={[styles.margins, styles.foot]}>
        <View style={styles.dots}>
          {texts.map((name, dot) => (
            <PageIndicator key={name} active={dot === at} />
          ))}
        </View>
        {isLast && (
          <Button
            withShadow
            text={strings('common.start')}
            loading={appProvider.application.model.verificationCtrl.loading}
            onPress={onPress}
            style={styles.button}
          />
        )}
      </View>
      <SlidePicture at={at} />
    </Touchable>
  )
})

const SlidePicture = ({ at }: { at: number }) => {
  const { first, others } = slidePictures[locale]
  // Slide 0 looks up `others[-1]`, which is undefined, and so gets the animated drawing; slide 4
  // gets `others[3]`. A slide added to `texts` without a picture of its own would show the first
  // drawing again.
  const picture = others[at - 1]
  return (
    <View style={styles.picture}>
      {picture ? (
        <Image source={picture} resizeMode="cover" style={styles.bitmap} />
      ) : (
        <VectorAnimation drawing={first} style={styles.drawing} />
      )}
    </View>
  )
}

const { aligned } = Theme

/**
 * The automatic top margin of `foot` pushes the dots and the picture to the bottom of the slide.
 * `aspectRatio` is width over height, so a window 370 wide gets a picture about 400 high (370 /
 * 0.9253), and whatever reaches beyond that box is cut off.
 */
const styles = StyleSheet.create({
  slide: { flex: 1 },
  margins: { paddingHorizontal: aligned(45) },
  logo: { alignItems: 'flex-start' },
  text: { marginTop: aligned(25), marginHorizontal: aligned(50) },
  foot: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: aligned(34),
    marginTop: 'auto',
    // The button's touch area goes over the picture.
    zIndex: 1,
  },
  dots: { flexDirection: 'row' },
  button: { width: aligned(123), height: aligned(34) },
  picture: { width: Theme.windowWidth, aspectRatio: 0.9253, overflow: 'hidden', alignItems: 'center' },
  bitmap: { width: '100%', height: '100%' },
  drawing: { height: '100%' },
})
