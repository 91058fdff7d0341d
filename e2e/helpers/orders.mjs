/*
 * Describes as data how a customer places orders in the app, so that one test can treat them
 * alike. `openOrder` logs in and opens the page of an entry, and `goToLastPress` then fills in the
 * forms and returns a locator that it has not pressed. The caller makes that last press,
 * recognises the request with `isOrder`, and compares the page with the entry's texts. The steps
 * keep no state outside the browser, but they rely on the names, cards and accounts of the
 * simulated customer.
 */
import { openedBy } from './opened-window.mjs';

/**
 * The name must be exact, because some names contain others: 'Godkend' would otherwise also match
 * 'Godkend med sms', and Playwright refuses to click when a locator finds several elements. `page`
 * can also be a locator, which limits the search to that element.
 */
const button = (page, name) => page.getByRole('button', { name, exact: true });
/**
 * A question often repeats the name of the button that opened it, as with 'Slet betaling', so only
 * the alert dialog is searched.
 */
const answer = (page, name) => button(page.getByRole('alertdialog'), name);
/**
 * Takes the last dialog in the document when several are open. The locator is evaluated anew at
 * each use, so it also finds a dialog that opens later. The role doesn't include alert dialogs,
 * which `answer` handles.
 */
const dialog = (page) => page.getByRole('dialog').last();
const press = (page, name) => button(page, name).click();
/**
 * A string matches part of a text and ignores case, so 'Boligforeningen' also finds
 * 'Boligforeningen Søengen'. Hidden elements are left out before the first match is taken, because
 * a click on one of them would wait until it times out.
 */
const choose = (page, text) => page.getByText(text).filter({ visible: true }).first().click();

/**
 * Used by payments and by recurring transfers, which reach this same step in different ways. The
 * amount has a decimal comma, as Danish amounts do.
 */
const enterAmount = async (page) => {
  await page.locator('tmq-select-amount input').fill('125,50');
  await press(page, 'Vælg modtager');
};
/**
 * Unlike in `press`, the name isn't exact, so `kind` may be just a part of the button's name.
 */
const startPayment = async (page, kind) => {
  await page.getByRole('button', { name: kind }).click();
  await enterAmount(page);
};
/** Opens the bank's signing page in a new window, and returns its button. */
const goToSignature = async (page, name) => {
  // The press is passed on as a function, because `openedBy` must listen for the window before the
  // press happens. The button belongs to the new window, while the app stays open in `page`.
  return button(await openedBy(page, () => press(page, name)), 'Godkend');
};

/**
 * Two orders start here, for the same home and loan: one resets the interest and the other
 * refinances.
 */
const LOAN_OPTIONS = 'living/loan-list-options?propertyNo=1000000090&documentId=5c1c9a52-6a0e-4c39-9d0f-0f1f6a7b2d01';

/**
 * All orders that a customer can send to the bank:
 * - `at`: the page where it starts
 * - `goToLastPress`: the steps up to the button that sends the order
 * - `sends`: the request
 * - `refused`, `lost`: the texts after a refusal and after a lost answer
 * - `done`: the text after a success, if it differs from `lost`
 * - `hasStatus`: the answer contains the outcome. Otherwise every successful answer means that the order is done.
 * - `onlyAsks`: the request only asks about a signature, so it may be sent several times
 * - `needsAll`: the order needs a complete list, so it can't be placed or confirmed if a row can't be read
 */
