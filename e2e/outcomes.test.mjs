import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { setTimeout } from 'node:timers/promises';
import { startAppWithBank } from './bank.mjs';
import { isOrder, openOrder, orders } from './orders.mjs';

// `ORDER=paybill` tries orders with such an address on all days, `ORDER=/` all orders; else each has one day of its own.
const { ORDER } = process.env;

let app;
before(async () => {
  app = await startAppWithBank();
  // Only who has no insurance yet is offered a call and a meeting.
  app.bank.change('GET …/insurance-policies', '"insurances":[', '"insurances":[],"former":[');
});
after(() => app.stop());

/** Does the same for each of many, four at a time; gives what went wrong. */
async function tryAll(things, work) {
  const left = [...things];
  const faults = [];
  const worker = async () => {
    for (let next = left.shift(); next; next = left.shift()) faults.push(...(await work(next)));
  };
  await Promise.all(Array.from({ length: 4 }, worker));
  return faults;
}

/** Gives such a request of the page to `act` in place of the bank, which other customers ask for the same meanwhile. */
const intercept = (page, row, act) =>
  page.route('**', (route) => (isOrder(row)(route.request()) ? act(route) : route.fallback()));
const refuse = (page, row) =>
  intercept(page, row, async (route) => {
    await setTimeout(1000);
    await route.fulfill({ status: 422 });
  });

/** Nobody sees it where it was ordered, so the app tells it in words of its own. */
const toldElsewhere = {
  refused: /Ikke gennemført/,
  lost: /Vi mangler svar fra banken|Bekræftet af banken/,
};
const leave = async (page) => {
  page.on('dialog', (question) => question.dismiss()); // the browser asks before the page is lost, and he stays
  await page.keyboard.press('Escape');
  await page.goBack({ waitUntil: 'commit', timeout: 300 }).catch(() => undefined);
  await page
    .getByRole('link', { name: 'Indbakke' })
    .click({ timeout: 300 })
    .catch(() => undefined);
};

/** What may happen to the last press, and which of the row's sentences is then true. */
const days = {
  'the bank says no': { prepare: refuse, tells: 'refused' },
  'the answer gets lost': {
    prepare: (page, row) => intercept(page, row, async (route) => void (await route.fetch(), await route.abort())),
    tells: 'lost',
  },
  'the browser sends again, and the bank says that it is done': {
    prepare: (page, row) =>
      intercept(page, row, async (route) => void (await route.fetch(), await route.fulfill({ status: 409, json: {} }))),
    tells: 'lost',
  },
  'the customer leaves at once': {
    prepare: refuse,
    afterwards: leave,
    tells: 'refused',
  },
  'the answer has a status that the app does not know': {
    prepare: (page, row) =>
      intercept(page, row, async (route) => {
        await route.fetch();
        await route.fulfill({ json: { status: 'LATER', approvalStatus: 'LATER' } });
      }),
    tells: 'lost',
    needsStatus: true,
  },
};

/** Returns what is wrong with what the customer reads after his last press. */
async function pressLast(page, row, { prepare, afterwards, tells }) {
  const last = await row.goToLastPress(page);
  await prepare(page, row);
  const isButton = await last.evaluate((element) => element.matches('button'));
  let sent = 0;
  page.on('request', (request) => (sent += isOrder(row)(request) ? 1 : 0));
  const order = page.waitForRequest(isOrder(row)); // who leaves earlier has cancelled it
  await last.click({ clickCount: isButton ? 2 : 1 });
  await order;
  await (afterwards ?? (() => page.keyboard.press('Escape')))(page);
  // A question that is refused refuses no order.
  const elsewhere = toldElsewhere[row.refused === row.lost ? 'lost' : tells];
  const told = page.getByText(row[tells]).or(afterwards ? page.getByText(elsewhere) : page.getByText(row[tells]));
  await told.first().waitFor({ timeout: 30_000 });
  return sent === 1 || row.onlyAsks ? [] : [`sent ${sent} times`];
}

test('a change is sent once, and the customer learns whether it holds, or that nobody knows', async () => {
  const mine = orders
    .map((row, index) => {
      const possible = Object.entries(days).filter(([, { needsStatus }]) => row.hasStatus || !needsStatus);
      return { row, days: ORDER ? possible : [possible[(index + 1) % possible.length]] };
    })
    .filter(({ row }) => row.sends.includes(ORDER ?? ''));
  const faults = await tryAll(mine, async ({ row, days }) => {
    app.bank.delay(row.sends, 1000);
    const wrong = [];
    for (const [day, events] of days) {
      const found = await orderOn(events, row).catch(({ message }) => [message]);
      wrong.push(...found.map((what) => `${row.sends}, ${day}: ${what}`));
    }
    return wrong;
  });
  assert.deepEqual(faults, []);
});

async function orderOn(events, row) {
  const page = await openOrder(app, row);
  try {
    return await pressLast(page, row, events);
  } finally {
    await page.close();
  }
}

/** Fields without which the bank offers an order to nobody, or a test does not find it by its name. */
const needed = [
  ...['canBlockCard', 'isActivationPossible', 'stoppable', 'deletable', 'requiresAction', 'suspiciousPaymentStatus'],
  ...['createFixedTransferAllowed', 'createPaymentServiceAllowed', 'externalAccounts', 'providerStatus', 'isBlocked'],
  ...['amount', 'awaitingTransactionsSummary', 'category', 'date', 'detailLines', 'email', 'id', 'orderId'],
  ...['cardTransactionDetails', 'description', 'heading', 'iconName', 'smallText'],
  ...['pageTitle', 'phoneNumber', 'providerLogoUrl', 'subtitle', 'text', 'title', 'valuation'],
];

test('an order can be made however leanly the bank answers', async () => {
  needed.forEach((name) => app.bank.kept.add(name));
  const faults = [];
  for (const [turn, minimalAnswers] of ['absent', 'null', 'odd rows', 'numbers'].entries()) {
    app.bank.minimalAnswers = minimalAnswers;
    const mine = orders
      .filter(({ sends }, index) => (ORDER ? sends.includes(ORDER) : index % 16 === turn * 4))
      .filter(({ needsAll }) => minimalAnswers !== 'odd rows' || !needsAll);
    const found = await tryAll(mine, (row) => makeOrder(row).catch(({ message }) => [`${row.sends}: ${message}`]));
    faults.push(...found.map((what) => `${minimalAnswers}, ${what}`));
  }
  assert.deepEqual(faults, []);
});

async function makeOrder({ at, sends, lost, done = lost, ...row }) {
  const page = await openOrder(app, { ...row, at: app.bank.addressOf(at) });
  page.setDefaultTimeout(30_000);
  try {
    const last = await row.goToLastPress(page);
    // Not every number in an address is an id.
    const isThis = (request) => [sends, app.bank.addressOf(sends)].some((each) => isOrder({ sends: each })(request));
    const [answer] = await Promise.all([page.waitForResponse((response) => isThis(response.request())), last.click()]);
    assert.ok(answer.ok(), `answered with ${answer.status()}`);
    // Some changes are seen where they were made, and nowhere told.
    if (!done.startsWith('Vi ved')) await page.getByText(done).first().waitFor();
    return [];
  } finally {
    await page.close();
  }
}
