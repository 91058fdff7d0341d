import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { expect, test } from 'vitest';
import type { PensionSavingsState } from './data';
import { routes } from './routes';
import { kroner, providePensionSavingsTesting } from './testing';

const fetched: Partial<PensionSavingsState> = {
  savings: { loading: false, error: false, pensionSavings: { savings: [], totalAmount: kroner(0) } },
};
const page = '/orvl-health-declarations';

test.each([
  ['fetched', fetched, page],
  ['missing after a reload', {}, '/'],
])('the page about health declarations while these are %s', async (_, state, address) => {
  TestBed.configureTestingModule({ providers: [providePensionSavingsTesting({ state }), provideRouter(routes)] });
  await RouterTestingHarness.create(page);
  expect(TestBed.inject(Router).url).toBe(address);
});
