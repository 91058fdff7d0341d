/*
 * Checks in a real browser how the kit's modals, drawers, alerts, menus and other overlays open,
 * close, hold the focus and affect the address and history. The page under test contains two
 * Angular applications, reachable as `window.first` and `window.second`. Before each test a new
 * page is opened, gets the HTML below and waits at the home address until both applications run.
 * The helpers work on the shared `page`; `open` stores its modal in `window.modal` and its results
 * in `window.answers`, so a second call replaces both.
 */
import assert from 'node:assert/strict';
import { resolve } from 'node:path';
import { after, before, beforeEach, test } from 'node:test';
import { becomes } from '../helpers/becomes.mjs';
import { startKit } from '../helpers/kit.mjs';

const main = resolve(import.meta.dirname, 'kit-overlays/main.ts');
const html = `<!doctype html><html lang="da"><head><base href="/kit-overlays/"><title>Kit</title>
  <meta name="viewport" content="width=device-width, initial-scale=1"></head>
  <body><test-root></test-root><script type="module" src="/@fs${main}"></script></body></html>`;

let app, page;

before(async () => {
  app = await startKit();
});
after(() => app.stop());
// The first run has no page to close, hence `?.`. A new page also starts with a new history, on
// which the tests of "back" depend.
beforeEach(async () => {
  await page?.close();
  page = await app.openPage({ viewport: { width: 390, height: 844 }, hasTouch: true });
  page.on('pageerror', (error) => console.log(error));
  // Only documents are answered with the HTML; scripts and styles go on to the server. Any address
  // below `/kit-overlays/` therefore starts the application, also a deep one such as
  // `contact(modal:book/time)`. The route has to be in place before the first visit.
  await page.route('**/kit-overlays/**', (route) =>
    route.request().resourceType() === 'document'
      ? route.fulfill({ contentType: 'text/html', body: html })
      : route.continue(),
  );
  await visit('');
});

/**
 * The page sets `window.second` in its last statement, after both applications have started, so
 * this one check covers both.
 */
const visit = async (path) => {
  await page.goto(`${app.url}kit-overlays/${path}`);
  await page.waitForFunction(() => window.second);
};
const dialog = (name) => page.getByRole('dialog', { name });
/**
 * Waits for the removal from the DOM, not just until the dialog is invisible.
 */
const gone = (name) => dialog(name).waitFor({ state: 'detached' });
/**
 * Polls, because the router changes the address later than the action that caused it. After a
 * timeout, the address is compared once more, so that the failure shows the actual and the wanted
 * address.
 */
const addressIs = (wanted) =>
  page
    .waitForFunction((path) => location.pathname + location.search === `/kit-overlays${path}`, wanted)
    .catch(async () => {
      assert.equal(await address(), wanted);
    });
/**
 * Removes the prefix: `/kit-overlays/contact?tab=2` becomes `/contact?tab=2`.
 */
const address = () => page.evaluate(() => location.pathname.replace('/kit-overlays', '') + location.search);
/** Opens a picker in one of the two applications. */
const open = async (application, config = {}) => {
  // The configuration is serialized on its way into the browser, so it cannot contain functions;
  // tests set `canDismiss` on `window.modal` afterwards. The returned promise makes the test wait
  // until the modal is presented.
  await page.evaluate(
    ([application, config]) => {
      window.modal = window[application].showModal({ component: window.Picker, ...config });
      const answers = (window.answers = []);
      // A modal that closes without a result is recorded as "none", so an empty list means that it
      // is still open.
      window.modal.closed.then((result) => answers.push(result ?? 'none'));
      return window.modal.presented;
    },
    [application, config],
  );
};
/** Waits until the previous page is covered or removed. */
const leaves = (selector) => page.locator(selector).waitFor({ state: 'hidden' });
/**
 * Stands in for the hardware back key, which reaches the page as a `backbutton` event on the
 * document.
 */
const back = () => page.evaluate(() => void document.dispatchEvent(new Event('backbutton')));

