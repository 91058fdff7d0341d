/** Mock mode from the next page on, without the time that its answers take elsewhere. */
export const answerAtOnce = (page) =>
  page.addInitScript(() => {
    sessionStorage.setItem('dk.tmq.mock', 'true');
    const MOCK_DELAY = 750;
    for (const name of ['setTimeout', 'setInterval']) {
      const start = window[name].bind(window);
      window[name] = (callback, delay, ...values) => start(callback, delay === MOCK_DELAY ? 0 : delay, ...values);
    }
  });

/** In mock mode: opens the start page and waits for its accounts. */
export async function openAccounts(page, url) {
  await answerAtOnce(page);
  await page.goto(`${url}tmq/for-you`);
  await page.getByText(ACCOUNT, { exact: true }).first().waitFor();
  await page.waitForTimeout(1000); // what the app does at its start is not the list's time
}

/** The mock account with 10,000 transactions. */
export const ACCOUNT = 'Foreningskonto';
