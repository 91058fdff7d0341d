/*
 * Tests the overview of properties with their loans, from the grouping and the totals up to the
 * pages. The first tests call the model directly with hand-made loans. The others prepare an
 * answer in the fake gateway, create a page and compare its visible text, the opened modals and
 * alerts, and the tracked events. The order matters there: setUp must come first, then the answer,
 * and then the page, because the loans are loaded when it opens.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { DYNAMIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { FakeGateway, provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { FakeOverlays, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { expect, onTestFinished, test, vi } from 'vitest';
import { EjendomsOverblikPageComponent } from './ejendomme/ejendoms-overblik-page.component';
import { LaaneDetaljerModalComponent } from './ejendomme/laane-detaljer-modal.component';
import texts from './ejendomme/texts/en.json';
import { EjendomMedLaan, groupByEjendom } from './laan/ejendom-med-laan';
import type { Laan } from './laan/records';

const LOANS = 'GET vantor/ui-gw/v1/tmq/current-user/vantor/aktive-laan-with-indlaesning-info';
const EXAMPLES = 'GET vantor/ui-gw/v1/examples';

/**
 * An empty address counts as none, so the loan then has no property. The principal is fixed at
 * 9000, and only the remaining debt varies.
 */
const loan = (laanenavn: string | undefined, adresse?: string, beloeb = 100, valuta = 'DKK'): Laan => ({
  'layout-id': 1,
  laanenavn,
  ejendom: adresse ? { adresse } : undefined,
  'kontant-hovedstol': { beloeb: 9000, valuta },
  'kontant-restgaeld': { beloeb, valuta },
});

/**
 * The same English texts are loaded for either locale. With "da", the labels therefore stay
 * English, and only what depends on the locale itself changes, such as the format of numbers.
 */
function setUp(locale: 'da' | 'en' = 'en') {
  const trackUserAction = vi.fn();
  const staticProps = { locale, telemetry: { trackUserAction } as never };
  TestBed.configureTestingModule({
    providers: [provideKitTesting(), provideSdkTesting({ staticProps }), provideModal()],
  });
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation(locale, texts);
  translate.use(locale);
  return { gateway: TestBed.inject(FakeGateway), trackUserAction };
}

async function showPage() {
  const fixture = TestBed.createComponent(EjendomsOverblikPageComponent);
  await fixture.whenStable();
  return { fixture, page: fixture.nativeElement as HTMLElement };
}
/**
 * Collapses whitespace, so that the layout of a template doesn't matter. Text of neighbouring
 * elements can run together, as in "loan9,000". A missing element gives undefined.
 */
const textOf = (element: Element | null) => element?.textContent.replace(/\s+/g, ' ').trim();

// Å comes after A, as in Danish. An English order would put Ågade before Avej, because g comes
// before v. The two loans at Avej 2 form separate groups, since only one of them has a postal
// code. A missing property and null end up in the same group, which comes last.
test('sorts properties by address and loans by name; those without a name come last', () => {
  const groups = groupByEjendom([
    loan(undefined, 'Ågade 1'),
    loan('B', 'Ågade 1'),
    loan('no property'),
    loan('A', 'Ågade 1'),
    { ...loan('null'), ejendom: null },
    loan('C', 'Avej 2'),
    { ...loan('D'), ejendom: { adresse: 'Avej 2', postnr: '8000' } },
  ]);
  expect(groups.map(({ ejendom, laan }) => [ejendom.adresse, laan.map(({ laanenavn }) => laanenavn)])).toEqual([
    ['Avej 2', ['C']],
    ['Avej 2', ['D']],
    ['Ågade 1', ['A', 'B', undefined]],
    [undefined, ['no property', 'null']],
  ]);
});

/**
 * Differs from the cash amounts 90 and 100 in the table, so the result reveals which figure was
 * used.
 */
const bonds = { beloeb: 95, valuta: 'DKK' };
// A loan without any figures doesn't spoil the total: 100 and 20 give 120. Two currencies can't be
// added, and layout 0 counts for nothing, so both give undefined instead of a sum. If a loan has
// both kinds of remaining debt, cash wins: 90 and not 95. Bonds are used when the cash figure is
// missing or null, even if the principal is in cash.
test.each<[string, Laan[], object | undefined]>([
  ['one currency', [loan('a', '', 100), loan('b', '', 20), {}], { beloeb: 120, valuta: 'DKK' }],
  ['two currencies', [loan('a', '', 100), loan('b', '', 20, 'EUR')], undefined],
  ['no layout', [{ ...loan('a'), 'layout-id': 0 }], undefined],
  ['a layout with a letter', [{ ...loan('a', '', 90), 'layout-id': 'A10' }], { beloeb: 90, valuta: 'DKK' }],
  ['bonds, whatever the layout', [{ 'layout-id': 1, 'obligations-restgaeld': bonds }], bonds],
  [
    'bonds beside cash',
    [{ ...loan('a', '', 90), 'layout-id': 2, 'obligations-restgaeld': bonds }],
    { beloeb: 90, valuta: 'DKK' },
  ],
  [
    'bonds beside another figure in cash',
    [{ ...loan('a'), 'kontant-restgaeld': null, 'obligations-restgaeld': bonds }],
    bonds,
  ],
])('adds up the remaining debt: %s', (_, loans, expected) => {
  expect(new EjendomMedLaan({}, loans).sumRestgaeld()).toEqual(expected);
});