test('one application can close overlays of another one', async () => {
  await open('first', { componentProps: { name: 'Lønkonto' } });
  await page.getByText('Fra den første').waitFor();
  await open('second', { componentProps: { name: 'Opsparing' } });
  await page.getByText('Fra den anden').waitFor();
  // The first application closes the modal that the second one opened last. The answer arrives in
  // the list belonging to that second call of `open`.
  await page.evaluate(() => window.first.closeTopmost('valgt'));
  assert.deepEqual(await page.evaluate(() => window.answers), ['valgt']);
  assert.equal(await dialog('Opsparing').count(), 0);
  await dialog('Lønkonto').waitFor();

  // The promise of the alert is stored instead of returned, because `evaluate` would otherwise
  // wait for an answer. `closeAll` then has to close the alert and the remaining modal of the
  // other application, but not the loading overlay.
  await page.evaluate(() => {
    window.alertAnswer = window.first.showAlert({ title: 'Slet?', okBtn: 'Slet', cancelBtn: 'Behold' });
    void window.second.showLoadingOverlay();
    return window.second.closeAll();
  });
  // An alert closed by code answers like its cancel button.
  assert.equal(await page.evaluate(() => window.alertAnswer), false);
  assert.equal(await page.locator('.kit-overlay').count(), 1, 'only the loading overlay is left');
  await page.evaluate(() => window.first.hideLoadingOverlay());
  assert.equal(await page.locator('.kit-overlay').count(), 0);
  // Playwright clicks only when nothing covers the button, so this proves that the page is usable
  // again.
  await page.click('#open');
});

test('`canDismiss` is called for each way in which the customer can close a modal, but not for `close`', async () => {
  const attempts = {
    'close button': () => page.getByRole('button', { name: 'Luk' }).click(),
    // A point at the top centre of the 390 px wide window, above the drawer.
    backdrop: () => page.touchscreen.tap(195, 20),
    swipe: () => swipeDown(),
    Escape: () => page.keyboard.press('Escape'),
    'back key': back,
  };
  await open('second', { flavor: 'drawer' });
  // Counts each question and refuses, so the same modal stays open for all five attempts.
  await page.evaluate(() => {
    window.asked = 0;
    window.modal.canDismiss = () => (window.asked++, false);
  });
  // The tap and the swipe aim at coordinates, so the drawer must have come to rest.
  await page.waitForTimeout(600);
  let asked = 0;
  for (const [name, attempt] of Object.entries(attempts)) {
    await attempt();
    // Each attempt must raise the count by exactly one. The second reading below catches a way of
    // closing that asks once more.
    await page
      .waitForFunction((count) => window.asked === count, ++asked)
      .catch(() => {
        assert.fail(`not asked for: ${name}`);
      });
    assert.equal(await page.evaluate(() => window.asked), asked, name);
  }
  assert.deepEqual(await page.evaluate(() => window.answers), []);

  // Instead of a boolean, `canDismiss` may return the texts of an alert, whose answer then
  // decides.
  await page.evaluate(
    () => (window.modal.canDismiss = () => ({ title: 'Kassér?', okBtn: 'Kassér', cancelBtn: 'Bliv' })),
  );
  await back();
  await page.getByRole('button', { name: 'Bliv' }).click();
  // After two back keys and Escape there must be exactly one question, since the click fails if
  // two buttons match.
  await back();
  await back();
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Kassér' }).click();
  await gone('Konto');

  await open('first');
  // `close` has to work although `canDismiss` refuses.
  await page.evaluate(() => {
    window.modal.canDismiss = () => false;
    return window.modal.close('færdig');
  });
  assert.deepEqual(await page.evaluate(() => window.answers), ['færdig']);
});

const swipeDown = async () => {
  const session = await page.context().newCDPSession(page);
  const { y } = await page.locator('.kit-drawer').boundingBox();
  // Positions are relative to the top of the drawer: the finger goes down at 20 px and moves to
  // 240 px. A `touchEnd` has no points, because no finger is left on the screen.
  const touch = (type, at) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: at === undefined ? [] : [{ x: 100, y: y + at }] });
  await touch('touchStart', 20);
  for (const at of [40, 80, 160, 240]) await touch('touchMove', at);
  await touch('touchEnd');
};

test('in a very low window, dragging down scrolls a drawer up before it closes the drawer', async () => {
  // With only 160 px of height the drawer is taller than its space and can scroll; the check for
  // 40 below proves that it did.
  await page.setViewportSize({ width: 600, height: 160 });
  await open('first', { flavor: 'drawer' });
  await page.waitForTimeout(600);
  const scrolled = () => page.locator('.kit-drawer').evaluate((drawer) => drawer.scrollTop);
  await page.locator('.kit-drawer').evaluate((drawer) => drawer.scrollTo(0, 40));
  assert.equal(await scrolled(), 40);
  // The first swipe only takes the 40 px of scrolling back to 0. The second one starts at the top
  // and closes the drawer.
  await swipeDown();
  await becomes(scrolled, 0);
  await swipeDown();
  await gone('Konto');
});

