/*
 * Navigates to the health declarations with the real routes and checks both the final address and
 * the number of requests for savings.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { Store } from '@ngrx/store';
import { expect, test, vi } from 'vitest';
import { PensionSavingsActions, type PensionSavingsState } from './data';
import { routes } from './routes';
import { kroner, providePensionSavingsTesting } from './testing';

/**
 * An empty list still counts as fetched, since the guard only asks whether there is an object.
 */
const fetched: Partial<PensionSavingsState> = {
  savings: { loading: false, error: false, pensionSavings: { savings: [], totalAmount: kroner(0) } },
};
const page = '/orvl-health-declarations';

// In the last case the savings are already there, so the guard requests nothing; the one request
// comes after the redirect to the overview.
test.each([
  ['fetched', 42, fetched, page, 0],
  ['missing after a reload', 42, {}, page, 1],
  ["another bank's", 1, fetched, '/', 1],
])('the page about health declarations, if they are %s', async (_, bankNumber, state, address, requests) => {
  TestBed.configureTestingModule({
    providers: [providePensionSavingsTesting({ bankNumber, state }), provideRouter(routes)],
  });
  // Has to be in place before the navigation, because the guards dispatch during it.
  const dispatched = vi.spyOn(TestBed.inject(Store), 'dispatch');
  await RouterTestingHarness.create(page);
  expect(TestBed.inject(Router).url).toBe(address);
  const { pensionSavingsRequest } = PensionSavingsActions;
  expect(
    dispatched.mock.calls.filter(([action]) => 'type' in action && action.type === pensionSavingsRequest.type),
  ).toHaveLength(requests);
});