test('names the loans that are missing from a total', async () => {
  const { gateway } = setUp();
  // Null stands for a figure that the bank didn't deliver.
  const unknown = { 'kontant-restgaeld': null };
  const loans = [
    loan('A', 'Avej 2', 120),
    loan('A2', 'Avej 2', 700),
    { ...loan('B', 'Avej 2'), ...unknown },
    { ...loan(undefined, 'Avej 2'), ...unknown },
  ];
  gateway.answers[LOANS] = { 'aktive-laan-list': loans };
  const { page } = await showPage();
  // The total covers the two known loans, 120 + 700 = 820. The loan without a name appears under a
  // general one. The space before the number is optional, because it depends on the markup between
  // the elements.
  expect(textOf(page.querySelector('app-ejendom-med-laan-card'))).toMatch(/Without figures for B and Vantor Loan ?820/);
});

test('opens a property, and one of its loans at a time', async () => {
  const { gateway, trackUserAction } = setUp();
  gateway.answers[LOANS] = { 'aktive-laan-list': [loan('Cash loan', 'Avej 2', 1234.5)] };
  const { fixture, page } = await showPage();
  const header = page.querySelector<HTMLElement>('app-ejendom-med-laan-card kit-item')!;
  header.click();
  await fixture.whenStable();
  const row = page.querySelector<HTMLElement>('tbody tr')!;
  // The cells follow each other without a space: the name, the principal of 9,000, and 1234.5
  // rounded to 1,235.
  expect(textOf(row)).toBe('Cash loan9,0001,235');

  const { modals } = TestBed.inject(FakeOverlays);
  // Sends the key to the row itself, which has to react like a button to Enter and to the space
  // bar.
  const press = (key: string) => row.dispatchEvent(new KeyboardEvent('keydown', { key }));
  press('Enter');
  press(' ');
  row.click();
  // Three attempts came in while the first modal was open, and just one modal resulted. After it
  // has closed, the next key press opens another one.
  expect(modals).toHaveLength(1);
  expect(modals[0].config).toMatchObject({ size: 'large', componentProps: { laanIndex: 0 } });
  await modals[0].ref.close();
  press(' ');
  expect(modals).toHaveLength(2);

  header.click();
  await fixture.whenStable();
  expect(page.querySelector('table')).toBeNull();
  // Ignored attempts aren't tracked either: four attempts to open the loan give two events.
  expect(trackUserAction.mock.calls.map(([{ type }]) => (type as string).replace('vantor_mf_event_', ''))).toEqual([
    'ejendom_card_opened',
    'laan_row_clicked',
    'laan_row_clicked',
    'ejendom_card_closed',
  ]);
});

// The three answers are an error status, an object without the list, and a list with a null entry.
// In the last case, even the valid loan isn't shown, because an incomplete list could pass for the
// whole one.
test.each([new Response(null, { status: 500 }), { 'indlaesning-info': {} }, { 'aktive-laan-list': [loan('A'), null] }])(
  'says that the loans cannot be shown, not that there are none',
  async (answer) => {
    const { gateway } = setUp();
    gateway.answers[LOANS] = answer;
    const { page } = await showPage();
    const { alerts } = TestBed.inject(FakeOverlays);
    expect(alerts.map(({ config }) => config.message)).toEqual([
      'Vi kan ikke hente Vantor-lån i øjeblikket.\nPrøv igen senere',
    ]);
    expect(textOf(page)).toContain('Vi kan ikke hente Vantor-lån i øjeblikket.');
    // A failure must not look like an empty list, which would tell the customer that he has no
    // loans.
    expect(textOf(page)).not.toContain(texts['aktive-laan.ingen-laan']);
  },
);

