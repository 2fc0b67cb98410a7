import { ApiError } from '../../api/ApiError'
import type { ConfirmModalConfig } from '../../models/kit/ConfirmModalConfig'
import { type AnyForm, type SentForm, wouldLose } from '../../models/kit/SentForm'
import { withValue } from '../../translations/withMark'
import { placeOf, shows } from '../navigationRules'
import { operations } from './operations'

export interface WayOut {
  /**
   * What asks before something is lost: the name of its title and text, or a dialog of its own, which is told how to
   * give all up and leave. A form that keeps what it holds has none.
   */
  question?: string | ((giveUp: () => void) => ConfirmModalConfig)
  /** Leads elsewhere than one step back. */
  leave?: () => void
}

/** How forms are sent and left: typing asks, and sending leaves without a question, because nothing is lost. */
export const formsOperations = operations({
  /**
   * Sends what a form holds, one attempt at a time, and whether its screen stays open or not. Tells whether the server
   * has it. After a refusal it waits in the form, also for whoever opens that again, and `explain` says why. Where
   * `send` resolves with `false`, nothing was taken, and the user knows why.
   */
  async sendForm(
    form: SentForm & AnyForm,
    send: () => Promise<unknown>,
    explain: (error: ApiError) => unknown = error => this.tellRefusal(form, this.reasonOf(error)),
  ): Promise<boolean> {
    if (form.sending || form.isFinished) return false
    form.setSending(true)
    try {
      if ((await send()) === false) return false
      // Whoever has typed more meanwhile goes on with that, unless they have given it up.
      if (!wouldLose(form) || !(form.isInSheet || this.isFormOpen(form))) this.finishForm(form)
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
  leaveForm(form: AnyForm, { question, leave = () => this.navigateBack() }: WayOut = {}): void {
    if (!question || !wouldLose(form)) {
      leave()
      return
    }
    const giveUp = () => {
      this.modal.hide()
      // What was said against it is no concern of the next screen.
      this.model.snacksCtrl.hidePassing()
      // What is on its way stays until its answer has come.
      if (!form.sending) this.finishForm(form)
      leave()
    }
    // Sent or saved meanwhile, it answers the question.
    const holds = () => wouldLose(form)
    if (typeof question === 'string') this.askBeforeReset(question, giveUp, holds)
    else this.showConfirmModal({ ...question(giveUp), holds })
  },

  finishForm(form: AnyForm): void {
    form.finish?.()
    this.model.editDrafts.drop(form)
  },

  isFormOnTop(form: object): boolean {
    return shows(this.model.appCtrl?.currentRoute, form)
  },

  isFormOpen(form: object): boolean {
    return this.navigation?.getRootState()?.routes.some(route => shows(route, form)) ?? false
  },

  /** Closes the screen of a form, also one that was opened since it was sent. `count` includes what lies below it. */
  closeForm(form: object, count?: number): void {
    const entry = this.navigation?.getRootState()?.routes.find(route => shows(route, form))
    if (this.isFormOnTop(form)) this.navigateBack(count)
    else if (entry) this.closeScreen(placeOf(entry), count)
  },
})
