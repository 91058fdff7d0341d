/*
 * Exercises the start page of the calculation as a modal, with a fake gateway for the settings and
 * a mock for the customer's consent. open() registers the fakes, sets the gateway's answers,
 * creates the component and waits until it is stable. It returns the page harness together with
 * the gateway, the mock and the modal, so a test can change answers or consent afterwards and then
 * check what the modal closes with.
 */
import { TestBed } from '@angular/core/testing';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, kitHarness, provideModal } from '@tx-q7700/kit/testing';
import { of } from 'rxjs';
import { expect, test, vi } from 'vitest';
import { MortgageCalculationPermissionService } from '../entry/mortgage-calculation-permission.service';
import { mockSettings } from '../mock/information';
import { setUpApplication } from '../testing';
import { StartMortgageCalculationComponent } from './start-mortgage-calculation.component';

const SETTINGS = 'GET bff/calculation-settings';

async function open(answers: Record<string, unknown> = { [SETTINGS]: mockSettings() }) {
  const permission = { ensureMortgageCalculationPermission: vi.fn(() => of(true)) };
  const gateway = setUpApplication([
    provideModal(),
    { provide: MortgageCalculationPermissionService, useValue: permission },
  ]);
  // Set before the component is created, so that the first request for the settings finds its
  // answer.
  gateway.answers = answers;
  const fixture = TestBed.createComponent(StartMortgageCalculationComponent);
  fixture.componentRef.setInput('startMortgageCalculationInput', { bqRealPropertyId: 'home', refNumber: '7' });
  await fixture.whenStable();
  const page = kitHarness(fixture);
  return {
    ...page,
    gateway,
    permission,
    modal: TestBed.inject(ModalRef) as FakeModalRef,
    isDisabled: () => (page.get('calculate') as HTMLButtonElement).disabled,
  };
}

test('closes with the loans in the order of the list', async () => {
  const page = await open();
  expect(page.isDisabled()).toBe(true);
  // Selected in reverse, loan-1 before loan-0, while the result has '101' before '102': the list
  // decides the order, not the clicks.
  await page.change('loan-1', true);
  await page.change('loan-0', true);
  await page.click('calculate');
  expect(page.modal.result).toEqual({
    bqRealPropertyId: 'home',
    refNumber: '7',
    calculationScenarioType: 'PRODUCT_LINES',
    bqLoanIds: ['101', '102'],
    proceeds: 0,
    realPropertyValue: 4_795_000,
  });
});

test('returns the ids unchanged, and no value of the home if it is unknown', async () => {
  const effectiveLoans = [
    { id: 101, principalAmountOutstanding: 900_000 },
    { id: 102, principalAmountOutstanding: 650_000 },
  ];
  // The ids are numbers here, so the result must contain 102 and not '102'.
  const page = await open({ [SETTINGS]: { realPropertyInformation: { effectiveLoans }, proceedsConstraint: null } });
  expect(page.get('loan-1').closest('kit-item')!.textContent).toContain('650,000');
  await page.change('loan-1', true);
  await page.click('calculate');
  expect(page.modal.result).toMatchObject({ bqLoanIds: [102], realPropertyValue: undefined });
});

test('proceeds below the minimum are refused until the customer changes them', async () => {
  const page = await open();
  await page.type('proceeds', '500');
  await page.click('calculate');
  // The click with 500 leaves the modal open and disables the button. Only the next change of the
  // field enables it again.
  expect([page.modal.isClosed, page.isDisabled()]).toEqual([false, true]);
  await page.type('proceeds', '0');
  await page.click('calculate');
  expect(page.modal.result).toMatchObject({ bqLoanIds: [], proceeds: 5000 });
});

test('keeps the input if the customer does not consent', async () => {
  const page = await open();
  // Refuses only the next request for consent; later ones get true again.
  page.permission.ensureMortgageCalculationPermission.mockReturnValueOnce(of(false));
  await page.change('loan-0', true);
  await page.click('calculate');
  expect([page.modal.isClosed, page.isDisabled()]).toEqual([false, false]);
});

test('loads the loans again after a failure', async () => {
  // Without an answer for the settings the first load fails. The answer is added before the click
  // on retry, which sends the request again.
  const page = await open({});
  expect(page.isDisabled()).toBe(true);
  page.gateway.answers = { [SETTINGS]: mockSettings() };
  await page.click('retry');
  expect(page.get('loan-0')).toBeDefined();
});