test('the focus stays in the top overlay and returns to the previous element', async () => {
  // The body counts as inside, because Tab may move the focus from the last control to the
  // browser's own controls.
  const inside = (selector) =>
    page.evaluate(
      (selector) => document.activeElement === document.body || !!document.activeElement.closest(selector),
      selector,
    );
  // Opening with the keyboard leaves `#open` as the focused element, to which the focus must
  // return at the end.
  await page.focus('#open');
  await page.keyboard.press('Enter');
  await dialog('Konto').waitFor();
  // Eight presses run past the last control of the picker, so the focus has to start over instead
  // of reaching the page behind.
  for (let i = 0; i < 8; i++) {
    await page.keyboard.press('Tab');
    assert.ok(await inside('.kit-drawer'));
  }
  await page.focus('.search');
  // Not awaited here, since the promise settles only when the alert is answered further down.
  const answer = page.evaluate(() => window.second.showAlert({ title: 'Sikker?', okBtn: 'Ja' }));
  await page.getByRole('alertdialog').waitFor();
  await page.keyboard.press('Tab');
  assert.ok(await inside('.kit-alert'));
  await page.keyboard.press('Enter');
  assert.equal(await answer, true);
  assert.ok(await page.evaluate(() => document.activeElement.matches('.search')));
  await page.keyboard.press('Escape');
  await gone('Konto');
  assert.equal(await page.evaluate(() => document.activeElement.id), 'open');
});

test('Escape closes a menu before its modal, and a menu closes when it opens a modal', async () => {
  await open('first');
  await page.click('.more');
  await page.getByText('Andre konti').waitFor();
  await page.waitForTimeout(500);
  // The first Escape may close only the menu; the modal below it must still be there.
  await page.keyboard.press('Escape');
  await page.getByText('Andre konti').waitFor({ state: 'hidden' });
  await dialog('Konto').waitFor();
  await page.click('.more');
  await page.getByText('Andre konti').click();
  await dialog('Andre konti').waitFor();
  await becomes(() => page.evaluate(() => document.activeElement.textContent.includes('Fra den første')), true);
  await page.keyboard.press('Escape');
  await gone('Andre konti');
  // The menu item that opened the modal is gone by now, so the focus returns to the trigger of the
  // menu.
  assert.ok(await page.evaluate(() => document.activeElement.matches('.more')));
});

test('if the page has changed behind a modal, the new page gets the focus when the modal closes', async () => {
  await page.focus('#open');
  await page.keyboard.press('Enter');
  await dialog('Konto').waitFor();
  // Clicks from a script, because the drawer covers the link and a real click could not reach it.
  await page.evaluate(() => document.querySelector('#to-contact').click());
  await leaves('#open');
  await page.evaluate(() => window.first.closeTopmost());
  // `#open` had the focus before but is hidden now, so the element of the new page receives it.
  assert.ok(
    await page.evaluate(
      () => document.activeElement.matches('.ion-page') && !!document.activeElement.querySelector('#book'),
    ),
  );
});

test('the back key closes the top overlay but no toast, then goes back one page, then is left to Ionic', async () => {
  await page.click('#to-contact');
  await leaves('#open');
  await page.evaluate(() => {
    window.calls = [];
    // Ionic calls the handler with the highest priority first. "first" at 200 sees each press and
    // passes it on, while "last" at 1 runs only if nothing in between has used the press.
    document.addEventListener('ionBackButton', ({ detail }) => {
      detail.register(200, (passOn) => (window.calls.push('first'), passOn()));
      detail.register(1, () => window.calls.push('last'));
    });
    window.first.showToast({ message: 'Betalt', messageType: 'success' });
  });
  await open('second');
  await page.getByText('Betalt').waitFor();
  await back();
  await gone('Konto');
  await addressIs('/contact?tab=2');
  await back();
  await leaves('#book');
  await addressIs('/');
  // Closing the modal and going back one page each used up a press, so "last" was not called yet.
  // The third press finds nothing to close or leave and reaches it.
  assert.deepEqual(await page.evaluate(() => window.calls), ['first', 'first']);
  await back();
  await becomes(() => page.evaluate(() => window.calls), ['first', 'first', 'first', 'last']);
  await addressIs('/');
});

