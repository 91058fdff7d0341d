import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { ActivatedRoute, convertToParamMap, Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { TELEMETRY_STRATEGY } from '@tx-q7700/corvelle-sdk';
import { BROWSER_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { FakeGateway, provideApi } from '@tx-q7700/corvelle-sdk/testing';
import { KitLoadMore } from '@tx-q7700/kit';
import { FakeOverlays } from '@tx-q7700/kit/testing';
import { BehaviorSubject, map, of, throwError } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it, test, vi } from 'vitest';
import { InvestmentPdfService } from '../shell';
import {
  InfoService,
  type SearchResultItem,
  type SecurityIdSearch,
  type SecuritySummary,
  type Theme,
} from '../gateway';
import { type InvestmentTestingOptions, provideInvestmentTesting, show } from '../testing';
import { CountryListPageComponent } from './country-list-page.component';
import { SecurityListPageComponent } from './security-list-page.component';
import { SecuritySearchInputComponent } from './security-search-input.component';
import { SecuritySearchComponent } from './security-search.component';
import { ThemePageComponent } from './theme-page.component';
import { videoAddressOf } from './theme-video.component';

const START = 'GET cvx/investment/search/start';
const SEARCH = 'GET cvx/investment/search';
const LIST = 'GET cvx/investment/security-lists/first';
const COUNTRY = 'GET cvx/investment/countries';
const THEME = 'GET cvx/investment/themes/first';
const OTHER_THEME = 'GET cvx/investment/themes/second';

const track = vi.fn<(event: Record<string, unknown>) => void>();
const openUrl = vi.fn();
const showPdf = vi.fn();
const id = new BehaviorSubject('first');
let gateway: FakeGateway;
let navigate: ReturnType<typeof vi.spyOn>;

function setUp(options: InvestmentTestingOptions = { width: 1024 }) {
  const paramMap = id.pipe(map((id) => convertToParamMap({ id })));
  TestBed.configureTestingModule({
    providers: [
      provideInvestmentTesting(options),
      provideApi(BROWSER_API, { open: openUrl } as never),
      { provide: ActivatedRoute, useValue: { paramMap, snapshot: { paramMap: convertToParamMap({ id: 'first' }) } } },
      { provide: InvestmentPdfService, useValue: { showPdf } },
      { provide: TELEMETRY_STRATEGY, useValue: { trackUserAction: track, trackError: () => {} } },
    ],
  });
  gateway = TestBed.inject(FakeGateway);
  navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
  TestBed.inject(TranslateService).use('en');
}

async function open<T>(component: Type<T>, inputs: Record<string, unknown> = {}) {
  const shown = await show(component, inputs);
  return {
    ...shown,
    async press(selector: string) {
      shown.all(selector)[0]!.click();
      await shown.fixture.whenStable();
    },
  };
}

beforeEach(() => {
  vi.clearAllMocks();
  id.next('first');
  Element.prototype.scrollIntoView ??= () => {};
});
afterEach(() => vi.useRealTimers());

describe('the search field', () => {
  async function openField(options?: InvestmentTestingOptions) {
    setUp(options);
    const element = await open(SecuritySearchInputComponent);
    const field = element.all('input')[0] as HTMLInputElement;
    const queries: string[] = [];
    element.fixture.componentInstance.searchQueryChange.subscribe((query) => queries.push(query));
    const type = (text: string) => {
      field.value = text;
      field.dispatchEvent(new Event('input'));
    };
    return { ...element, field, queries, type };
  }

  test('emits the text when the customer stops typing, but not the same text twice', async () => {
    const { queries, type } = await openField();
    vi.useFakeTimers();
    for (const [text, pause] of [
      ['n', 499],
      ['no', 500],
      ['nor', 100],
      ['no', 500],
      ['  ', 500],
      ['', 500],
    ] as const) {
      type(text);
      vi.advanceTimersByTime(pause);
    }
    expect(queries).toEqual(['no', '  ', '']);
  });

  test('shows an error for a short text when the customer leaves the field, until he corrects it', async () => {
    const { field, fixture, type, texts } = await openField();
    const shown = async (...steps: string[]) => {
      for (const step of steps) {
        if (step === 'leave') field.dispatchEvent(new Event('blur'));
        else if (step === 'enter') field.dispatchEvent(new Event('focus'));
        else type(step);
      }
      await fixture.whenStable();
      return texts('.kit-field-message').join('') !== '';
    };
    expect(await shown(' n ')).toBe(false);
    expect(await shown('leave')).toBe(true);
    expect(await shown('no')).toBe(false);
    expect(await shown('n')).toBe(false);
    expect(await shown('leave')).toBe(true);
    expect(await shown('enter')).toBe(false);
    expect(await shown('', 'leave')).toBe(false);
  });

  it.each([
    { platform: 'ios', selected: 4 },
    { platform: 'web', selected: 0 },
  ] as const)('selects its text on focus only on a phone: $platform', async ({ platform, selected }) => {
    const { field } = await openField({ platform });
    field.value = 'nord';
    field.setSelectionRange(4, 4);
    field.dispatchEvent(new Event('focus'));
    expect(field.selectionEnd! - field.selectionStart!).toBe(selected);
  });
});

describe('the search results', () => {
  const item = (id: string): SearchResultItem => ({ id, name: id, isin: `DK-${id}`, currencyCode: 'DKK' });
  const found = (...ids: string[]) => ({ results: ids.map(item), hasNextPage: false });
  const start = (latest: string[], most: string[]): SecurityIdSearch => ({
    latestSearches: latest.map(item),
    mostSearched: most.map(item),
    paperTypes: [],
  });
  const names = 'cx3-search-results-item h3';

  test('start with the most frequent searches, which open a security', async () => {
    setUp();
    gateway.answers[START] = start([], ['klintholm']);
    const search = await open(SecuritySearchComponent);
    expect(search.texts('h2')).toEqual(['paper-search.most-searched.title']);
    await search.press('kit-item');
    expect(navigate).toHaveBeenCalledWith(['/securities/security', 'klintholm'], expect.anything());
    expect(track).toHaveBeenCalledWith({
      type: 'cx3_click_goto_security',
      tag: 'most_searched_security_tag',
      name: 'klintholm',
    });
  });

  test('belong to the latest query, even if an earlier answer arrives later', async () => {
    setUp();
    gateway.answers[START] = start([], []);
    const answerFirst = gateway.hold(SEARCH);
    const search = await open(SecuritySearchComponent);
    search.fixture.componentRef.setInput('searchQuery', 'no');
    search.fixture.detectChanges();
    gateway.answers[SEARCH] = found('nordvind');
    await search.set({ searchQuery: 'nord ' });
    await answerFirst(found('norden', 'nordvind'));
    expect(search.texts(names)).toEqual(['nordvind']);
    expect(gateway.requests.at(-1)!.query).toEqual({ query: 'nord', page: '0' });
  });

  test('are cached for each type, and loaded page by page', async () => {
    setUp();
    gateway.answers[SEARCH] = { ...found('share'), hasNextPage: true };
    const search = await open(SecuritySearchComponent, { searchQuery: 'no', paperType: 'SHARE' });
    gateway.answers[SEARCH] = found('second share');
    const more = search.fixture.debugElement.query(By.directive(KitLoadMore)).componentInstance as KitLoadMore;
    more.loadOnDemand.emit({ complete: () => {} });
    await search.fixture.whenStable();
    gateway.answers[SEARCH] = found();
    await search.set({ paperType: 'BOND' });
    expect(search.texts('[role=status], kit-empty-state')).toEqual(Array(2).fill('paper-search.no-result-found'));

    const asked = gateway.requests.length;
    await search.set({ paperType: 'SHARE', selectedResults: ['share'] });
    expect(search.texts(names)).toEqual(['share', 'second share']);
    expect(search.texts('.is-selected h3')).toEqual(['share']);
    expect(gateway.requests).toHaveLength(asked);
  });

  test('can be loaded again after an error', async () => {
    setUp();
    const search = await open(SecuritySearchComponent, { searchQuery: 'no' });
    gateway.answers[SEARCH] = found('nordvind');
    await search.press('kit-failed button');
    expect(search.texts(names)).toEqual(['nordvind']);
    gateway.answers[START] = start(['klintholm'], []);
    await search.set({ searchQuery: 'n' });
    await search.press('kit-failed button');
    expect(search.texts(names)).toEqual(['klintholm']);
  });
});

const security = (name: string, deltaQuotePercent: number): SecuritySummary => ({
  id: name,
  name,
  deltaQuotePercent,
  quote: { amount: 100, currencyCode: 'DKK' },
});
const securities = [security('beta', 2), security('Alpha', -1), security('alpha', 2)];

describe('a list of securities', () => {
  const list = {
    title: 'Most traded',
    subtitle: '',
    securitiesTypeName: 'Shares',
    aboutText: 'By <trades>',
    listOfSecurityDetails: securities,
  };

  test("can be sorted, and equal securities keep the bank's order", async () => {
    setUp();
    gateway.answers[LIST] = list;
    const page = await open(SecurityListPageComponent);
    const names = () => page.texts('cx3-security-list-security-item h3');
    expect(names()).toEqual(['Alpha', 'alpha', 'beta']);
    await page.change('sort-options', 'winner');
    expect(names()).toEqual(['beta', 'alpha', 'Alpha']);
    await page.change('sort-options', 'loser');
    expect(names()).toEqual(['Alpha', 'beta', 'alpha']);
    expect(page.texts('cx3-security-list-security-item [slot=end]')[0]).toContain('−1,00%100,00 DKK');
    await page.press('cx3-security-list-security-item');
    expect(navigate).toHaveBeenCalledWith(['/securities/security', 'Alpha'], expect.anything());
  });

  test('is a table on a wide screen', async () => {
    setUp({ width: 1025 });
    gateway.answers[LIST] = list;
    const page = await open(SecurityListPageComponent);
    expect(page.texts('cx3-security-table td button')).toEqual(['beta', 'Alpha', 'alpha']);
    expect(page.all('ion-select')).toEqual([]);
  });

  test('stays visible if a refresh fails', async () => {
    setUp();
    const toasts = () => TestBed.inject(FakeOverlays).toasts.length;
    const page = await open(SecurityListPageComponent);
    expect([page.all('kit-failed').length, toasts()]).toEqual([1, 0]);
    gateway.answers[LIST] = list;
    await page.refresh();
    expect(page.texts('h1')).toEqual(['Most traded']);
    delete gateway.answers[LIST];
    await page.refresh();
    expect([page.texts('h1')[0], page.all('kit-failed').length, toasts()]).toEqual(['Most traded', 0, 1]);
  });
});

test('a country has a button to its index, if it has one', async () => {
  setUp();
  gateway.answers[COUNTRY] = { name: 'Denmark', countrySecurities: securities, securityIndexId: 'dk-25' };
  const page = await open(CountryListPageComponent);
  expect(gateway.requests[0]).toMatchObject({
    query: { countryId: 'first' },
    headers: { Accept: ['application/vnd.corvelle-v1+json'] },
  });
  await page.change('sort-options', 'winner');
  expect(track).toHaveBeenCalledWith({ type: 'cx3_country_list_sort', tag: '', name: 'winner' });
  await page.click('index');
  expect(navigate).toHaveBeenCalledWith(['/securities/index', 'dk-25'], expect.anything());
  gateway.answers[COUNTRY] = { name: 'Denmark', countrySecurities: securities };
  await page.refresh();
  expect(page.all('[data-testid=index]')).toEqual([]);
});

describe('a theme', () => {
  const theme = (id: string, change: Partial<Theme> = {}): Theme => ({
    id,
    title: id,
    time: '12 December',
    text: 'Text',
    pdfName: `${id}.pdf`,
    pdfUrl: `cvx/investment/themes/${id}/article.pdf`,
    assets: [
      {
        header: 'Companies',
        securities: [
          {
            ...security('beta', 2),
            bidPrice: { amount: 99, currencyCode: 'DKK' },
            offerPrice: { amount: 101, currencyCode: 'DKK' },
            analysisLink: 'https://example.com/beta',
          },
        ],
      },
    ],
    ...change,
  });
  const types = () => track.mock.calls.map(([{ type, themeId }]) => `${type as string} ${(themeId as string) ?? ''}`);

  test("is replaced by another one, even if that can't be loaded", async () => {
    setUp();
    gateway.answers[THEME] = theme('first');
    const page = await open(ThemePageComponent);
    expect(page.texts('h1')).toEqual(['first']);
    expect(page.texts('dd')).toEqual(['100,00 DKK', '99,00 DKK', '101,00 DKK']);
    id.next('first');
    expect(gateway.requests).toHaveLength(1);
    id.next('second');
    await page.fixture.whenStable();
    expect([page.texts('h1').join(''), page.all('kit-failed').length]).toEqual(['', 1]);
  });

  test('loads its document once, and never shows the document of another theme', async () => {
    setUp();
    const getPdf = vi.spyOn(TestBed.inject(InfoService), 'getPdf').mockReturnValueOnce(throwError(() => 'failed'));
    getPdf.mockImplementation((url) => of(new Blob([url])));
    Object.assign(gateway.answers, { [THEME]: theme('first'), [OTHER_THEME]: theme('second') });
    const page = await open(ThemePageComponent);
    await page.click('read-more');
    expect(showPdf).not.toHaveBeenCalled();
    expect(TestBed.inject(FakeOverlays).toasts).toHaveLength(1);

    await page.click('read-more');
    await page.click('read-more');
    id.next('second');
    await page.fixture.whenStable();
    await page.click('read-more');
    expect(showPdf.mock.calls.map(([, name]) => name as string)).toEqual(['first.pdf', 'first.pdf', 'second.pdf']);
    expect(getPdf).toHaveBeenCalledTimes(3);
  });

  it.each(['https://elsewhere.example/first.pdf', 'https://['])(
    'opens a document on another server in the browser: %s',
    async (pdfUrl) => {
      setUp();
      gateway.answers[THEME] = theme('first', { pdfUrl });
      const page = await open(ThemePageComponent);
      await page.click('read-more');
      await vi.waitFor(() => expect(openUrl.mock.calls[0]![0]).toBe(pdfUrl));
      expect([gateway.requests.length, showPdf.mock.calls.length]).toEqual([1, 0]);
    },
  );

  it.each([1024, 1025])('opens an analysis without opening the security, %d px wide', async (width) => {
    setUp({ width });
    gateway.answers[THEME] = theme('', { pdfName: null });
    const page = await open(ThemePageComponent);
    expect(page.all('[data-testid=read-more]')).toEqual([]);
    expect(page.read()).toContain('100,00 DKK');
    await page.press('[data-testid=analysis]');
    await vi.waitFor(() => expect(openUrl.mock.calls[0]![0]).toBe('https://example.com/beta'));
    expect(navigate).not.toHaveBeenCalled();
    expect(types()).toEqual(['cx3_click_theme_external_analysis_link ']);
  });

  it.each([
    [
      '<iframe src="https://player.vimeo.com/video/1?h=2" onload="x()"></iframe>',
      'https://player.vimeo.com/video/1?h=2',
    ],
    ['<div><iframe src="//www.youtube.com/embed/1"></iframe></div>', 'https://www.youtube.com/embed/1'],
    ['https://www.youtube-nocookie.com/embed/1', 'https://www.youtube-nocookie.com/embed/1'],
    ['<iframe src="http://player.vimeo.com/video/1"></iframe>', undefined],
    ['<iframe src="https://player.vimeo.com.example.org/1"></iframe>', undefined],
    ['<iframe src="javascript:x()"></iframe>', undefined],
    ['<script src="https://player.vimeo.com/api.js"></script>', undefined],
  ])('reads only the address of the player from %s', (embed, address) => expect(videoAddressOf(embed)).toBe(address));
});
