/*
 * Picks a header by the type of the screen object and draws it in a shared row of back button,
 * titles and an empty end. Without a screen or a type it shows the plain titles, and for a type it
 * does not know it draws nothing. The back button runs the caller's handler or else the
 * application's own navigation, except in the one variant that takes `action`.
 */
import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { AppText } from '../AppText'
import { Icon } from '../Icon'
import { iconLabel } from '../iconLabel'
import { Touchable } from '../Touchable'

const { aligned } = Theme

interface HeadersProps {
  /** Its type picks the variant; without one, the header shows `title`. */
  screen?: { type?: string }
  title?: string
  secondaryTitle?: string
  /**
   * Replaces the usual navigation back; 'spaceSettings' does not use it.
   */
  back_to_action?: () => unknown
  action?: () => unknown
  /**
   * Read for 'spaceSettings' alone, whose title stays empty while this is absent.
   */
  data?: { title: string }
}

/** The header of screens that name their kind. New screens take `ScreenHeader`. */
export const Headers = ({ screen, title, secondaryTitle, back_to_action, action, data }: HeadersProps) => {
  // The application is asked on the press, not while drawing.
  const goBack = back_to_action ?? (() => appProvider.application.navigateBack())
  switch (screen?.type) {
    // Covers both no screen at all and a screen without a type. The titles share two lines: one
    // each when there is a second title, otherwise both for the first.
    case undefined:
      return (
        <Row onBack={goBack}>
          <Title lines={secondaryTitle ? 1 : 2}>{title}</Title>
          {secondaryTitle && (
            <AppText numberOfLines={1} size={16} weight="700">
              {secondaryTitle}
            </AppText>
          )}
        </Row>
      )
    case 'profile':
      return (
        <Row onBack={goBack}>
          <AppText maxFontSizeMultiplier={1.3} size={16} weight="700" style={styles.profile}>
            {strings('profile.title')}
          </AppText>
        </Row>
      )
    // The back button runs `action` just as given, with no fallback to navigation.
    case 'spaceSettings':
      return (
        <Row onBack={action}>
          <Title>{data?.title}</Title>
        </Row>
      )
    case 'termsAndConditions':
      return (
        <Row onBack={goBack}>
          <Title>{strings('profile.terms.menu')}</Title>
        </Row>
      )
    default:
      return null
  }
}

/**
 * The empty view at the end is as wide as the back button, which keeps the titles off that edge
 * and balances the row.
 */
const Row = ({ onBack, children }: PropsWithChildren<{ onBack?: () => unknown }>) => (
  <View style={styles.row}>
    <Touchable aria-label={iconLabel('back')} onPress={onBack} style={styles.back}>
      <Icon name="back" size={20} color={Theme.mainDark} />
    </Touchable>
    <View style={styles.titles}>{children}</View>
    <View style={styles.end} />
  </View>
)

const Title = ({ lines = 2, children }: PropsWithChildren<{ lines?: number }>) => (
  <AppText
    accessibilityRole="header"
    numberOfLines={lines}
    font="title"
    size={18}
    weight="700"
    lineHeight={21}
    style={styles.title}
  >
    {children}
  </AppText>
)

const styles = StyleSheet.create({
  row: { height: Theme.headerHeight, marginTop: aligned(40), flexDirection: 'row', alignItems: 'center' },
  back: {
    width: Theme.headerBackArrowWidth,
    height: Theme.headerHeight,
    alignItems: 'center',
    justifyContent: 'center',
  },
  titles: { flex: 1, maxWidth: Theme.windowWidth - aligned(40) },
  end: { width: Theme.headerBackArrowWidth, marginEnd: Theme.screenWidthPadding },
  title: { letterSpacing: -0.3 },
  profile: { marginStart: 20 },
})
