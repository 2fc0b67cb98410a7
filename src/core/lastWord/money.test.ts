/*
 * Puts the changes that have to do with money through the same table: making an advertisement,
 * ending one and buying points. The last argument of tryChanges marks them as precious, so they
 * meet every column that suits them on each run, whether or not WHOLE_TABLE is set. Ids and the
 * balance are read once at load and serve as the measure for what each cell leaves on the server.
 */
import { vi } from 'vitest'
import type { AdsCreateOrEditForm } from '../../models/advertising/AdsCreateOrEditForm'
import { change, client, there, tryChanges } from './tableForTests'

const { ads, cash_accounts, media_files } = await client.state()
const OWN = there(ads.find(({ authorId, archived }) => authorId === '1' && !archived))
const PLACE = OWN.spaceId ?? ''
const THUMBNAIL = there(media_files[0]).id
const BALANCE = there(cash_accounts.find(({ user_id }) => user_id === '1')).balance

const money = '/core/monetization-api/v1'

tryChanges(
  {
    'an advertisement': change({
      async find({ app, open }) {
        const space = there(await app.getSpace(PLACE))
        await app.getMyAdvertisingList()
        await app.onCopyAdvertising(space, '')
        const { form } = open<{ form: AdsCreateOrEditForm }>()
        // The press must not come before there is a price, because held compares what was paid
        // with it.
        await vi.waitFor(() => there(form.isPriced), 5000)
        form.nameField.setValue('Buns')
        form.advertising.setThumbnailFile({ id: THUMBNAIL })
        form.onContinue()
        // Nobody pays with the press that has opened the preview.
        await new Promise(resolve => setTimeout(resolve, 800))
        return form
      },
      press: (_, form) => form.onCreate(),
      request: `POST ${money}/advertising/story`,
      held: state => {
        const [account] = state.cash_accounts.filter(({ user_id }) => user_id === '1')
        // Starting from 100 with a price of 30, one payment leaves 70 and gives [1, true]. Paying
        // twice for one advertisement leaves 40, and 60 is not 30, so it gives [1, false].
        const paid = BALANCE - (account?.balance ?? 0)
        const made = state.ads.filter(({ name }) => name === 'Buns')
        return [made.length, paid > 0 && paid === made[0]?.price?.basePrice]
      },
      from: [0, false],
      to: [1, true],
      closes: 2,
    }),
    'the end of an advertisement': change({
      async find({ app, model }) {
        await app.getMyAdvertisingList()
        return there(model.myAdsList.get(OWN.id))
      },
      press({ app, confirm }, ad) {
        app.askToEndAdvertising(ad)
        confirm()
      },
      request: `POST ${money}/advertising/archive`,
      held: state => state.ads.find(({ id }) => id === OWN.id)?.archived,
      shown: ({ model }) => model.myAdsList.get(OWN.id)?.archived,
      from: false,
      to: true,
    }),
    'a purchase of points': change({
      async find({ app, model }) {
        app.navigateToPoints()
        // The packages arrive after the screen has opened; there() throws until the first one is
        // in the list.
        return vi.waitFor(() => there(model.paymentController.paymentPackageList[0]), 5000)
      },
      press: ({ app }, sold) => app.startNewPayment(sold),
      request: `POST ${money}/payment`,
      // Nothing is paid before the checkout, so one that was never seen costs nothing.
      held: ({ payments }) => payments.some(({ user_id }) => user_id === '1'),
      from: false,
      to: true,
    }),
  },
  true,
)
