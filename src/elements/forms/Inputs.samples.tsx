/*
 * Provides sample pages that show the form inputs empty, filled and in special states. Input and
 * Search make a ProxyField over a MobX box of their own, so the samples can be typed into without
 * a form model. Page gives them a scrolling screen, and the exported table maps state names to
 * functions that build the page when called.
 */
import { observable, runInAction } from 'mobx'
import { type PropsWithChildren, useEffect, useState } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import type { Samples } from '../../dev/samples'
import { ProxyField } from '../../models/kit/ProxyField'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { validateAlias, validateEmail } from '../../utils/validators'
import { TextPart } from '../AppText'
import { Icon } from '../Icon'
import { Screen } from '../Screen'
import { FormInputBlock, type FormInputBlockProps } from './FormInputBlock'
import { SpacesSearchBlock } from './SpacesSearchBlock'
import { SwitchInput } from './SwitchInput'

/**
 * Builds a field whose value lives in a fresh observable box: reads go through form.get(), so
 * observers notice changes, and writes run in an action, as MobX expects of changes to observable
 * state. Two calls share nothing, even with equal values.
 */
const fieldOf = <Value,>(value: Value, validator?: (value: Value) => string | undefined) => {
  const form = observable.box(value)
  return new ProxyField<Value>({
    getter: () => form.get(),
    setter: next => runInAction(() => form.set(next)),
    validator,
  })
}

interface InputProps extends Omit<FormInputBlockProps, 'field'> {
  value?: string | number
  validator?: (value: string | number) => string | undefined
}

const Input = ({ value = '', validator, ...rest }: InputProps) => {
  // The initializer function runs on the first render and the field is then kept. Building it in
  // the body would replace the box at each render and lose what was typed; a later change of the
  // value prop is therefore ignored.
  const [field] = useState(() => fieldOf(value, validator))
  return <FormInputBlock field={field} {...rest} />
}

const Search = ({ text, focused }: { text: string; focused?: boolean }) => {
  const [field] = useState(() => fieldOf(text))
  useEffect(() => {
    // Focus has to wait for the effect, since the ref is filled when the input mounts. Without an
    // input there the call is skipped.
    if (focused) field.inputRef.current?.focus()
  }, [field, focused])
  return <SpacesSearchBlock searchField={field} onSearchClear={() => field.setValue('')} />
}

const Page = ({ children }: PropsWithChildren) => (
  <Screen safearea>
    <ScrollView contentContainerStyle={styles.page}>{children}</ScrollView>
  </Screen>
)

/**
 * An empty value passes without a check, so the rule concerns what was typed and doesn't make the
 * field required.
 */
const emailRule = (value: string | number) =>
  value && !validateEmail(String(value)) ? strings('verification.email.error') : undefined
/**
 * A function, so that the text is looked up when a page renders and not while the module loads.
 */
const nickname = () => strings('nickname.title')
const nothing = () => {}

/**
 * Unfilled inputs start from an empty string, except the phone, whose value and default are both
 * "+". The date is passed as a number of milliseconds, and Date.UTC counts months from 0, so its 4
 * means May.
 */
const All = ({ filled }: { filled?: boolean }) => (
  <Page>
    <Input type="text" placeholder={strings('profile.firstname.add')} value={filled ? 'Anna' : ''} />
    <Input type="email" placeholder={strings('common.mail')} value={filled ? 'anna@home.com' : ''} />
    <Input
      type="phone"
      placeholder={strings('form.phone.add')}
      value={filled ? '+971 50 123 45 67' : '+'}
      defaultValue="+"
    />
    <Input type="password" placeholder={strings('login.code')} value={filled ? 'secret' : ''} />
    <Input type="pincode" secureTextEntry placeholder={strings('login.code')} value={filled ? '1234' : ''} />
    <Input type="number" placeholder={strings('common.points')} value={filled ? '1500' : ''} />
    <Input type="time" placeholder="09:00" value={filled ? '10:30' : ''} />
    <Input type="date" placeholder={strings('enter.your. date')} value={filled ? Date.UTC(2026, 4, 9) : ''} />
    <Input
      type="text"
      placeholder={strings('space.address.add')}
      value={filled ? 'Al Wasl Road 12' : ''}
      onPress={nothing}
      renderIconBlock={() => <Icon name="mapPoint" size={Theme.fontSize24} color={Theme.grayIconColor} />}
    />
    <Input
      type="textarea"
      placeholder={strings('post.description.add')}
      value={filled ? 'Good morning!\nFresh bread from eight.' : ''}
    />
  </Page>
)

/**
 * The formatted text spells the same characters as the value, because the web FormattedInput lays
 * such text under a clear input and the caret would drift if they differed. JSX drops a space at
 * the end of a line, hence the explicit one before "#market".
 */
const Mention = () => (
  <Input
    type="textarea"
    label={strings('post.description.add')}
    value="Hello @anna, see you at the #market"
    displayText={
      <TextPart>
        Hello <TextPart color={Theme.tintColor}>@anna</TextPart>, see you at the{' '}
        <TextPart color={Theme.tintColor}>#market</TextPart>
      </TextPart>
    }
  />
)

export const samples: Samples = {
  Inputs: {
    empty: () => <All />,
    full: () => <All filled />,
    // The two switches get no value, so they remember the chosen segment themselves and respond to
    // taps although onSwitch does nothing. The first starts at index 0 and bears a badge with 3,
    // the second starts at index 1.
    failed: () => (
      <Page>
        <Input type="email" placeholder={strings('common.mail')} value="anna@home" validator={emailRule} />
        <Input type="text" label={nickname()} value="@ab" validator={value => validateAlias(String(value))} />
        <Input type="text" label={nickname()} autofocus value="@anna" />
        <Mention />
        <Search text="Bakery" focused />
        <Search text="" />
        <SwitchInput
          options={[
            {
              value: 'list',
              // The switch hands in the colour, which differs between the chosen segment and the
              // others. The icon has no text, so name serves the screen reader.
              customIcon: color => <Icon name="list" size={16} color={color} />,
              name: 'List',
            },
            {
              value: 'map',
              customIcon: color => <Icon name="location" size={16} color={color} />,
              name: 'Map',
            },
          ]}
          onSwitch={nothing}
          rightCount={3}
        />
        <SwitchInput
          initial={1}
          options={[
            { value: 'list', label: strings('common.spaces') },
            { value: 'map', label: strings('common.profile.many') },
          ]}
          onSwitch={nothing}
        />
      </Page>
    ),
  },
}

const styles = StyleSheet.create({
  page: { padding: Theme.screenWidthPadding, gap: Theme.space14 },
})