test('a modal route opens, changes its content and closes, while the page behind it stays', async () => {
  await page.click('#to-contact');
  await page.click('#book');
  await dialog('Book et møde').waitFor();
  // The modal route is a second outlet in the address, and its own query parameter is added to
  // that of the page.
  await addressIs('/contact(modal:book/intro)?tab=2&from=contact');
  await page.click('#next');
  await dialog('Vælg en tid').waitFor();
  await page.getByText('Fælles for alle trin').waitFor();
  // The second step reuses the overlay of the first; just its content and the class from the
  // route's data change.
  assert.equal(await page.locator('.kit-overlay').count(), 1);
  assert.ok(await page.locator('.kit-overlay.time-step').isVisible());
  await page.goBack();
  await dialog('Book et møde').waitFor();
  await page.goBack();
  await gone('Book et møde');
  await addressIs('/contact?tab=2');

  // Opens it again after "back" and after the close button, to show that neither leaves a state
  // that blocks the next opening.
  await page.click('#book');
  await page.getByRole('button', { name: 'Luk' }).click();
  await gone('Book et møde');
  await addressIs('/contact?tab=2');
  await page.locator('#book').click();
  await dialog('Book et møde').waitFor();
});

test('the back key goes back step by step in a modal route, then closes it', async () => {
  await page.click('#to-contact');
  await page.click('#book');
  await dialog('Book et møde').waitFor();
  // The second round would fail if the first one left a history entry or a step behind.
  for (let time = 0; time < 2; time++) {
    await page.evaluate(() => window.first.navigateToModal('/book/time'));
    await dialog('Vælg en tid').waitFor();
    await back();
    await dialog('Book et møde').waitFor();
    await addressIs('/contact(modal:book/intro)?tab=2&from=contact');
  }
  await back();
  await gone('Book et møde');
  await addressIs('/contact?tab=2');
  await page.locator('#book').waitFor();
});

test('"back" on the phone and in the browser first presses the back button inside a modal', async () => {
  await page.click('#to-contact');
  await leaves('#open');
  // Runs the same steps with the back key and with the button of the browser.
  for (const goBack of [back, () => page.goBack()]) {
    await open('first');
    // Adds a back button to the modal that hides itself when pressed. The first "back" must press
    // it and keep the modal; the second finds it hidden and must close the modal.
    await page.evaluate(() => {
      const backButton = Object.assign(document.createElement('button'), {
        className: 'kit-back',
        textContent: 'Tilbage',
      });
      // A flow hides its back button at its first step.
      backButton.onclick = () => (backButton.style.visibility = 'hidden');
      document.querySelector('.choose').before(backButton);
    });
    await goBack();
    await page.getByText('Tilbage').waitFor({ state: 'hidden' });
    // Gives a modal that closes by mistake the time to do so before the check.
    await page.waitForTimeout(300);
    await dialog('Konto').waitFor();
    await goBack();
    await page.locator('.kit-overlay').waitFor({ state: 'detached' });
  }
  await addressIs('/contact?tab=2');
});

test('an address opens a modal, code closes it, and a modal address without a page keeps the page', async () => {
  await visit('contact(modal:book/time)');
  await dialog('Vælg en tid').waitFor();
  // The modal belongs to the router of the first application, but the second one can close it, and
  // the address follows.
  await page.evaluate(() => window.second.closeAll());
  await addressIs('/contact');
  // This address names no page, so `/contact` must stay. The outlet name is accepted in capitals
  // and appears in lower case in the address.
  await page.evaluate(() => window.first.navigateToModal('/(MODAL:book/time)'));
  await dialog('Vælg en tid').waitFor();
  await addressIs('/contact(modal:book/time)');
  await page.click('.done');
  await gone('Vælg en tid');
  await addressIs('/contact');
});

test('a closed modal does not open again when the customer goes back to its page', async () => {
  await visit('contact(modal:book/time)');
  await page.click('.done');
  await gone('Vælg en tid');
  await page.evaluate(() => window.go('/'));
  await leaves('#book');
  // Returns to the entry that once held the modal route; it must now hold the page alone.
  await back();
  await leaves('#open');
  await addressIs('/contact');
  assert.equal(await page.locator('.kit-overlay').count(), 0);
});

test("the modal route of a feature is shown only while the feature's page is visible", async () => {
  // The second application lives inside the home page and keeps its route out of the browser's
  // address.
  await page.evaluate(() => window.second.navigateToModal('/picker'));
  await dialog('Konto').waitFor();
  // Leaving the home page hides the modal without closing it for good, so going back shows it
  // again.
  await page.evaluate(() => window.go('/contact'));
  await leaves('#open');
  assert.equal(await dialog('Konto').count(), 0);
  await back();
  await dialog('Konto').waitFor();
  await page.keyboard.press('Escape');
  await gone('Konto');
  await page.click('#open');
});

/**
 * The position in the history, not its length: it also tells whether the browser stands on the
 * same entry as before.
 */
const entries = () => page.evaluate(() => navigation.currentEntry.index);

