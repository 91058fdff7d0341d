/*
 * Operates the kit's input components in a real browser as a customer would, and checks the
 * values, focus and states that result. The application is started once for all tests, and each
 * test opens its own gallery page for the component it names. From there it types, presses or
 * drags, then reads the result from the DOM.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { becomes } from '../helpers/becomes.mjs';
import { startKit } from '../helpers/kit.mjs';

let app;
before(async () => (app = await startKit()));
// `app` is still undefined if the start failed; without `?.` this hook would add a second error.
after(() => app?.stop());

/**
 * The `show` parameter selects the component. `goto` can finish before the application has
 * rendered, hence the wait for the first section.
 */
async function open(name) {
  const page = await app.openPage({ viewport: { width: 390, height: 844 }, reducedMotion: 'reduce' });
  await page.goto(`${app.url}gallery?show=${name}`);
  await page.locator('section').first().waitFor();
  return page;
}

test('an amount keeps its separators and the caret position while it is typed and pasted', async () => {
  const page = await open('field');
  const amount = page.getByLabel('Beløb', { exact: true });
  await amount.fill('');
  // The third decimal is dropped: 1234567,891 becomes 1.234.567,89.
  await amount.pressSequentially('1234567,891');
  assert.equal(await amount.inputValue(), '1.234.567,89');
  // Deleting the leading 1 also removes the separator behind it. The 9 typed next must land at the
  // front, which proves that reformatting did not move the caret.
  await amount.press('Home');
  await amount.press('Delete');
  assert.equal(await amount.inputValue(), '234.567,89');
  await amount.pressSequentially('9');
  assert.equal(await amount.inputValue(), '9.234.567,89');
  await amount.fill('');
  // Inserts the whole text in one step, as pasting does. The "kr. " is removed, the dot counts as
  // a thousands separator, and the single decimal is not padded.
  await page.evaluate(() => document.execCommand('insertText', false, 'kr. 2.500,5'));
  assert.equal(await amount.inputValue(), '2.500,5');
});

test('a press anywhere on a field focuses its input', async () => {
  const page = await open('field');
  await page.getByText('Tekst til modtager').click();
  assert.equal(await page.evaluate(() => document.activeElement.value), 'Husleje oktober');
});

test('a field shows the number of typed characters', async () => {
  const page = await open('field');
  await page.getByLabel('Besked').pressSequentially('!!');
  // The field starts with 13 characters, and the two typed ones make 15.
  await page.getByText('15 / 140').waitFor();
});

test('a dropdown is named by its label, its list is as wide as the field, and arrow keys work', async () => {
  const page = await open('field');
  await page.getByRole('button', { name: 'Konto, Lønkonto' }).press('Enter');
  // The arrow key below only works once an option has the focus.
  await page.locator('ion-radio:focus').waitFor();
  const widthOf = (selector) => page.locator(selector).evaluate((element) => element.getBoundingClientRect().width);
  // The visible list is a part inside the popover's shadow root; the host element itself can have
  // another width.
  const list = await page.locator('ion-popover').evaluate((popover) => {
    return popover.shadowRoot.querySelector('[part=content]').getBoundingClientRect().width;
  });
  assert.equal(list, await widthOf('.kit-field-box:has(> ion-select)'));
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  await page.getByRole('button', { name: 'Konto, Budgetkonto' }).waitFor();
});

test('the focus stays in the calendar when its page changes', async () => {
  const page = await open('calendar');
  const focused = (selector) => page.locator(`${selector}:focus`).waitFor();
  await page.getByRole('button', { name: 'Forrige' }).focus();
  await page.keyboard.press('Enter');
  // The button has reached its limit but must keep the focus, which `aria-disabled` permits.
  await focused('[aria-label=Forrige][aria-disabled=true]');
  await page.locator('.kit-calendar-nav [aria-expanded]').press('Enter');
  // Choosing a month replaces the list of months, so the focus has to move on to a day.
  await page.locator('.kit-calendar-months button:enabled').last().press('Enter');
  await focused('[data-day]');
});

test('the large amount accepts typed keys and Backspace', async () => {
  const page = await open('amount');
  const amount = page.locator('tmq-select-amount').last();
  await amount.click();
  await page.keyboard.type('1250,5');
  await page.waitForFunction(
    () => document.querySelector('tmq-select-amount:last-of-type .amount').textContent === '1.250,5',
  );
  // Backspace removes the 5, and leaving the field then fills up the decimals: 1.250,5 ends as
  // 1.250,00.
  await page.keyboard.press('Backspace');
  await page.keyboard.press('Tab');
  assert.equal(await amount.locator('.amount').textContent(), '1.250,00');
});

test('a slide button confirms only when it is slid to the end', async () => {
  const page = await open('slide-button');
  const knob = page.getByRole('button', { name: 'Betal 1.248,50 kr.' });
  const { x, y, width, height } = await knob.boundingBox();
  // `distance` counts from the left edge of the knob, although the drag starts at its centre.
  const slide = async (distance) => {
    await page.mouse.move(x + width / 2, y + height / 2);
    await page.mouse.down();
    await page.mouse.move(x + distance, y + height / 2, { steps: 5 });
    await page.mouse.up();
  };
  const devtools = await page.context().newCDPSession(page);
  /** Presses the button for this time, also on a slow machine. */
  const press = async (seconds) => {
    const mouse = { x: x + width / 2, y: y + height / 2, button: 'left', clickCount: 1 };
    // The events carry their own times in seconds, so the length of the press is the difference of
    // the two timestamps, however long the calls take.
    const start = Date.now() / 1000;
    await devtools.send('Input.dispatchMouseEvent', { ...mouse, type: 'mousePressed', timestamp: start });
    await devtools.send('Input.dispatchMouseEvent', { ...mouse, type: 'mouseReleased', timestamp: start + seconds });
  };
  await slide(150);
  assert.equal(await knob.isEnabled(), true);
  const question = page.getByRole('alertdialog');
  await press(0.7); // too long for a tap
  assert.equal(await question.count(), 0);
  // A short tap does not confirm but opens a question, and cancelling that leaves the button
  // usable.
  await press(0.1);
  await question.getByRole('button', { name: 'Annuller' }).click();
  await page.locator('kit-alert').waitFor({ state: 'detached' }); // while it closes, it still covers the page
  assert.equal(await knob.isEnabled(), true);
  // Takes the pointer across almost the whole 390 px window, whereas the 150 px above stop short
  // of the end.
  await slide(380);
  await becomes(() => knob.isEnabled(), false);
});
