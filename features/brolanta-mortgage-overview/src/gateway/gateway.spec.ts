/*
 * Checks the API classes, the caching services and reloadInView together against a fake gateway.
 * The number of recorded requests shows whether an answer came from a cache. Creating a Page
 * stands for a visit, after which a cache may load again. The tests cover missing ids, callers
 * that leave early, a return to the browser tab, and the difference between caches that refresh
 * their answers and those that keep them.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, NEVER, toArray } from 'rxjs';
import { expect, test, vi } from 'vitest';
import { LoanSurveillanceCalculationsService } from '../surveillance/loan-surveillance-calculations.service';
import { setUpApplication } from '../testing';
import { FundingApi, RealPropertyApi } from './apis';
import { FundingService } from './funding.service';
import type { BqId } from './records';
import { RealPropertyService } from './real-property.service';
import { reloadInView } from './request-cache';

test('fails without a request if an id is missing', async () => {
  const { requests } = setUpApplication();
  await expect(firstValueFrom(TestBed.inject(FundingApi).getBqFundingById(undefined))).rejects.toThrow(
    'bqFundingId was null or undefined when calling getBqFundingById',
  );
  await expect(firstValueFrom(TestBed.inject(RealPropertyApi).getBqRealPropertyAddress(null))).rejects.toThrow(
    'bqRealPropertyId was null or undefined when calling getBqRealPropertyAddress',
  );
  // Both calls failed before anything was sent.
  expect(requests).toEqual([]);
});

test('keeps an answer if the caller has unsubscribed, separately for each home', async () => {
  const gateway = setUpApplication();
  const service = TestBed.inject(RealPropertyService);
  // Holds the answer back until the returned function is called, so the caller can unsubscribe
  // while the request is still running.
  const answer = gateway.hold('GET bff/bq-real-properties/a%2Fb/address');
  service.getAddressForRealPropertyId$('a/b').subscribe().unsubscribe();
  await answer({ streetName: 'Lindealle' });
  // Comes from the cache: the request outlived its only subscriber, and the count stays at one.
  expect(await firstValueFrom(service.getAddressForRealPropertyId$('a/b'))).toEqual({ streetName: 'Lindealle' });
  expect(gateway.requests).toHaveLength(1);
  gateway.answers['GET bff/bq-real-properties/2/address'] = {};
  expect(await firstValueFrom(service.getAddressForRealPropertyId$(2))).toEqual({});
});

/**
 * Creating this component marks a new visit for the caches, in place of real navigation.
 */
@Component({ template: '' })
class Page {
  constructor() {
    // Behaves like a resource that has no answer yet.
    reloadInView({ reload: () => false });
  }
}

test('repeats the request if the customer comes back before the first answer', async () => {
  const gateway = setUpApplication();
  gateway.hold('GET bff/bq-real-properties/1/address');
  const address = firstValueFrom(TestBed.inject(RealPropertyService).getAddressForRealPropertyId$(1));
  // Creates a page and a part of it.
  for (const page of [TestBed.createComponent(Page), TestBed.createComponent(Page)]) await page.whenStable();
  // The second component was created while the request was running and must not start another one.
  expect(gateway.requests).toHaveLength(1);
  // The first request stays unanswered, so the address can arrive only through a repeated one.
  gateway.answers['GET bff/bq-real-properties/1/address'] = { streetName: 'Lindealle' };
  // document.hidden is read-only, so its getter is mocked. The loop hides the page and shows it
  // again, with an event for each change.
  const isHidden = vi.spyOn(document, 'hidden', 'get');
  for (const hidden of [true, false]) {
    isHidden.mockReturnValue(hidden);
    document.dispatchEvent(new Event('visibilitychange'));
  }
  isHidden.mockRestore();
  expect(await address).toEqual({ streetName: 'Lindealle' });
  expect(gateway.requests).toHaveLength(2);
});

test('on a later visit returns the cached answer, and then the new one unless the request fails', async () => {
  const gateway = setUpApplication();
  const service = TestBed.inject(FundingService);
  const prices: (number | undefined)[][] = [];
  // The first visit has nothing cached and gives 98. The second gives the cached 98 and then 99.
  // On the third the request fails, so 99 remains and no error is emitted.
  for (const price of [98, 99, undefined]) {
    gateway.answers['GET bff/bq-fundings/1'] = price ? { price } : new Response(null, { status: 500 });
    TestBed.createComponent(Page);
    // toArray emits only on completion, so this also proves that the Observable ends after the new
    // answer.
    const answers = await firstValueFrom(service.getFundingById$(1).pipe(toArray()));
    prices.push(answers.map((funding) => funding.price));
  }
  expect(prices).toEqual([[98], [98, 99], [99]]);
});

test('loads an address again only until there is an answer', async () => {
  const gateway = setUpApplication();
  const service = TestBed.inject(RealPropertyService);
  const read = () => {
    TestBed.createComponent(Page);
    return firstValueFrom(service.getAddressForRealPropertyId$(1));
  };
  // No answer is set yet, so the first visit fails. The second sends the request again, and the
  // third uses the kept answer: two requests for three visits.
  await expect(read()).rejects.toThrow();
  gateway.answers['GET bff/bq-real-properties/1/address'] = { streetName: 'Lindealle' };
  for (let visit = 0; visit < 2; visit++) expect(await read()).toEqual({ streetName: 'Lindealle' });
  expect(gateway.requests).toHaveLength(2);
});

test('loads the surveillance results by customer and by loan', async () => {
  const gateway = setUpApplication();
  gateway.answers['GET bff/loan-surveillance-calculations'] = { calculationsByLoan: [] };
  const service = TestBed.inject(LoanSurveillanceCalculationsService);
  const read = (...ids: [BqId | undefined, BqId?]) => firstValueFrom(service.getLoansSurveillanceCalculations$(...ids));
  // Four reads lead to three requests, since the second read of 'c1' alone is cached. The customer
  // is part of the key but not of the query: 'l1' is requested once with 'c1' and once without a
  // customer.
  for (const ids of [['c1'], ['c1', 'l1'], ['c1'], [undefined, 'l1']] as const) await read(ids[0], ids[1]);
  expect(gateway.requests.map(({ query }) => query)).toEqual([{}, { bqLoanId: 'l1' }, { bqLoanId: 'l1' }]);
  // Without any id there is nothing to load, and NEVER neither emits nor completes. Waiting for a
  // first value here would not end.
  expect(service.getLoansSurveillanceCalculations$(undefined)).toBe(NEVER);
});
