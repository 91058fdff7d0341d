import { startBank } from '../../simulators/bank/start.mjs';
import { build } from '../build.mjs';
import { serve } from '../serve.mjs';

/** A slow connection: 1.6 Mbit/s in both directions, and 100 ms until an answer begins. */
const LATENCY_MS = 100;
const BYTES_PER_SECOND = 200_000;

let started;
/** Uses the release of the browser tests, because only that one can run against a simulated bank. */
const start = () =>
  (started ??= (async () => {
    if (!(await build(['tests']))) throw new Error('The rows about accounts need the release for the browser tests');
    const bank = await startBank();
    return { bank, ...(await serve({ folders: ['e2e/dist', 'dist'], bank })) };
  })());

/**
 * A row of the table: how long a customer who is logged in to the old web bank waits for his accounts. The second
 * column is the time that this connection needs for the same number of bytes.
 */
export function accountsRow(title, { hasCache }) {
  let bytes = 0;
  return {
    title,
    unit: 'ms',
    tell: () => 'The second column is the time that the connection needs for the same bytes.',
    async measure(visit, column) {
      if (column === 'plain') return LATENCY_MS + (1000 * bytes) / BYTES_PER_SECOND;
      const { bank, url } = await start();
      const { page, close } = await visit();
      await page.context().addCookies([{ name: 'web-bank', value: 'karla', url: bank.url }]);
      if (hasCache) await openTab(page.context(), url);
      const seen = await openTab(page.context(), url, { isSlow: true });
      await close();
      bytes = seen.bytes;
      return seen.time;
    },
  };
}

async function openTab(context, url, { isSlow = false } = {}) {
  const page = await context.newPage();
  await page.addInitScript(() => {
    const look = () => {
      const account = document.querySelector('tmq-account-list-card kit-item');
      const { x, y, width, height } = (account ?? document.body)?.getBoundingClientRect() ?? {};
      // The launch picture covers the page at first.
      if (account?.contains(document.elementFromPoint(x + width / 2, y + height / 2)))
        window.accountsSeen = performance.now();
      else requestAnimationFrame(look);
    };
    requestAnimationFrame(look);
  });
  const session = await context.newCDPSession(page);
  await session.send('Network.enable');
  if (isSlow)
    await session.send('Network.emulateNetworkConditions', {
      offline: false,
      latency: LATENCY_MS,
      downloadThroughput: BYTES_PER_SECOND,
      uploadThroughput: BYTES_PER_SECOND,
    });
  let bytes = 0;
  session.on('Network.loadingFinished', ({ encodedDataLength }) => (bytes += encodedDataLength));
  await page.goto(url, { waitUntil: 'commit' });
  const seen = await page.waitForFunction(() => window.accountsSeen, null, { timeout: 60_000 });
  const found = { time: await seen.jsonValue(), bytes };
  await page.waitForLoadState('networkidle');
  return found;
}
