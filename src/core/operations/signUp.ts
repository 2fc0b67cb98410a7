import { when } from 'mobx'
import { ApiError } from '../../api/ApiError'
import { SpaceMembershipRole, type SpaceType, type Wire } from '../../api/ServerTypes'
import type { ProxyField } from '../../models/kit/ProxyField'
import type { StepForm } from '../../models/kit/StepForm'
import { VerificationProfileForm } from '../../models/signUp/VerificationProfileForm'
import type { VerificationSpaceForm } from '../../models/spaceForms/VerificationSpaceForm'
import type { Space } from '../../models/spaces/Space'
import { SpacesList } from '../../models/spaces/SpacesList'
import { pictures } from '../../platform/pictures'
import { strings } from '../../translations'
import { AppScreens } from '../AppScreens'
import { ofService } from '../failures'
import { operations, unattended } from './operations'
import type { UnsavedForm } from './spaceForms'

interface SignUpForm extends UnsavedForm {
  /** Resolves with the id of the page that the account gets. */
  saveProfile(): Promise<string>
  readonly user4Export: Wire.User4Export
}

export const signUpOperations = operations({
  navigateToSignUpType(): void {
    this.navigate(AppScreens.SignUpTypeScreen)
  },

  showAccountTypeInfo(type: SpaceType): void {
    this.modal.show(this.modalRenderers.accountTypeInfoRenderer(this.modal, type))
  },

  /** Opens the form of the new profile, unless the user has gone elsewhere while it was prepared. */
  async navigateToVerification(): Promise<void> {
    const { appCtrl, verificationCtrl } = this.model
    if (verificationCtrl.loading) return
    const preparation = verificationCtrl.isCommunityProfile
      ? this.prepareBusinessForm()
      : this.prepareProfileForm()
    const open = (form: StepForm) => {
      verificationCtrl.setSlidesSeen()
      // Back leads to the choice of an account, not to the slides.
      if (appCtrl?.currentScreen === AppScreens.Slider) this.navigateToSignUpType()
      this.navigate(AppScreens.Verification, { form })
    }
    await this.openAfter(preparation, open, true)
  },

  /** The one that the user has begun, or a new one with all that is known of them. */
  async prepareProfileForm(): Promise<VerificationProfileForm> {
    const { verificationCtrl, profile, userState } = this.model
    if (verificationCtrl.profileForm?.hasChanges) return verificationCtrl.profileForm
    verificationCtrl.setLoading(true)
    // The form can do without: it asks again when it is sent.
    const space = (await this.findPersonalSpace().catch(ofService())) ?? profile.space
    verificationCtrl.setLoading(false)
    const form = new VerificationProfileForm()
    if (space?.isSelfEmployed) form.setDataFromSpace(space)
    else if (userState.temporaryLoginUserData) form.setDataFromSocial(userState.temporaryLoginUserData)
    verificationCtrl.setProfileForm(form)
    return form
  },

  async prepareBusinessForm(): Promise<VerificationSpaceForm> {
    const { verificationCtrl, userState } = this.model
    const form = verificationCtrl.spaceForm.open()
    form.setDataFromSocial(userState.temporaryLoginUserData)
    unattended(this.getCategoriesOf(form))
    return form
  },

  /**
   * Gives the user a page of their own and has them verified. After a failure it begins anew and repeats no
   * harm. Tells whether everything is stored.
   */
  async signUp(form: SignUpForm): Promise<boolean> {
    const { verificationCtrl, profile, userState, newSpace } = this.model
    const begun = [verificationCtrl.profileForm, verificationCtrl.spaceForm.open()]
    const send = async () => {
      // Whoever has thought better of the other kind of account gets this one, however slow that is.
      await when(() => !begun.some(other => other !== form && other?.sending))
      const profile_space_id = await form.saveProfile()
      await this.onceMore(this.verifyUser)
      // Whoever loses the answer to the last step, and closes the application, finds themselves signed up.
      unattended(this.sendReferralAfterLogin())
      await this.onceMore(() => this.updateUser({ ...form.user4Export, profile_space_id }))
    }
    if (!(await this.sendForm(form, send, error => this.explainUnsaved(form, error)))) return false
    if (!profile.isSignedUp) {
      this.showSnackMessage(strings('create_password.alert.description'))
      return true
    }
    void this.loadOwnSpace()
    userState.clearTemporaryLoginUserData()
    // Whoever had begun with a business, and came as a person after all, finds it among the communities to create.
    const { profileForm, spaceForm } = verificationCtrl
    const business = spaceForm.open()
    if (business.isNewSpace && business.name) newSpace.load(spaceForm.serialize())
    verificationCtrl.clear()
    // Whoever had begun as a person, and came with a business, goes on with that when they become a person too.
    if (profileForm && profileForm !== form) verificationCtrl.setProfileForm(profileForm)
    const hasGoneOn = !this.isComingIn() && !this.isFormOnTop(form)
    // They still hold all that was typed, so what opens next would leave them on the way back.
    for (const done of [form, business, profileForm]) if (done) this.closeForm(done)
    if (hasGoneOn) this.loadStartScreens()
    else this.navigateToStartScreens()
    return true
  },

  /** Newcomers have the first screen below them. The owner of a business, who becomes a person too, is in already. */
  isComingIn(): boolean {
    return this.navigation?.getRootState()?.routes.some(({ name }) => name === AppScreens.Welcome) ?? false
  },

  verifyUser(): Promise<void> {
    return this.api.call('verifyUser')
  },

  /**
   * A picture that the device or the web no longer has would fail every attempt, as if there were no network.
   * Tells whether it was that.
   */
  async dropLostPicture({ value, setValue }: ProxyField): Promise<boolean> {
    if (!value) return false
    const works = (attempt: Promise<unknown>) =>
      attempt.then(
        () => true,
        () => false,
      )
    const isLost = !(await works(pictures.measure(value))) && (await works(this.getProfile()))
    if (isLost) setValue('')
    return isLost
  },

  /**
   * The page that somebody has as a person. There is never a second one: the answer to an earlier attempt may
   * have been lost, so the server is asked before one is made.
   */
  async saveProfileSpace(record: Wire.Space4Export): Promise<string> {
    const { space } = this.model.profile
    const held = space?.isSelfEmployed ? space : await this.findPersonalSpace()
    if (!held) return (await this.createOwnSpace(record, this.findPersonalSpace)).id
    await this.updateSpace(held.id, record)
    unattended(this.createAbsentSpaceTabs(held.id))
    return held.id
  },

  /** For somebody who has none: `find` looks for it when the answer got lost. */
  async createOwnSpace(
    record: Wire.Space4Export,
    find: () => Promise<Pick<Space, 'id'> | undefined>,
  ): Promise<Pick<Space, 'id'>> {
    try {
      return await this.createSpace(record)
    } catch (error) {
      const made = ApiError.isApiError(error) && !ApiError.isAnswer(error) && (await find())
      if (!made) throw error
      return made
    }
  },

  /** A business goes on with whatever page its account has: an earlier attempt has made it, or it was a person's. */
  async findBusinessSpace(): Promise<Wire.Space | undefined> {
    const mine = await this.api.call('getMySpaces')
    const own = mine.filter(({ membership }) => membership?.role === SpaceMembershipRole.Owner)
    return own.find(({ id }) => id === this.model.profile.profileSpaceId) ?? own[0]
  },

  /** The page that the user has as a person. Until the sign-up is complete, their account does not name it. */
  async findPersonalSpace(): Promise<Space | undefined> {
    const { profile } = this.model
    const mine = new SpacesList(this.model)
    await Promise.all([this.getProfile(), this.getMySpaces(mine)])
    const own = [...mine.byId.values()].filter(space => space.isSelfEmployed && space.isOwner)
    return own.find(({ id }) => id === profile.profileSpaceId) ?? own[0]
  },
})
