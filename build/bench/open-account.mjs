/** Turns on mock mode for the next pages, without the usual delay of mock answers. */
export const answerAtOnce = (page) =>
  page.addInitScript(() => {
    sessionStorage.setItem('dk.tmq.mock', 'true');
    const MOCK_DELAY = 750;
    for (const name of ['setTimeout', 'setInterval']) {
      const start = window[name].bind(window);
      window[name] = (callback, delay, ...values) => start(callback, delay === MOCK_DELAY ? 0 : delay, ...values);
    }
  });

/** Opens the start page in mock mode and waits for the accounts. */
export async function openAccounts(page, url) {
  await answerAtOnce(page);
  await page.goto(`${url}tmq/for-you`);
  await page.getByText(ACCOUNT, { exact: true }).first().waitFor();
  await page.waitForTimeout(1000); // the work that the app does at its start must not be measured here
}

/** The mock account with 10,000 transactions. */
export const ACCOUNT = 'Foreningskonto';
