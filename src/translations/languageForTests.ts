import { setI18nConfig } from '.'

/** Logic tests read English texts, whatever the language of the machine. */
setI18nConfig(['en'])