export const orders = [
  {
    at: 'micro/cards',
    sends: 'POST …/paymentcards/ABC0000QAZ/block',
    refused: 'Kort kan ikke spærres',
    lost: 'Kortet er spærret',
    // The card is found by four digits in its text. The first 'Spær kort' only opens the question,
    // and the button of the same name in it sends the request.
    async goToLastPress(page) {
      await choose(page, /4410/);
      await choose(page, 'Spær kort');
      return answer(page, 'Spær kort');
    },
  },
  {
    at: 'micro/cards',
    sends: 'PATCH …/activatecard/ABC0005QAZ',
    refused: 'Hov, noget gik galt',
    lost: 'Dit kort er klar til brug!',
    // This is another card than the one that is blocked above: ABC0005QAZ instead of ABC0000QAZ.
    // The digits and the end of `sends` must point to the same card.
    async goToLastPress(page) {
      await choose(page, /9035/);
      await press(page, 'Aktiver kort');
      return button(page, 'Bekræft og aktiver');
    },
  },
  {
    at: 'for-you',
    sends: 'PATCH …/micro/accounts/q3V%2BLkd81wZrTn0a%2FYe5Pg%3D%3D',
    refused: 'Kontoen kunne ikke omdøbes. Prøv igen.',
    lost: 'Kontoen har fået nyt navn',
    async goToLastPress(page) {
      await choose(page, 'Lønkonto');
      await press(page, 'Mere om kontoen');
      await choose(page, 'Omdøb konto');
      // `fill` replaces the whole name instead of adding to it.
      await page.getByLabel('Navn').fill('Husholdning');
      return button(page, 'Gem');
    },
  },
  {
    at: 'for-you',
    sends: 'DELETE …/upcoming/awaiting-1',
    refused: 'Banken har ikke stoppet betalingen',
    lost: 'Vi ved ikke, om betalingen er slettet',
    done: 'Betalingen er slettet',
    async goToLastPress(page) {
      await choose(page, 'Lønkonto');
      await choose(page, 'Solvang Tandklinik');
      // This only opens the question. The request is sent by the button of the same name in the
      // alert dialog, which is returned next.
      await press(page, 'Slet betaling');
      return answer(page, 'Slet betaling');
    },
  },
  {
    at: 'for-you',
    sends: 'PUT …/transactions/balanced',
    refused: 'Hov, noget gik galt',
    lost: 'Vi ved ikke, om din ændring er gemt',
    done: 'Tjekket af',
    async goToLastPress(page) {
      await choose(page, 'Lønkonto');
      await choose(page, 'Togbillet');
      // Looks only in the details of the transaction, so that a button with the same name
      // elsewhere on the page can't match.
      return button(page.locator('tmq-transaction-details'), 'Tjek af');
    },
  },
  {
    at: 'for-you',
    sends: 'POST …/transactions/comment',
    refused: 'Hov, noget gik galt',
    lost: 'Vi ved ikke, om din ændring er gemt',
    async goToLastPress(page) {
      await choose(page, 'Lønkonto');
      await choose(page, 'Togbillet');
      await page.getByLabel('Kommentar').fill('Frokost');
      return button(page, 'Gem');
    },
  },
  {
    at: 'for-you',
    sends: 'POST …/split',
    needsAll: true,
    refused: 'Hov, noget gik galt',
    lost: 'Slet opdeling',
    async goToLastPress(page) {
      await choose(page, 'Lønkonto');
      await choose(page, 'Togbillet');
      await press(page, 'Opdel beløb');
      // The part to split off must have a decimal comma, like the other amounts here.
      await page.getByLabel('Beløb').fill('12,50');
      return button(page, 'Opdel');
    },
  },
  {
    at: 'settings/profile/permissions',
    sends: 'POST …/categories/consent',
    refused: 'Hov, noget gik galt',
    lost: 'Samtykket til kategorier er slettet',
    async goToLastPress(page) {
      await choose(page, 'Kategorier på posteringer');
      await press(page, 'Slet samtykke');
      return answer(page, 'Slet samtykke');
    },
  },
  {
    at: 'for-you',
    sends: 'POST …/accounts/orderandvisibility',
    needsAll: true,
    refused: 'Indstillingerne kunne ikke gemmes',
    lost: 'Vi ved ikke, om ændringen er gemt',
    async goToLastPress(page) {
      await press(page, 'Flere muligheder for konti');
      await choose(page, 'Rediger konti');
      // The last press is on the row of an account and not on a button to save, so a caller can't
      // assume that the locator is a button.
      return dialog(page).locator('kit-item', { hasText: 'Opsparingskonto' });
    },
  },
  {
    at: 'for-you',
    sends: 'POST …/provider/activate-new-accounts',
    refused: 'Vi kunne ikke tilføje kontiene. Prøv igen senere.',
    lost: 'Vi ved ikke, om det lykkedes.',
    async goToLastPress(page) {
      await press(page, 'Flere muligheder for konti');
      await choose(page, 'Konti i andre banker');
      return button(page, 'Tilføj konti');
    },
  },
  {
    at: 'for-you',
    sends: 'DELETE …/external-accounts/provider/Havnebank',
    refused: 'Havnebank blev ikke fjernet. Prøv igen senere.',
    lost: 'Havnebank er fjernet.',
    async goToLastPress(page) {
      await press(page, 'Flere muligheder for konti');
      await choose(page, 'Konti i andre banker');
      // The card is recognised by an image with the bank's name inside it. 'Fjern bank' is then
      // sought in that card alone, since the button doesn't say which bank it removes. The name
      // must agree with the end of `sends`.
      const bank = dialog(page).locator('kit-card', { has: page.getByRole('img', { name: 'Havnebank' }) });
      await button(bank, 'Fjern bank').click();
      return answer(page, 'Fjern bank');
    },
  },
  {
    at: 'settings/profile',
    sends: 'POST …/userprofiles/contacts',
    refused: 'Hov, noget gik galt',
    lost: 'Vi ved ikke, om ændringen er gemt',
    async goToLastPress(page) {
      await choose(page, 'karla.vestermark@mail.example');
      await page.getByRole('textbox', { name: 'E-mail' }).fill('karla@mail.example');
      return button(page, 'Gem');
    },
  },
  {
    at: 'settings/profile/permissions/marketing',
    sends: 'POST …/permissions/marketing',
    refused: 'Hov, noget gik galt',
    lost: 'Vi ved ikke, om dit svar er gemt',
    async goToLastPress(page) {
      // Changes one answer, so that there is something new to send.
      await page.getByRole('checkbox', { name: 'Brev' }).click();
      return button(page, 'Opdatér samtykke');
    },
  },
  {
    at: 'settings/notifications',
    sends: 'POST …/settings/payment-rejected',
    refused: 'Dine ændringer blev ikke gemt',
    lost: 'Vi ved ikke, om dine ændringer er gemt',
    async goToLastPress(page) {
      await choose(page, 'Regninger og overførsler');
      await choose(page, 'Betaling afvist');
      // The search is limited to the dialog and to the exact text, because the settings behind it
      // may contain the same words.
      await dialog(page).getByText('På telefonen', { exact: true }).click();
      return button(page, 'Gem');
    },
  },
  {
    at: 'payment',
    sends: 'POST …/transfer2/confirm',
    hasStatus: true,
    refused: 'Betalingen er ikke gennemført',
    lost: 'Vi ved endnu ikke, om betalingen er gået igennem',
    done: 'Godkendt',
    async goToLastPress(page) {
      // The money goes to the customer's own savings account. This path has no signing page, so
      // the last button is in the app itself.
      await startPayment(page, 'Overfør penge');
      await dialog(page).getByText('Opsparingskonto').click();
      await press(page, 'Fortsæt');
      return button(page, 'Godkend');
    },
  },
  {
    at: 'payment',
    sends: 'POST …/transfer2/status',
    hasStatus: true,
    refused: 'Vi ved endnu ikke, om betalingen er gået igennem',
    lost: 'Vi ved endnu ikke, om betalingen er gået igennem',
    done: 'Godkendt',
    async goToLastPress(page) {
      // An account given by its number leads to the bank's signing page, unlike the transfer to
      // 'Opsparingskonto' above. So the last press is in the new window, and `sends` names the
      // request for the status instead of a confirmation.
      await startPayment(page, 'Overfør penge');
      await choose(page, 'Anden konto');
      await page.getByLabel('Reg.nr.').fill('5479');
      await page.getByLabel('Kontonummer').fill('1234567');
      await press(page, 'Vælg kontoen');
      return goToSignature(page, 'Fortsæt');
    },
  },
  {
    at: 'payment',
    sends: 'POST …/paybill/status',
    hasStatus: true,
    refused: 'Vi ved endnu ikke, om betalingen er gået igennem',
    lost: 'Vi ved endnu ikke, om betalingen er gået igennem',
    done: 'Godkendt',
    async goToLastPress(page) {
      await startPayment(page, 'Betal en regning');
      // The plus sign is matched literally, because this is a string. In a regular expression it
      // would need a backslash.
      await choose(page, '+73');
      await page.getByLabel('Kreditornummer').fill('12345678');
      await press(page, 'Vælg regningen');
      return goToSignature(page, 'Fortsæt');
    },
  },
  {
    at: 'recurring-payments',
    sends: 'POST …/recurringpayments/transfer',
    refused: 'Den faste overførsel er ikke oprettet',
    lost: 'Vi ved endnu ikke, om betalingen er gået igennem',
    done: 'Den faste overførsel er oprettet',
    async goToLastPress(page) {
      await press(page, 'Opret');
      await choose(page, 'Opret fast overførsel');
      // `startPayment` doesn't fit here, because the form is opened from a menu, but the step with
      // the amount is the same.
      await enterAmount(page);
      await dialog(page).getByText('Opsparingskonto').click();
      await press(page, 'Fortsæt');
      return button(page, 'Godkend');
    },
  },
  {
    at: 'for-you',
    sends: 'POST …/micro/suspicious-payment/approve',
    hasStatus: true,
    refused: 'Hov, noget gik galt',
    lost: 'Vi ved ikke, om betalingen er godkendt',
    done: 'Se kvittering',
    async goToLastPress(page) {
      await choose(page, 'Lønkonto');
      await choose(page, 'M. Lindqvist');
      // Opens the field for the code. The button that sends it is called just 'Godkend', which
      // only an exact match keeps apart from this one.
      await press(page, 'Godkend med sms');
      await page.getByLabel('Kode fra sms').fill('0412');
      return button(page, 'Godkend');
    },
  },
  {
    at: 'payment',
    sends: 'POST …/micro/suspicious-payment/approve',
    hasStatus: true,
    refused: 'Betalingen er ikke godkendt. Prøv igen om lidt.',
    lost: 'Vi ved endnu ikke, om betalingen er gennemført',
    done: 'Betalingen er godkendt',
    // The form has many steps that all go on with 'Fortsæt'. Filling a field waits until its step
    // is there, so a press can't come too early after it. Steps without a field to fill need a
    // wait of their own.
    async goToLastPress(page) {
      await page.getByRole('button', { name: 'Betal til udlandet' }).click();
      await choose(page, 'Tyskland');
      await press(page, 'Fortsæt');
      await page.getByLabel('Beløb').fill('125,5');
      await press(page, 'Fortsæt');
      // Nothing is filled in on this step. Without the wait, the next press could hit the
      // 'Fortsæt' of the step with the amount once more.
      await page.getByTestId('date-card').waitFor();
      await press(page, 'Fortsæt');
      // Takes the 20 digits that follow the letters DE in a German IBAN. The country was chosen as
      // 'Tyskland' in the first step.
      await page.getByLabel('IBAN').fill('62370400440532013001');
      // Goes on only when the name of the recipient's bank is shown.
      await page.getByText('Europa Kreditbank').waitFor();
      await press(page, 'Fortsæt');
      await page.getByLabel('Modtagerens fulde navn').fill('Jonas Berger');
      await press(page, 'Fortsæt');
      await page.getByLabel('Adresse').fill('Uferweg 1');
      await page.getByTestId('country-selector-button').click();
      await page.getByTestId('creditor-country-item').first().click();
      // The choice closes no step, so this waits until the page shows the chosen country before it
      // goes on.
      await page.getByTestId('selected-country-code').waitFor();
      await press(page, 'Fortsæt');
      await page.getByLabel('Formål').fill('Cykel');
      await press(page, 'Fortsæt');
      // Another step where nothing is filled in, so its content is awaited before the press.
      await page.getByTestId('cost-distribution').first().waitFor();
      await press(page, 'Fortsæt');
      await page.getByLabel('Besked til modtageren').fill('Faktura 17');
      // The signature isn't the end of this order. The button in the signing window is clicked
      // here, and the remaining steps take place in `page`, where the app asks for a code. So the
      // returned button is in the app, and the request has the same end as that of the suspicious
      // payment above.
      await (await goToSignature(page, 'Fortsæt')).click();
      await press(page, 'Godkend med kode');
      await page.getByLabel('Kode').fill('0412');
      return button(page, 'Fortsæt');
    },
  },
  {
    at: 'recurring-payments',
    sends: 'POST …/recurringpayments/bs',
    refused: 'Aftalen er ikke oprettet',
    lost: 'Vi ved ikke, om aftalen er oprettet',
    done: 'Aftalen er oprettet',
    async goToLastPress(page) {
      await press(page, 'Opret');
      await choose(page, 'Opret Betalingsservice');
      await page.getByLabel('PBS-nummer').fill('12345678');
      await page.getByLabel('Debitorgruppe').fill('12');
      await page.getByLabel('Kundenummer').fill('4711');
      // Opens a dialog with the accounts, from which the next line picks one. The labels above it
      // belong to the agreement itself.
      await page.getByLabel('Betal fra').click();
      await dialog(page).getByText('Lønkonto').click();
      return goToSignature(page, 'Opret aftale');
    },
  },
  {
    at: 'recurring-payments',
    sends: 'PUT …/recurringpayments/bs/agreement/account',
    hasStatus: true,
    refused: 'Kontoen for aftalen med Boligforeningen Søengen er ikke skiftet',
    lost: 'Regninger fra Boligforeningen Søengen betales nu fra den nye konto',
    async goToLastPress(page) {
      await choose(page, 'Boligforeningen');
      await page.getByLabel('Betal fra en anden konto').click();
      // Choosing the account is itself the last press, as no button to save follows. The dialog
      // must be searched, because the page behind it may name the same account.
      return dialog(page).getByText('Lønkonto');
    },
  },
  {
    at: 'recurring-payments',
    sends: 'POST …/recurringpayments/bs/cancel',
    refused: 'Betalingsservice-aftalen med Boligforeningen Søengen er ikke afmeldt',
    lost: 'Aftalen med Boligforeningen Søengen er afmeldt',
    async goToLastPress(page) {
      await choose(page, 'Boligforeningen');
      await press(page, 'Afmeld aftalen');
      return answer(page, 'Afmeld aftalen');
    },
  },
  {
    at: 'recurring-payments',
    sends: 'DELETE …/recurringpayments/transfer/500100',
    refused: 'Den faste overførsel til Madkonto er ikke slettet',
    lost: 'Den faste overførsel til Madkonto er slettet',
    async goToLastPress(page) {
      // The transfer to 'Madkonto' is number 500100 in `sends`. With another name here, the
      // request would end differently and `isOrder` would not recognise it.
      await choose(page, 'Madkonto');
      await press(page, 'Slet fast overførsel');
      return answer(page, 'Slet fast overførsel');
    },
  },
  {
    at: 'budget-planner',
    sends: 'DELETE …/micro/budget/1',
    refused: 'Budgetberegningen blev ikke slettet. Prøv igen.',
    lost: 'Vi ved ikke, om budgetberegningen er slettet',
    async goToLastPress(page) {
      // The button on the page includes the name of the budget, while the one in the question is
      // just 'Slet'.
      await press(page, 'Slet Hverdagen');
      return answer(page, 'Slet');
    },
  },
  {
    at: 'budget/12/3/301',
    sends: 'PUT …/transactions/categories',
    needsAll: true,
    refused: 'Hov, noget gik galt',
    lost: 'Vi ved ikke, om din ændring er gemt',
    async goToLastPress(page) {
      await choose(page, 'Se posteringer');
      // Counts from zero, so this is the fourth transaction. The locator keeps the position and
      // not the element, so the click below finds the fourth one again after the list has changed
      // to selecting.
      const purchase = page.locator('tmq-transaction-list-item').nth(3);
      // The list must be loaded before the menu is opened, or there might be nothing to select.
      await purchase.waitFor();
      await press(page, 'Flere handlinger');
      await choose(page, 'Vælg flere posteringer');
      await purchase.click();
      await press(page, 'Skift kategori');
      // Narrows the long list of categories. The text can still occur more than once, so the next
      // line takes the last one in the drawer. Pressing it sends the change, without a button to
      // save.
      await page.getByPlaceholder('Søg i kategorier').fill('gave');
      return page.locator('tmq-category-picker-drawer').getByText('Gaver').last();
    },
  },
  {
    at: 'my-finances/%2F%28modal:add-wealth-item%29',
    sends: 'POST …/my-finances/v1/items',
    hasStatus: true,
    refused: 'Vi kunne ikke gemme din ændring',
    lost: 'Vi ved ikke, om din ændring er gemt',
    // The address already opens the dialog: decoded, it ends in `/(modal:add-wealth-item)`. So the
    // first step can look inside the dialog at once.
    async goToLastPress(page) {
      await dialog(page).getByText('Køretøj', { exact: true }).click();
      await page.locator('#registration-number-input').fill('ek41207');
      // The vehicle must be looked up before it can be added, so the returned button belongs to
      // the result of this search.
      await page.locator('#search-button').click();
      return page.locator('#add-item-button');
    },
  },
  {
    at: 'inbox',
    sends: 'POST …/inbox/correspondences',
    refused: 'Der er sket en fejl, prøv igen.',
    lost: 'Din besked er sendt',
    async goToLastPress(page) {
      await page.getByRole('tab', { name: 'Beskeder' }).click();
      await page.getByTestId('new-message').click();
      await page.getByRole('textbox', { name: 'Emne' }).fill('Løn');
      // A name given as a string matches part of a name, so 'Besked' would also fit the tab
      // 'Beskeder'. The role of a text box rules that out.
      await page.getByRole('textbox', { name: 'Besked' }).fill('Her er den.');
      return button(page, 'Send besked');
    },
  },
  {
    at: 'investment/core/securities/security/klintholm',
    sends: 'POST …/tradeflow/execute/contract-1',
    refused: 'Noget gik galt. Prøv igen om lidt.',
    lost: 'Vi ved ikke, om din ordre er afgivet',
    done: 'Din ordre er afgivet',
    async goToLastPress(page) {
      await press(page, 'Køb');
      await page.getByLabel('Antal stk.').fill('3');
      await press(page, 'Næste');
      // Both steps go on with 'Næste'. Waiting for the total price ensures that the next press is
      // on the second step and not again on the first.
      await page.getByText('I alt med omkostninger').waitFor();
      return goToSignature(page, 'Næste');
    },
  },
  {
    at: 'investment/core/trade-overview',
    sends: 'DELETE …/tradeflow/trade/order-1',
    refused: 'Ordren blev ikke slettet',
    lost: 'Vi ved ikke, om ordren er slettet',
    done: 'Ordren er slettet',
    async goToLastPress(page) {
      await choose(page, 'Nordvind');
      await press(page, 'Mere');
      // The menu says 'Slet ordre' and the question says 'Slet ordren'. As `answer` needs the
      // exact name, the last letter matters.
      await choose(page, 'Slet ordre');
      return answer(page, 'Slet ordren');
    },
  },
  {
    at: 'living',
    bank: 51,
    sends: 'POST …/homes/valuations',
    refused: 'Værdien er ikke gemt',
    lost: 'Din egen vurdering',
    async goToLastPress(page) {
      await page.getByTestId('home-valuation').first().click();
      // One press of the arrow key moves the slider by one step, so that the value differs from
      // the one shown at first.
      await page.getByRole('slider').press('ArrowRight');
      return button(page, 'Gem værdien');
    },
  },
  {
    at: LOAN_OPTIONS,
    bank: 51,
    sends: 'POST …/loanlistoptions/orderinterestreset',
    refused: 'Aftalen er ikke sendt',
    lost: 'Aftale om ændring af lån er indgået',
    async goToLastPress(page) {
      // Waits until the first of six options is shown. One press of 'Næste' then leads to the
      // second, which is `nth(1)` because the count starts at zero.
      await page.getByText('1 / 6').waitFor();
      await press(page, 'Næste');
      await page.getByTestId('choose-interest-reset').nth(1).click();
      return button(page, 'Indgå aftale');
    },
  },
  {
    at: LOAN_OPTIONS,
    bank: 51,
    sends: 'POST …/loanlistoptions/orderrefinance',
    refused: 'Aftalen er ikke sendt',
    lost: 'Din aftale er sendt til en rådgiver',
    async goToLastPress(page) {
      // Here two presses lead from the first option to the third, so the index is 2. The number of
      // presses and the index must be changed together.
      await page.getByText('1 / 6').waitFor();
      await press(page, 'Næste');
      await press(page, 'Næste');
      await page.getByTestId('loan-option').nth(2).getByText('Vælg lånet').click();
      return button(page, 'Send til en rådgiver');
    },
  },
  {
    at: 'living/new-loan-list-options?propertyNo=1000000090',
    bank: 51,
    sends: 'POST …/additionalloanlistoptions/orderadditionalloan',
    refused: 'Bestilling ikke sendt',
    lost: 'Vi ved ikke, om banken har fået din bestilling',
    done: 'Tak for din bestilling',
    async goToLastPress(page) {
      // The amount is written without separators: 300000 stands for three hundred thousand kroner.
      await page.getByLabel('Hvor meget vil du låne?').fill('300000');
      await press(page, 'Se mine muligheder');
      await page.getByTestId('order-loan').first().click();
      return button(page, 'Send');
    },
  },
  {
    at: 'bancassurance',
    sends: 'POST …/permissions/bancassurance-lead-private',
    refused: 'Dit samtykke blev ikke gemt',
    lost: 'Vi ved ikke, om dit samtykke er gemt',
    // Ends at the button that saves the consent. The order that books a meeting below takes the
    // same path, and goes one press further.
    async goToLastPress(page) {
      await press(page, 'Book et møde');
      await press(page, 'Find en tid');
      await page.getByRole('tab', { name: 'Telefon' }).click();
      // Takes the first free time instead of a fixed one, so the test doesn't depend on the day.
      await page.locator('boo-time-slots button').first().click();
      await press(page, 'Fortsæt');
      await page.getByLabel('Telefonnummer').fill('12345678');
      await press(page, 'Fortsæt');
      await page.getByRole('checkbox', { name: 'Ja, det må I gerne' }).click();
      return button(page, 'Fortsæt');
    },
  },
  {
    at: 'bancassurance',
    sends: 'POST …/bancassurance/leads',
    refused: 'Teknikken driller',
    lost: 'Vi ved ikke, om din henvendelse er sendt',
    async goToLastPress(page) {
      await press(page, 'Bliv kontaktet');
      // The consent comes before the form here, so its own request has been sent by the time that
      // 'Send' is returned.
      await press(page, 'Giv samtykke');
      return button(page, 'Send');
    },
  },
  {
    at: 'bancassurance',
    sends: 'POST …/meetings/book',
    refused: 'Mødet blev ikke booket',
    lost: 'Vi ved ikke, om mødet blev booket',
    done: 'Mødet er booket',
    async goToLastPress(page) {
      await press(page, 'Book et møde');
      await press(page, 'Find en tid');
      await page.getByRole('tab', { name: 'Telefon' }).click();
      await page.locator('boo-time-slots button').first().click();
      await press(page, 'Fortsæt');
      await page.getByLabel('Telefonnummer').fill('12345678');
      await press(page, 'Fortsæt');
      await page.getByRole('checkbox', { name: 'Ja, det må I gerne' }).click();
      // In the order for the consent above, this is the last press. Here it is only a step,
      // because the meeting can be booked after it.
      await press(page, 'Fortsæt');
      return button(page, 'Book møde');
    },
  },
  {
    at: 'settings/profile/permissions',
    sends: 'DELETE …/permissions/mit-hjem',
    refused: 'Der er sket en fejl, prøv igen.',
    lost: 'Dit samtykke er slettet',
    async goToLastPress(page) {
      // The name isn't exact, so the button may contain more text than 'Mit Hjem'.
      await page.getByRole('button', { name: 'Mit Hjem' }).click();
      await press(page, 'Slet samtykke');
      return answer(page, 'Slet samtykke');
    },
  },
  {
    at: 'contact',
    sends: 'POST …/contact/feedback',
    refused: 'Din feedback blev ikke sendt',
    lost: 'Vi ved ikke, om din besked er sendt',
    done: 'Tak for din feedback!',
    async goToLastPress(page) {
      await choose(page, 'Giv feedback');
      await dialog(page).getByRole('textbox', { name: 'Beskrivelse' }).fill('Let at finde rundt');
      await dialog(page).locator('ion-select').click();
      // Searches the whole page, because the options of an `ion-select` can open outside the
      // dialog that contains it.
      await choose(page, 'Login');
      // `choose` works with a dialog too, since locators have the same `getByText` as pages.
      await choose(dialog(page), 'Nej');
      return button(dialog(page), 'Send');
    },
  },
  {
    at: 'investment-profiles/details/123',
    sends: 'POST …/profiles/123/esg-preferences',
    refused: 'Vi kunne ikke gemme',
    lost: 'Vi ved ikke, om din ændring er gemt',
    done: 'Dine ønsker er gemt',
    async goToLastPress(page) {
      await press(page, 'Ret dine ønsker');
      await choose(dialog(page), 'Nej');
      return button(dialog(page), 'Gem ændringer');
    },
  },
  {
    at: 'for-you',
    sends: 'POST …/pension-savings/v1/notify-advisor',
    refused: 'Din rådgiver fik ikke besked.',
    lost: 'Vi ved ikke, om din rådgiver har fået besked',
    done: 'Din rådgiver har fået besked',
    async goToLastPress(page) {
      await page.getByRole('link', { name: 'Pension' }).click();
      await press(page, 'Opdater');
      // The pension service opens in its own window. After its button has been clicked, the app
      // goes on in `page`, so the last button is sought there and not in `service`.
      const service = await openedBy(page, () => press(page, 'Fortsæt til PensionsInfo'));
      await button(service, 'Hent oplysninger').click();
      return button(page, 'Ja, giv besked');
    },
  },
  {
    at: 'investment/core/trade-overview',
    sends: 'POST …/tradeflow/execute/contract-1',
    refused: 'Noget gik galt. Prøv igen om lidt.',
    lost: 'Vi ved ikke, om din ordre er ændret',
    done: 'Din ordre er ændret',
    // The request ends like that of the purchase above, so `isOrder` can't tell the two apart.
    // They differ in the page where they start and in their texts.
    async goToLastPress(page) {
      await choose(page, 'Nordvind');
      await press(page, 'Ret ordre');
      await page.getByLabel('Antal stk.').fill('30');
      await page.getByTestId('stock-exchange-type').click();
      await choose(page, 'Handl alt eller intet nu');
      // Takes the first number with two decimals: 'Kurs 1.234,50 DKK' would give '1.234,50'. If
      // there is none, `exec` returns null and the destructuring throws. The shown price is used
      // as the limit, so no fixed price has to be kept up to date here.
      const [latest] = /[\d.]+,\d\d/.exec(await page.locator('cx3-trade-price').textContent());
      await page.getByLabel('Din kurs i DKK').fill(latest);
      await press(page, 'Næste');
      await page.getByText('I alt med omkostninger').waitFor();
      return goToSignature(page, 'Næste');
    },
  },
  {
    at: 'for-you',
    sends: 'POST …/enroll-provider',
    refused: 'Banken blev ikke tilføjet. Prøv igen senere.',
    lost: 'Vi ved ikke, om det lykkedes.',
    done: 'Banken er tilføjet',
    async goToLastPress(page) {
      await press(page, 'Flere muligheder for konti');
      await choose(page, 'Konti i andre banker');
      // The new window has a link and not the button 'Godkend', so `goToSignature` can't be used.
      // The link is found without a name, so a click requires that it is the only one in the
      // window.
      return (await openedBy(page, () => press(page, 'Tilføj en bank mere'))).getByRole('link');
    },
  },
  {
    at: 'for-you',
    sends: 'POST …/signing-events',
    onlyAsks: true,
    needsAll: true,
    refused: 'Vi ved ikke, om indsigelsen er oprettet',
    lost: 'Indsigelse oprettet',
    async goToLastPress(page) {
      await choose(page, 'Lønkonto');
      // Several purchases may have 'Café' in their text, so the first is taken.
      await page.locator('tmq-transaction-list-vs-item kit-item', { hasText: 'Café' }).first().click();
      await press(page, 'Gør indsigelse mod kortbetalingen');
      await press(page, 'Opret indsigelse');
      await press(page, 'Fortsæt');
      // Two questions in a row are answered in the same way. Inside the loop, `answer` is the text
      // of the choice and hides the function with that name.
      for (const answer of ['Jeg har ikke fået det, jeg har betalt for', 'Varen er ikke kommet']) {
        await page.getByRole('radio', { name: answer }).click();
        await press(page, 'Fortsæt');
      }
      await choose(page, 'Gælder det flere betalinger?');
      await press(page, 'Fortsæt');
      await page.getByRole('radio', { name: 'Nej' }).click();
      await press(page, 'Fortsæt');
      // This is another button than 'Fortsæt', and the exact names keep the two apart. It
      // continues in spite of what the page has just said.
      await press(page, 'Fortsæt alligevel');
      await page.getByLabel('Vare eller ydelse').fill('Telt');
      await page.getByLabel('Beskrivelse').fill('Det kom aldrig.');
      await press(page, 'Fortsæt');
      return goToSignature(page, 'Underskriv');
    },
  },
];

