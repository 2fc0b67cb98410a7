/*
 * Lays out the small controls on one sheet, in the states that change their look: logos, choices,
 * page marks, counters, badges, gradients and font weights. Everything is drawn from fixed props
 * and nothing keeps state. The badges get empty handlers and the radio buttons none, so pressing
 * them leaves the sheet's props as they were.
 */
import { StyleSheet, View } from 'react-native'
import { SampleRow, SampleSheet } from '../dev/SampleSheet'
import type { Samples } from '../dev/samples'
import type { GradientAppearance } from '../utils/gradients'
import { Theme } from '../utils/theme'
import { AppText } from './AppText'
import { BorvaniteLogo } from './BorvaniteLogo'
import { BrandBadge } from './BrandBadge'
import { Counter } from './Counter'
import { GradientOverlay } from './GradientOverlay'
import { Icon } from './Icon'
import { PageIndicator } from './PageIndicator'
import { RadioButton } from './RadioButton'

/**
 * `GradientAppearance` is imported as a type, which cannot be looped over at run time, so the
 * names are listed again. The annotation rejects a misspelt name but does not notice a forgotten
 * one: a new appearance shows up on the sheet only once it is added here. Each name also serves as
 * a React key, so none may stand twice.
 */
const appearances: GradientAppearance[] = [
  'dualColors',
  'dualColorsBottom',
  'dualColorsBottomPurple',
  'dualColorsOrange',
  'dualColorsViolet',
  'tripleColors',
  'historyColors',
  'grayTopBorder',
  'dualColorsRightSidePurple',
  'grayTopTransparent',
  'disabledColors',
]

export const samples: Samples = {
  SmallControls: {
    // The counters show one digit and two. The two overlays after the mapped ones set their own
    // angle and carry an icon, and the second sets its own colour stops as well. The weights form
    // a grid of 4 weights by 4 families, 16 lines in all, each with Latin, Cyrillic and Arabic
    // letters, so that a family lacking a weight or a script stands out. The family name is the
    // key within a column, so the four names must differ.
    full: () => (
      <SampleSheet>
        <SampleRow>
          <BorvaniteLogo size="regular" />
          <BorvaniteLogo size="regular" textPosition="vertical" />
        </SampleRow>
        <BorvaniteLogo size="large" textPosition="vertical" />
        <SampleRow>
          <View style={styles.choices}>
            <RadioButton label="Coffee" type="regular" />
            <RadioButton label="Tea" type="regular" checked />
            <RadioButton label="Bread" type="withPlusIcon" />
            <RadioButton label="Cake" type="withPlusIcon" checked />
            <RadioButton label="Fruit" type="withPlusIcon" checked disabled />
          </View>
          <PageIndicator />
          <PageIndicator active />
          <PageIndicator />
          {[3, 12, 30].map(value => (
            <View key={value} style={styles.badged}>
              <Icon name="notifications" size={24} color={Theme.mainDark} />
              <Counter value={value} />
            </View>
          ))}
        </SampleRow>
        <SampleRow>
          <BrandBadge item={{ id: '1', name: 'Coffee', primary: true }} isCategory removeBrand={() => {}} />
          <BrandBadge
            item={{ id: '2', name: 'Вечерние прогулки' }}
            isCategory
            isLast
            removeBrand={() => {}}
          />
        </SampleRow>
        <SampleRow>
          <BrandBadge item={{ id: '3', shortName: 'Corner', logo: '' }} removeBrand={() => {}} />
          <BrandBadge item={{ id: '4', shortName: 'Market' }} isLast removeBrand={() => {}} />
        </SampleRow>
        <SampleRow name="Shades and marks">
          {appearances.map(appearance => (
            <GradientOverlay key={appearance} appearance={appearance} style={styles.shade} />
          ))}
          <GradientOverlay appearance="dualColorsViolet" angle={-160} style={styles.shade}>
            <Icon name="done" size={24} color={Theme.bgColor} />
          </GradientOverlay>
          <GradientOverlay appearance="dualColorsOrange" angle={1} locations={[0.1, 1]} style={styles.shade}>
            <Icon name="bag" size={20} color={Theme.bgColor} />
          </GradientOverlay>
        </SampleRow>
        <SampleRow name="Weights">
          {(['400', '500', '600', '700'] as const).map(fontWeight => (
            <View key={fontWeight}>
              {[
                Theme.fontFamilyRegular,
                Theme.fontFamilyButton,
                Theme.fontFamilyMedium,
                Theme.fontFamilyBold,
              ].map(fontFamily => (
                <AppText key={fontFamily} style={{ fontFamily, fontWeight }}>
                  Aa Жж سلام
                </AppText>
              ))}
            </View>
          ))}
        </SampleRow>
      </SampleSheet>
    ),
  },
}

/**
 * The eleven overlays mapped from `appearances` have no children to give them a size, so `shade`
 * sets both width and height; its centring matters for the two that hold an icon. `badged` is a
 * little wider than the icon of 24 that it holds.
 */
const styles = StyleSheet.create({
  choices: { flexDirection: 'row', gap: Theme.space18 },
  badged: { width: Theme.aligned(30), alignItems: 'center' },
  shade: {
    width: Theme.aligned(44),
    height: Theme.aligned(44),
    borderRadius: Theme.space8,
    alignItems: 'center',
    justifyContent: 'center',
  },
})
