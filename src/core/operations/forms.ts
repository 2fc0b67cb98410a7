import { when } from 'mobx'
import { ApiError } from '../../api/ApiError'
import { type AnyForm, type SentForm, wouldLose } from '../../models/kit/SentForm'
import { withValue } from '../../translations/withMark'
import { shows } from '../navigationRules'
import { operations } from './operations'

export interface WayOut {
  /** Names the title and the text of what asks before something is lost. A form that keeps all it holds has none. */
  question?: string
  /** Leads elsewhere than one step back. */
  leave?: () => void
}

/** How forms are sent and left: typing asks, and sending leaves without a question, because nothing is lost. */
export const formsOperations = operations({
  /**
   * Sends what a form holds, one attempt at a time, and whether its screen stays open or not. Tells whether the server
   * has it. After a refusal it waits in the form, also for whoever opens that again. `explain` says why.
   */
  async sendForm(
    form: AnyForm,
    send: () => Promise<unknown>,
    explain: (error: ApiError) => unknown = error => this.tellRefusal(form, this.reasonOf(error)),
  ): Promise<boolean> {
    if (form.sending) return false
    this.hideRefusal()
    form.setSending(true)
    try {
      await send()
      // Whoever has typed more meanwhile goes on with that, unless they have given it up.
      if (!wouldLose(form) || !this.isFormOpen(form)) this.finishForm(form)
      return true
    } catch (error) {
      if (!ApiError.isApiError(error)) throw error
      await explain(error)
      return false
    } finally {
      form.setSending(false)
    }
  },

  /** Whoever has gone on hears what was refused, too. */
  tellRefusal(form: SentForm, reason: string): void {
    const text = this.isFormOnTop(form) ? reason : withValue(form.title, reason)
    this.showSnackMessageWithCloseIcon(text)
  },

  /** What leads out of a form, whichever button was pressed. */
  leaveForm(form: SentForm, { question, leave = () => this.navigateBack() }: WayOut = {}): void {
    if (!question || !wouldLose(form)) {
      leave()
      return
    }
    const giveUp = () => {
      // What is on its way stays until its answer has come.
      if (!form.sending) this.finishForm(form)
      leave()
    }
    this.askBeforeReset(question, giveUp, () => stopWaiting())
    // Sent or saved meanwhile, it answers the question.
    const stopWaiting = when(() => !wouldLose(form), this.modal.closerOfCurrent())
  },

  finishForm(form: SentForm): void {
    form.finish?.()
    this.model.editDrafts.drop(form)
  },

  isFormOnTop(form: object): boolean {
    return shows(this.model.appCtrl?.currentRoute, form)
  },

  isFormOpen(form: object): boolean {
    return this.navigation?.getRootState()?.routes.some(route => shows(route, form)) ?? false
  },

  /** Closes the screen of a form, also one that was opened since it was sent, and no other. */
  closeForm(form: object): void {
    if (this.isFormOnTop(form)) this.navigateBack()
    else this.closeScreen(this.navigation?.getRootState()?.routes.find(route => shows(route, form))?.key)
  },
})
