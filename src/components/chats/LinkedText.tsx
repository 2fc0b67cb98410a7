import { AppText, type AppTextProps, TextPart } from '../../elements/AppText'
import { findLinks } from '../../utils/findLinks'
import { checkUrlAndOpen } from '../../utils/links'
import { Theme } from '../../utils/theme'

interface Props extends Omit<AppTextProps, 'children'> {
  text: string
}

/** Looking for links takes its time, and hardly a message has one. */
const mayHoldLink = /[.:@]\S/

/** A text whose web addresses can be pressed. */
export const LinkedText = ({ text, ...look }: Props) => {
  const links = mayHoldLink.test(text) ? findLinks(text) : []
  return (
    <AppText {...look}>
      {links.map(({ start, text: written, url }, at) => (
        <TextPart key={start}>
          {text.slice(links[at - 1]?.end ?? 0, start)}
          <TextPart role="link" color={Theme.linkColor} onPress={() => checkUrlAndOpen(url)}>
            {written}
          </TextPart>
        </TextPart>
      ))}
      {text.slice(links.at(-1)?.end ?? 0)}
    </AppText>
  )
}