test('"back" in the browser closes the top overlay, then goes back, and leaves no extra history entries', async () => {
  await page.click('#to-contact');
  await leaves('#open');
  const present = await entries();
  await open('first');
  await open('second', { componentProps: { name: 'Opsparing' } });
  await page.goBack();
  await gone('Opsparing');
  await dialog('Konto').waitFor();
  await page.goBack();
  await gone('Konto');
  await addressIs('/contact?tab=2');
  // Two overlays took two "back" presses, yet the browser stands where it was before they opened.
  assert.equal(await entries(), present);
  await page.goBack();
  await leaves('#book');
  await addressIs('/');
});

test('"back" in the browser asks before it closes a modal, and does not close an alert', async () => {
  await page.click('#to-contact');
  await leaves('#open');
  await open('first');
  await page.evaluate(() => {
    window.modal.canDismiss = () => ({ title: 'Kassér?', okBtn: 'Kassér', cancelBtn: 'Bliv' });
  });
  await page.goBack();
  await page.getByRole('alertdialog').waitFor();
  // "Back" while the question is open must neither answer it nor leave the page, so "Bliv" can
  // still be pressed.
  await page.goBack();
  await addressIs('/contact?tab=2');
  await page.getByRole('button', { name: 'Bliv' }).click();
  await dialog('Konto').waitFor();
  await page.goBack();
  await page.getByRole('button', { name: 'Kassér' }).click();
  await gone('Konto');
  await addressIs('/contact?tab=2');
});

test('a page that asks before the customer leaves keeps its address and its history entry', async () => {
  await page.click('#to-contact');
  await leaves('#open');
  // From now on the route guard of the contact page asks before it lets the customer go.
  await page.evaluate(() => (window.hasChanges = true));
  // A refused "back" has to restore the history as well as the address; otherwise the second
  // attempt would start from a different entry.
  for (let attempt = 1; attempt <= 2; attempt++) {
    await page.goBack();
    await page.getByRole('button', { name: 'Bliv' }).click();
    await addressIs('/contact?tab=2');
    await page.locator('#book').waitFor();
  }
  await page.goBack();
  await page.getByRole('button', { name: 'Kassér' }).click();
  await leaves('#book');
  await addressIs('/');
});

for (const browser of ['a browser', 'a browser without the navigation API']) {
  test(`on the first page of a visit "back" in ${browser} closes an overlay, and the next "back" leaves the app`, async () => {
    if (browser !== 'a browser') {
      // The script runs before those of the page, but only from the next load on, hence the
      // reload.
      await page.addInitScript(() => Object.defineProperty(window, 'navigation', { value: undefined }));
      await page.reload();
    }
    await page.click('#open');
    await dialog('Konto').waitFor();
    await page.goBack();
    await gone('Konto');
    await addressIs('/');
    // Closing by button must clean up too, or the last "back" of this test would stay in the
    // application.
    await page.click('#open');
    await page.getByRole('button', { name: 'Luk' }).click();
    await gone('Konto');

    // On a later page, an overlay must not add an entry: "back" would then open a page that its own address replaces.
    await page.click('#to-contact');
    await leaves('#open');
    const entries = await page.evaluate(() => history.length);
    await open('first');
    assert.equal(await page.evaluate(() => history.length), entries);
    await page.getByRole('button', { name: 'Luk' }).click();
    await gone('Konto');
    await page.goBack();
    await addressIs('/');
    await page.goBack();
    // The tab was blank before the first visit. Getting there with one "back" from the home page
    // shows that no entry of an overlay is left.
    await page.waitForURL('about:blank');
  });
}

test('after a modal route was closed, one "back" leaves the page', async () => {
  await page.click('#to-contact');
  await leaves('#open');
  await page.click('#book');
  await dialog('Book et møde').waitFor();
  await page.getByRole('button', { name: 'Luk' }).click();
  await gone('Book et møde');
  await addressIs('/contact?tab=2');
  // The closed modal had its own entry; if that were still ahead of the page, this "back" would
  // not leave `/contact`.
  await page.goBack();
  await leaves('#book');
  await addressIs('/');
});

test('"back" while a modal route is closing does not open its earlier steps again', async () => {
  await page.click('#to-contact');
  await page.click('#book');
  await page.click('#next');
  await dialog('Vælg en tid').waitFor();
  // Both calls happen in the same task and closing is not awaited, so "back" arrives while the two
  // steps of the modal are still being removed from the history.
  await page.evaluate(() => {
    void window.first.closeTopmost();
    history.back();
  });
  await gone('Vælg en tid');
  await addressIs('/contact?tab=2');
  await page.goBack();
  await leaves('#book');
  await addressIs('/');
});