test('loads the loans again when the customer comes back, and keeps the old ones and the open property after a failure', async () => {
  const { gateway } = setUp();
  // Imitates switching browser tabs: the getter is replaced first, so that listeners already read
  // the new value when the event arrives.
  const showTab = (isShown: boolean) => {
    vi.spyOn(document, 'hidden', 'get').mockReturnValue(!isShown);
    document.dispatchEvent(new Event('visibilitychange'));
  };
  // Restores document.hidden even if the test fails. Otherwise the replaced getter would affect
  // the tests that follow.
  onTestFinished(() => void vi.restoreAllMocks());
  gateway.answers[LOANS] = { 'aktive-laan-list': [loan('Cash loan', 'Avej 2', 700)] };
  const { fixture, page } = await showPage();
  page.querySelector<HTMLElement>('app-ejendom-med-laan-card kit-item')!.click();
  // The first answer replaces 700 with 650. The second one fails, and 650 stays, so the same
  // expectation holds for both rounds. The header was clicked only once, so a row in the table
  // also proves that the property is still open.
  for (const answer of [
    { 'aktive-laan-list': [loan('Cash loan', 'Avej 2', 650)] },
    new Response(null, { status: 500 }),
  ]) {
    gateway.answers[LOANS] = answer;
    showTab(false);
    showTab(true);
    await fixture.whenStable();
    expect(textOf(page.querySelector('tbody tr'))).toBe('Cash loan9,000650');
  }
  // With loans on the screen, the failed reload passes without an alert.
  expect(TestBed.inject(FakeOverlays).alerts).toEqual([]);
});

test('loads the loans again with more information when the developer toggle is switched on', async () => {
  const { gateway } = setUp();
  const info = { 'tx-opret-tid': 'today', 'total-antal-raekker': 7 };
  gateway.answers = {
    [LOANS]: { 'aktive-laan-list': [], 'indlaesning-info': info },
    [EXAMPLES]: [{ text: 'Example' }],
  };
  const { fixture, page } = await showPage();
  expect(textOf(page)).toContain(texts['aktive-laan.ingen-laan']);
  const toggles = TestBed.inject(DYNAMIC_MODULE_PROPS);
  // An unrelated toggle must not cause a request. The list of requests below would otherwise have
  // another entry.
  toggles.next({ toggles: { other: true } });
  toggles.next({ toggles: { 'vantor.active-loans.developer': true } });
  await fixture.whenStable();
  // The loans are requested first with "false" and then with "true" as the only query value. The
  // examples are fetched only after the toggle is on.
  expect(gateway.requests.map(({ request, query }) => [request, Object.values(query)])).toEqual([
    [LOANS, ['false']],
    [LOANS, ['true']],
    [EXAMPLES, []],
  ]);
  expect(textOf(page)).toContain('ExampleInfo om den aktuelle VantorTB000_INDLAESNING: tx-opret-tid: today');
});

// The first loan has bond figures, so the label names the bond debt, and "soon" isn't a date, so a
// dash appears. Only the words for years and months are translated in the term, not "og". In the
// second case the layout is a string, missing figures leave just the label, and a rate of 0 is
// shown as 0,00 % instead of being treated as missing. Layout 0 gives no rows at all.
test.each<['da' | 'en', Laan, string[]]>([
  [
    'en',
    {
      'layout-id': 4,
      'obligations-hovedstol': { beloeb: 9000, valuta: 'EUR' },
      'obligations-restgaeld': { beloeb: 5000, valuta: 'EUR' },
      ydelse: { beloeb: 321, valuta: 'EUR' },
      'restgaeld-dato': '2026-09-30',
      'restloebetid-tekst': '12 år og 3 måneder',
      'kupon-rente': 4,
      'rente-laan-sats-fra-dato': '2026-10-01',
      'rente-laan-sats-til-dato': '2026-12-31',
      'naeste-refinansiering-dato': 'soon',
    },
    [
      'Principal amount 9,000 EUR',
      'Outstanding bond debt per 30.09.20265,000 EUR',
      'Remaining term 12 years og 3 months',
      'Payment 321 EUR',
      'Interest rate 01.10.2026 - 31.12.20264.00 %',
      'Admin margin rate, yearly',
      'Next refinancing –',
    ],
  ],
  [
    'da',
    { 'layout-id': '1', 'restloebetid-tekst': '12 år', 'kontant-rente-laan-sats': 1.5, 'bidrag-sats': 0 },
    [
      'Principal amount',
      'Outstanding debt',
      'Remaining term 12 år',
      'Payment',
      'Interest rate 1,5000 %',
      'Admin margin rate, yearly 0,00 %',
    ],
  ],
  ['en', { 'layout-id': 0 }, []],
])('shows the figures that fit the type of the loan (%s)', async (locale, laan, rows) => {
  setUp(locale);
  const fixture = TestBed.createComponent(LaaneDetaljerModalComponent);
  fixture.componentRef.setInput('ejendomMedLaan', new EjendomMedLaan({}, [laan]));
  // The modal gets the whole group and a position in it. The group has one loan here, so the
  // position is 0.
  fixture.componentRef.setInput('laanIndex', 0);
  await fixture.whenStable();
  const items = (fixture.nativeElement as HTMLElement).querySelectorAll('kit-item');
  expect([...items].map((item) => textOf(item))).toEqual(rows);
});
