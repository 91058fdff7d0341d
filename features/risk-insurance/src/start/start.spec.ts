/*
 * Checks how opening the analysis, the ops toggle and the target of the back button work together.
 * The test module is reset for each opening, yet the target survives, because it is kept in a
 * static field. Each step therefore builds on the one before, and their order matters.
 */
import { TestBed } from '@angular/core/testing';
import { NAVIGATE_API, type OpsToggleStatus } from '@tx-q7700/corvelle-sdk';
import { provideApi } from '@tx-q7700/corvelle-sdk/testing';
import { Overlays } from '@tx-q7700/kit';
import type { FakeOverlays } from '@tx-q7700/kit/testing';
import { expect, test, vi } from 'vitest';
import { provideRiskInsuranceTesting } from '../testing';
import { RiskInsuranceApiService } from './risk-insurance-api.service';
import { RiskInsuranceNavigationService } from './risk-insurance-navigation.service';

test('the back button leads to the page that last opened the analysis, and a blocking notice prevents opening it', async () => {
  const navigateToId = vi.fn();
  const open = (blocking?: boolean) => {
    const notice = { title: 'Notice', message: 'Try later', blocking: !!blocking };
    // Undefined means that there is no toggle, false gives a notice that lets the customer go on,
    // and true gives one that blocks.
    const opsToggles: Record<string, OpsToggleStatus> = blocking === undefined ? {} : { 'tmq.risk-insurance': notice };
    TestBed.resetTestingModule().configureTestingModule({
      providers: [provideRiskInsuranceTesting({ opsToggles }), provideApi(NAVIGATE_API, { navigateToId })],
    });
    return TestBed.inject(RiskInsuranceApiService);
  };
  const target = () => TestBed.inject(RiskInsuranceNavigationService).backButtonTarget;

  open().openRiskInsurance('PENSION');
  expect(target()).toBe('prg-mf/wealth/pensions');
  open(false).openRiskInsurance('TOTAL_VALUES');
  await (TestBed.inject(Overlays) as FakeOverlays).closeTopmost();
  await vi.waitFor(() => expect(target()).toBe('total-values'));

  open(true).openRiskInsurance('PENSION_SAVINGS');
  await (TestBed.inject(Overlays) as FakeOverlays).closeTopmost();
  // Nothing should happen after a blocking notice, so there is no result to wait for. The timer
  // gives a late navigation the time to show up.
  await new Promise((resolve) => setTimeout(resolve));
  expect(target()).toBe('total-values');
  // Only the first two openings have navigated; the blocked one has added no call.
  expect(navigateToId.mock.calls).toEqual([['risk-insurance'], ['risk-insurance']]);

  open().openRiskInsurance();
  expect(target()).toBeUndefined();
});
