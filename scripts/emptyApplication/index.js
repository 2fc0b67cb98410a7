import { registerRootComponent } from 'expo'
import { createElement } from 'react'
import { Text } from 'react-native'

/** The measure of `npm run bench`: what the tools alone need before something shows. */
registerRootComponent(() => createElement(Text, { role: 'heading' }, 'Ready'))
