/*
 * Tests both news pages with their real templates against a fake gateway. `setUp` configures the
 * providers and returns the gateway, whose `answers` are keyed by method and path. A test must set
 * an answer before the request goes out: before `open`, or before the click that loads more or
 * tries again. `open` creates the page, waits until it is stable and returns helpers to read its
 * texts.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { ActivatedRoute, convertToParamMap, Router } from '@angular/router';
import { BROWSER_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { FakeGateway, provideApi } from '@tx-q7700/corvelle-sdk/testing';
import { KitLoadMore } from '@tx-q7700/kit';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { NewsArticle, NewsArticleTeaser } from '../gateway';
import { provideInvestmentTesting, useTexts } from '../testing';
import { NewsArticlePageComponent } from './news-article-page.component';
import { NewsArticlesPageComponent } from './news-articles-page.component';
import texts from './texts/en.json';

const ARTICLES = 'GET cvx/investment/news/articles';
/**
 * The last part of the path has to match the route's `id` in `setUp`, or the article page finds no
 * answer.
 */
const ARTICLE = 'GET cvx/investment/news/articles/first';
const openUrl = vi.fn();
const at = (time: string) => new Date(time).getTime();

function setUp(width = 1024) {
  TestBed.configureTestingModule({
    providers: [
      provideInvestmentTesting({ width }),
      provideApi(BROWSER_API, { open: openUrl } as never),
      { provide: ActivatedRoute, useValue: { snapshot: { paramMap: convertToParamMap({ id: 'first' }) } } },
    ],
  });
  useTexts(texts);
  return TestBed.inject(FakeGateway);
}

async function open<T>(component: Type<T>) {
  const fixture = TestBed.createComponent(component);
  await fixture.whenStable();
  const root = fixture.nativeElement as HTMLElement;
  return {
    fixture,
    root,
    // Collapses only ordinary spaces, so the non-breaking spaces inside a text stay and can be
    // compared.
    texts: (selector: string) =>
      [...root.querySelectorAll(selector)].map(({ textContent }) => textContent.trim().replace(/ +/g, ' ')),
  };
}

beforeEach(() => {
  // The mock is shared by the tests, so calls from one would otherwise count in the next.
  openUrl.mockReset();
  // Only `Date` is faked. Timers keep running, so waiting with `whenStable` and `waitFor` can
  // still end. Months count from 0, so now is noon on 3 March 2026, local time.
  vi.useFakeTimers({ now: new Date(2026, 2, 3, 12), toFake: ['Date'] });
});
afterEach(() => vi.useRealTimers());

test('the news is grouped by day, even if a day continues on the next page', async () => {
  const gateway = setUp();
  const teaser = (newsId: string): NewsArticleTeaser => ({ newsId, headline: newsId, publishTime: Date.now() });
  const day = (date: number, ...ids: string[]) => ({ publishDate: date, articles: ids.map(teaser) });
  // Must be local midnight, because the pipe compares the date with today and yesterday by `===`.
  const midnight = (day: number) => new Date(2026, 2, day).getTime();
  gateway.answers[ARTICLES] = { articleGroups: [day(midnight(3), 'a'), day(midnight(2), 'b')], hasNextPage: true };
  const page = await open(NewsArticlesPageComponent);
  // The second page repeats article b and continues its day. 43,200,000 ms are 12 hours, so e is
  // dated noon on 28 February, which shows that a date other than midnight works too. A date of 0
  // gives an empty header.
  gateway.answers[ARTICLES] = {
    articleGroups: [day(midnight(2), 'b', 'c'), day(midnight(1), 'd'), day(midnight(1) - 43_200_000, 'e'), day(0, 'f')],
    hasNextPage: false,
  };
  const more = page.fixture.debugElement.query(By.directive(KitLoadMore)).componentInstance as KitLoadMore;
  more.loadOnDemand.emit({ complete: () => {} });
  await page.fixture.whenStable();
  expect(gateway.requests.map(({ query }) => query['page'])).toEqual(['0', '1']);
  expect(page.texts('cx3-investment-section-header')).toEqual(['Today', 'Yesterday', '01.03.2026', '28.02.2026', '']);
  // One b in the result proves that the repeated article is shown once, and the order shows that c
  // joined the section of b.
  expect(page.texts('cx3-news-articles-list h2').join('')).toBe('abcdef');
  expect(page.root.querySelector('kit-load-more')).toBeNull();
});

test('an article is shown without its scripts, and its links open in a browser', async () => {
  const gateway = setUp();
  const article: NewsArticle = {
    title: 'New orders',
    custom: { publishTime: at('2026-03-03T08:05:00+01:00'), author: 'Asger Lund' },
    text: '<p>Read <a href="https://example.com/report"><b>more</b></a> <a href="/tmq">here</a></p><script>x()</script>',
    securities: [{ id: 'nordvind', name: 'Nordvind' }],
  };
  gateway.answers[ARTICLE] = article;
  const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
  const page = await open(NewsArticlePageComponent);
  expect(page.texts('h1, kit-page-header p')).toEqual([
    'New orders',
    '03.03.2026\u00a0·\u00a008:05\u00a0·\u00a0Asger Lund',
  ]);
  expect(page.root.querySelector('article script')).toBeNull();
  // Returns whether the page stopped the browser from following the link itself.
  const follow = (selector: string) => {
    const click = new MouseEvent('click', { bubbles: true, cancelable: true });
    page.root.querySelector(selector)!.dispatchEvent(click);
    return click.defaultPrevented;
  };
  // The first click lands on the `b` inside the link, so the handler has to find the link around
  // it. The second link is relative: its click is stopped as well, but no address is opened.
  expect([follow('article b'), follow('article a:last-child')]).toEqual([true, true]);
  // Opening the browser is asynchronous, so the call may come after the click has returned.
  await vi.waitFor(() =>
    expect(openUrl.mock.calls.map(([url]) => url as string)).toEqual(['https://example.com/report']),
  );
  page.root.querySelector<HTMLElement>('cx3-security-list-item')!.click();
  expect(navigate).toHaveBeenCalledWith(['/securities/security', 'nordvind'], expect.anything());
});

test('an article can be loaded again after an error, and leaves out missing details', async () => {
  const gateway = setUp(1025);
  // No answer is set yet, so the first load fails and the retry button appears.
  const page = await open(NewsArticlePageComponent);
  gateway.answers[ARTICLE] = { title: 'Quiet day', text: 'Nothing', securities: [] };
  page.root.querySelector<HTMLElement>('kit-failed button')!.click();
  await page.fixture.whenStable();
  // Without `custom` the header holds the title alone, and without securities their section header
  // is missing.
  expect(page.texts('kit-page-header')).toEqual(['Quiet day']);
  expect(page.root.querySelector('cx3-investment-section-header')).toBeNull();
});