/**
 * Makes a test for the requests of one order, to be given a Playwright request. For example, 'POST
 * …/split' is cut into the method 'POST' and the end '/split', so the space and the ellipsis in
 * `sends` must be kept.
 */
export const isOrder = ({ sends }) => {
  const [method, end] = sends.split(' …');
  // Compares only the end of the path, so the server and the folders before it don't matter, and a
  // query is ignored. The path stays encoded, which is why `sends` has to contain '%2B' and not
  // '+' in the number of an account.
  return (request) => request.method() === method && new URL(request.url()).pathname.endsWith(end);
};

/**
 * Logs in, and opens the page where the order starts. Every page has its own customer, so no other test has changed his
 * data.
 */
export async function openOrder(app, { at, bank = '' }) {
  const page = await app.openPage();
  await page.goto(app.url);
  await press(page, 'Log på');
  await page.getByText('Karla Vestermark').click();
  // The login has to be finished first. Opening another page earlier could interrupt it.
  await page.waitForURL('**/tmq/**');
  // The storage belongs to the origin and the tab, so it can be set only once the app is open, and
  // it survives the next `goto`. The function runs in the browser and can't see the variables
  // here, so the number is passed as an argument. It is stored as text: 51 becomes '51'.
  await page.evaluate((bank) => sessionStorage.setItem('dk.tmq.bank-number', bank), bank);
  // Loads the app again, now with the number of the bank in place. `app.url` must end with a
  // slash, since none is added before 'tmq'.
  await page.goto(`${app.url}tmq/${at}`);
  return page;
}
