/*
 * Checks how the customer is identified and where he is sent first. The cases cover the reference
 * number in the page's address, the cached search for the customer at the partner, and the guard
 * that opens the first loan, each against a fake gateway with its own answers.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { expect, onTestFinished, test } from 'vitest';
import { setUpApplication } from '../testing';
import { DefaultLoanGuard } from './default-loan.guard';
import { MortgageCustomerService } from './mortgage-customer.service';

// A first segment of digits wins over the one after "staging", and that one counts only with a
// slash behind it. Zero is treated as no number.
test.each([
  ['/12345/overview', 12345],
  ['/007/overview', 7],
  ['/app/staging/678/x', 678],
  ['/123/staging/456/', 123],
  ['/app/staging/678', undefined],
  ['/0/x', undefined],
  ['/12a/x', undefined],
  ['/', undefined],
])('the address "%s" contains the customer\'s reference number %s', (path, expected) => {
  const { pathname } = location;
  // The tests share one address, so it is restored even if the expectation fails.
  onTestFinished(() => history.replaceState(null, '', pathname));
  history.replaceState(null, '', path);
  setUpApplication();
  expect(TestBed.inject(MortgageCustomerService).getCustomerRef()).toBe(expected);
});

test('loads the customer once for all pages, and again only after a failure', async () => {
  const gateway = setUpApplication();
  const service = TestBed.inject(MortgageCustomerService);
  const find = () => firstValueFrom(service.getCurrentCustomer$());
  // A 404 alone doesn't mean that the customer is unknown; with another errorSid it stays an
  // error.
  gateway.answers['GET bff/bq-customers'] = Response.json({ errorSid: 'other' }, { status: 404 });
  await expect(find()).rejects.toMatchObject({ status: 404 });

  gateway.answers['GET bff/bq-customers'] = { bqCustomerId: 'c1' };
  // Two simultaneous calls and a later one share one request. With the failed one before, that
  // makes two.
  const customers = [...(await Promise.all([find(), find()])), await find()];
  expect(customers.map((customer) => [customer.bqCustomerId, customer.isCustomerFound()])).toEqual(
    Array(3).fill(['c1', true]),
  );
  expect(gateway.requests).toHaveLength(2);
});

// The partner's own error code, a missing id and an id of null all lead to a customer that isn't
// found, not to an error.
test.each([[Response.json({ errorSid: 'customer-not-found' }, { status: 404 })], [{}], [{ bqCustomerId: null }]])(
  'the user may not be a customer of the partner',
  async (answer) => {
    const gateway = setUpApplication();
    gateway.answers['GET bff/bq-customers'] = answer;
    const customer = await firstValueFrom(TestBed.inject(MortgageCustomerService).getCurrentCustomer$());
    expect(customer.isCustomerFound()).toBe(false);
  },
);

test.each([
  [{ loans: [{ bqLoanId: 'a/1' }, { bqLoanId: 'b' }] }, '/loans/a%2F1'],
  [{ loans: [] }, false],
  [{}, false],
  [new Response(null, { status: 500 }), false],
])('opens the first loan of %j: %s', async (answer, expected) => {
  const gateway = setUpApplication();
  gateway.answers['GET bff/bq-customers/c1/bq-loans'] = answer;
  const guard = TestBed.inject(DefaultLoanGuard);
  // Subscribed before the guard runs, so the list starts with the initial false, followed by true
  // for the start and false for the end.
  const loading: boolean[] = [];
  guard.isLoading$.subscribe((isLoading) => loading.push(isLoading));
  const loan = await firstValueFrom(guard.canActivateDefaultLoan());
  expect(loan && TestBed.inject(Router).serializeUrl(loan)).toBe(expected);
  expect(loading).toEqual([false, true, false]);
});
