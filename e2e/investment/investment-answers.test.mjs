/*
 * Answers the modules of investment questions in a dialog on a small screen, by keyboard alone.
 * openModule starts one module and returns the tools for it: press sends a key to a control, see
 * waits for a text, next goes on, fits compares the content's width with that of the topmost
 * overlay, and ends waits for the outcome. The outcome is kept on window, as it comes only when
 * the whole module is done.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp({ testPages: true })));
after(() => app.stop());

/** Opens one module of questions on a small phone. The tests use only the keyboard. */
async function openModule(id) {
  const page = await app.openPage({ viewport: { width: 320, height: 640 } });
  await page.addInitScript(() => sessionStorage.setItem('dk.tmq.mock', 'true'));
  await page.goto(`${app.url}tmq/for-you`);
  // getApi is set by the page after loading. Calling it earlier would throw.
  await page.waitForFunction(() => 'getApi' in window);
  await page.evaluate(async (id) => {
    const api = await getApi('inp-profiling');
    // Not awaited on purpose: the promise settles when the module ends, and waiting here would
    // block the test before its first answer. The reason is stored for ends to read.
    void api.showModuleInModal(id).then((result) => (window.outcome = result.reason));
  }, id);
  const dialog = page.getByRole('dialog');
  await dialog.waitFor();
  // Focuses the control and then sends the key, without a click. Buttons mostly get Enter, radio
  // buttons Space.
  const press = async (control, key = 'Enter') => {
    await control.focus();
    await page.keyboard.press(key);
  };
  return {
    page,
    dialog,
    press,
    see: (text) => dialog.getByText(text, { exact: true }).first().waitFor(),
    next: (name = 'Næste') => press(page.getByRole('button', { name, exact: true })),
    /** Checks that nothing is wider than the screen. */
    fits: async () =>
      assert.equal(
        await page
          .locator('.kit-overlay-body')
          .last()
          .evaluate((body) => body.scrollWidth <= body.clientWidth),
        true,
      ),
    ends: () => page.waitForFunction(() => window.outcome === 'COMPLETED'),
  };
}

test('answers about a plan by keyboard: a choice, years and amounts', async () => {
  const { page, dialog, press, see, next, fits, ends } = await openModule('plan');
  await see('Bolig');
  // Goes on without an answer first, which must show a message and keep the question.
  await next();
  await see('Vælg et svar');
  await press(dialog.getByRole('radio', { name: 'Bolig' }), 'Space');
  await fits();
  await next();

  await see('10 år');
  // One arrow key is one step: from 10 to 11 years.
  await press(dialog.getByRole('slider'), 'ArrowRight');
  await see('11 år');
  await fits();
  await next();

  await dialog.getByRole('textbox', { name: 'Nu' }).pressSequentially('150000');
  await dialog.getByRole('textbox', { name: 'Hver måned' }).pressSequentially('500');
  await see('Du investerer 150.000 kr. nu og 500 kr. hver måned.');
  await fits();
  // The focus is still in the last amount, so Enter must finish the form from there.
  await page.keyboard.press('Enter');
  await ends();
});

test('chooses a risk by keyboard with a slider and a chart', async () => {
  const { dialog, press, see, next, fits, ends } = await openModule('risk');
  await press(dialog.getByRole('slider'), 'ArrowRight');
  await see('Sælger noget af det');
  await fits();
  await next();
  await press(dialog.getByRole('radio', { name: 'Middel risiko' }), 'Space');
  await see('Du kan leve med tab, når afkastet på sigt er højere.');
  await fits();
  await next();
  await see('Det passer til dig');
  await next();
  await ends();
});

test('adds a valuable item by keyboard', async () => {
  const { page, dialog, press, see, next, fits } = await openModule('wealth');
  await fits();
  const [, known] = /I alt\s+([\d.]+) kr\./.exec(await dialog.innerText());
  const total = `${(Number(known.replaceAll('.', '')) + 120_000).toLocaleString('da-DK')} kr.`;
  await press(page.getByRole('button', { name: 'Tilføj en værdi' }));
  await page.getByRole('textbox', { name: 'Beskrivelse' }).pressSequentially('Bil');
  await page.getByRole('textbox', { name: 'Værdi' }).pressSequentially('120000');
  await page.keyboard.press('Enter');
  await see(total);
  await next();
  await press(page.getByRole('button', { name: 'Jeg skriver selv' }));
  await see('Hvad har du at leve for?');
  // Going back must keep the added item, so the new total is shown again.
  await next('Tilbage');
  await see(total);
});

test('answers a country, a date and cards by keyboard', async () => {
  const { page, dialog, press, see, next, fits, ends } = await openModule('tax');
  await press(dialog.getByRole('button', { name: /Land/ }), 'Space');
  const country = page.getByRole('radio', { name: 'Også i et andet land i EU' });
  await press(country, 'Space');
  await country.waitFor({ state: 'detached' }); // until then, the list keeps the focus
  const date = dialog.getByRole('textbox', { name: 'Siden hvornår?' });
  // Has the right form, but February has no 31st, so the date must be refused.
  await date.fill('31.02.2020');
  await next();
  // The example in the message uses the current year, so the test works it out too.
  await see('Skriv datoen som 31.12.' + new Date().getFullYear() + '.');
  // The dots may be left out: eight digits are enough.
  await date.fill('01022020');
  await fits();
  await next();
  await press(dialog.getByRole('button', { name: 'Mig selv' }));
  // The card must report its state as pressed, not only look chosen.
  await dialog.getByRole('button', { name: 'Mig selv', pressed: true }).waitFor();
  await fits();
  await next('Gem svarene');
  await ends();
});
