/*
 * Tests the modal for loan options and its fields for proceeds and property value through the
 * rendered page. open() shows the whole modal with a fake gateway and returns helpers to move
 * sliders, type and read the state. select() does the same for the drawer with the property value,
 * and two tests create a single field to see what it emits. An update fails unless the test has
 * given the gateway an answer for it.
 */
import { TestBed } from '@angular/core/testing';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, FakeOverlays, kitHarness, provideModal } from '@tx-q7700/kit/testing';
import { beforeEach, expect, test, vi } from 'vitest';
import { setUpApplication } from '../testing';
import type { LoanOptions } from './loan-options';
import { LoanOptionsComponent } from './loan-options.component';
import { LoanProceedsComponent } from './loan-proceeds.component';
import type { RealPropertyValue } from './real-property-value';
import { RealPropertyValueComponent } from './real-property-value.component';
import { SelectRealPropertyValueComponent } from './select-real-property-value.component';

const UPDATE = 'PUT bff/v3/self-service-calculation-scenarios/scenario';
/**
 * The property value of 0 makes the modal fall back on the estimate of 1,000,000. Tests override
 * just the terms they are about.
 */
const options: LoanOptions = {
  calculationScenarioId: 'scenario',
  calculationId: 'calculation',
  allowedTenorPeriods: { minPeriod: 'P5Y', maxPeriod: 'P30Y' },
  allowedInterestOnlyPeriods: { minPeriod: 'P0Y', maxPeriod: 'P10Y' },
  selectedTenorPeriod: 'P30Y',
  selectedInterestOnlyPeriod: 'P0Y',
  bqRealPropertyValue: 1_000_000,
  realPropertyValue: 0,
  proceeds: 5000,
  minimumProceeds: 1000,
  isWithPrepayment: false,
};

// The modal scrolls to the message after a failed update. `void` matters: Vitest would take a
// returned function for a cleanup and call it after the test.
beforeEach(() => void (Element.prototype.scrollIntoView = vi.fn()));

/**
 * Waits until the page is stable, so the helpers can be used at once. `hasProceeds` is the feature
 * toggle that decides whether the proceeds field exists.
 */
async function open(changes: Partial<LoanOptions> = {}, hasProceeds = true) {
  const toggles = { 'rkp.proceeds-bq-mortgage-calculation-v2': hasProceeds };
  const gateway = setUpApplication([provideModal()], { toggles });
  const fixture = TestBed.createComponent(LoanOptionsComponent);
  fixture.componentRef.setInput('loanOptions', { ...options, ...changes });
  await fixture.whenStable();
  const page = kitHarness(fixture);
  const slider = (id: string) => page.get(id).querySelector('ion-range')!;
  return {
    ...page,
    gateway,
    modal: TestBed.inject(ModalRef) as FakeModalRef,
    element: fixture.nativeElement as HTMLElement,
    // Returns the limits, the value and then the labels of a slider, so that one comparison covers
    // them all.
    range: (id: string) => {
      const { min, max, value } = slider(id);
      return [min, max, value, ...[...page.get(id).querySelectorAll('span')].map(({ textContent }) => textContent)];
    },
    // Sends the event that Ionic's range emits, with the value in `detail`, in place of dragging
    // the knob.
    async slide(id: string, value: number) {
      slider(id).dispatchEvent(new CustomEvent('ionInput', { detail: { value } }));
      await fixture.whenStable();
    },
    // Empties the field first, so that nothing is left of the amount shown before.
    async type(amount: string) {
      (page.get('proceeds') as HTMLInputElement).value = '';
      await page.type('proceeds', amount);
    },
    canUpdate: () => !(page.get('update') as HTMLButtonElement).disabled,
  };
}

test('the interest-only period can not be longer than the loan', async () => {
  const page = await open({ selectedInterestOnlyPeriod: 'P25Y' });
  expect(page.range('tenor-slider')).toEqual([5, 30, 30, '5 years', '30 years']);
  // Nothing has changed yet, so there is nothing to update.
  expect(page.canUpdate()).toBe(false);
  await page.slide('tenor-slider', 20);
  // The limit and the value both follow the tenor: the chosen 25 years show as 20.
  expect(page.range('interest-only-slider')).toEqual([0, 20, 20, 'None', '20 years']);
  await page.slide('tenor-slider', 28);
  // The 25 years come back, because shortening the loan didn't overwrite the choice.
  expect(page.range('interest-only-slider')).toEqual([0, 28, 25, 'None', '28 years']);
  await page.slide('tenor-slider', 20);
  await page.slide('interest-only-slider', 0);
  expect([page.text('tenor'), page.text('interest-only')]).toEqual(['20 years', 'None']);
  expect(page.canUpdate()).toBe(true);
});

test('updates the calculation once, and closes', async () => {
  const page = await open({
    allowedAdjustableInterestRatePeriods: ['P3Y', 'P5Y'],
    selectedAdjustableInterestRatePeriod: 'P5Y',
  });
  // Without a change, the button would be disabled.
  await page.change('adjustable-choice', 'P3Y');
  // Leaves the request unanswered until release(), so that the test can act while the modal is
  // loading.
  const release = page.gateway.hold(UPDATE);
  page.get('update').click();
  // Without waiting in between, the second click comes before the button is rendered as disabled.
  // The check in update() has to stop it.
  page.get('update').click();
  await vi.waitFor(() => expect(page.gateway.requests).toHaveLength(1));
  // Refused while the request is under way, since its result isn't known yet.
  await page.modal.dismiss();
  expect(page.modal.isClosed).toBe(false);
  await release({});
  expect(page.modal.result).toBe(true);
  // One request with all terms, including the unchanged ones. The property value is the estimate,
  // not the 0 from the options.
  expect(page.gateway.requests.map(({ body }) => body)).toEqual([
    {
      selectedTenorPeriod: 'P30Y',
      selectedInterestOnlyPeriod: 'P0Y',
      selectedAdjustableInterestRatePeriod: 'P3Y',
      selectedProceeds: 5000,
      selectedRealPropertyValue: 1_000_000,
    },
  ]);
});

test('a failed update keeps the choices and can be tried again', async () => {
  const page = await open();
  await page.slide('tenor-slider', 20);
  // The gateway has no answer for the update yet, so it fails.
  await page.click('update');
  expect(page.element.querySelector('app-display-error-message')).not.toBeNull();
  expect(page.text('tenor')).toBe('20 years');
  // From here the update succeeds, and trying again needs no new input.
  page.gateway.answers = { [UPDATE]: {} };
  await page.click('retry');
  expect(page.modal.result).toBe(true);
});

test('closing after a failed update makes the page load again', async () => {
  const page = await open();
  await page.slide('tenor-slider', 20);
  await page.click('update');
  await page.modal.dismiss();
  // The result is `true` although no update succeeded, because the partner may have received the
  // terms.
  expect(page.modal.result).toBe(true);
});

// Amount, whether the loan replaces another one, and whether the amount is accepted. The minimum
// is 1000, so 500 and 1000 test both sides of it, and 0 depends on the prepayment.
test.each([
  ['500', false, false],
  ['1000', false, true],
  ['0', false, false],
  ['0', true, true],
  ['500', true, false],
])('proceeds of %s, on a loan with prepayment: %s, are accepted: %s', async (amount, isWithPrepayment, isEnough) => {
  const page = await open({ isWithPrepayment });
  // With an answer ready, only the validation can keep the modal open.
  page.gateway.answers = { [UPDATE]: {} };
  await page.type(amount);
  await page.click('update');
  expect(page.modal.isClosed).toBe(isEnough);
  if (isEnough) return;
  expect(page.get('proceeds').getAttribute('aria-invalid')).toBe('true');
  expect(page.canUpdate()).toBe(false);
  // A valid amount enables the button again without another attempt.
  await page.type('2000');
  expect(page.canUpdate()).toBe(true);
});

test('proceeds that the customer can not change are not validated', async () => {
  // Proceeds of 0 would be rejected here if the field were shown: the minimum is 1000 and there is
  // no prepayment.
  const page = await open({ proceeds: 0 }, false);
  expect(() => page.get('proceeds')).toThrow();
  page.gateway.answers = { [UPDATE]: {} };
  await page.slide('tenor-slider', 20);
  await page.click('update');
  expect(page.modal.result).toBe(true);
});

test('proceeds are emitted once for each amount', async () => {
  setUpApplication();
  const fixture = TestBed.createComponent(LoanProceedsComponent);
  const emitted = vi.fn();
  fixture.componentInstance.proceedsChange.subscribe(emitted);
  await fixture.whenStable();
  // Without an amount from outside, the field stays silent.
  expect(emitted).not.toHaveBeenCalled();
  // The first 0 is new and is emitted, the second isn't. The field shows 0 as empty.
  for (const proceeds of [0, 0, 1200]) {
    fixture.componentRef.setInput('proceeds', proceeds);
    await fixture.whenStable();
    expect((kitHarness(fixture).get('proceeds') as HTMLInputElement).value).toBe(proceeds ? '1,200' : '');
  }
  expect(emitted.mock.calls).toEqual([[0], [1200]]);
});

test('the value of the property is the partner’s estimate until the customer enters his own', async () => {
  setUpApplication();
  const fixture = TestBed.createComponent(RealPropertyValueComponent);
  const emitted = vi.fn();
  fixture.componentInstance.realPropertyValueChange.subscribe(emitted);
  // The selected value of 0 means no choice, so the estimate of 900 is emitted at the start.
  const value: RealPropertyValue = { bqRealPropertyValue: 900, selectedRealPropertyValue: 0 };
  fixture.componentRef.setInput('realPropertyValue', value);
  await fixture.whenStable();
  const { click, text, get } = kitHarness(fixture);
  expect(() => get('real-property-value')).toThrow();
  fixture.componentRef.setInput('hidden', false);
  await fixture.whenStable();
  expect(text('real-property-value')).toContain('Estimated by Brolanta');

  const { modals } = TestBed.inject(FakeOverlays);
  // Closing without a result must leave the value alone; 700 is the customer's own.
  for (const result of [undefined, 700]) {
    await click('real-property-value');
    await modals.at(-1)!.ref.close(result);
    await fixture.whenStable();
  }
  // The second modal still opens with 900, which shows that the first one changed nothing.
  expect(modals[1].config.componentProps).toEqual({ realPropertyValue: { ...value, selectedRealPropertyValue: 900 } });
  expect(emitted.mock.calls).toEqual([[900], [700]]);
  await fixture.whenStable();
  expect(text('real-property-value')).toMatch(/Your own estimate ?700$/);
});

/**
 * Opens the drawer with an estimate of 900. The same selected value stands for the partner's
 * choice, any other for the customer's own.
 */
async function select(selectedRealPropertyValue: number) {
  setUpApplication([provideModal()]);
  const fixture = TestBed.createComponent(SelectRealPropertyValueComponent);
  fixture.componentRef.setInput('realPropertyValue', { bqRealPropertyValue: 900, selectedRealPropertyValue });
  await fixture.whenStable();
  const drawer = kitHarness(fixture);
  const field = drawer.get('custom-value-field') as HTMLInputElement;
  return { ...drawer, field, modal: TestBed.inject(ModalRef) as FakeModalRef };
}

test('the customer’s own value must be above 0', async () => {
  const { click, type, field, modal } = await select(900);
  // The partner's value is selected, so the customer's field is empty and locked.
  expect([field.disabled, field.value]).toEqual([true, '']);
  await click('custom-value');
  expect(field.disabled).toBe(false);
  // Confirming an empty field marks it as invalid and keeps the drawer open.
  await click('confirm');
  expect([modal.isClosed, field.getAttribute('aria-invalid')]).toEqual([false, 'true']);
  await type('custom-value-field', '7');
  expect(field.getAttribute('aria-invalid')).toBe('false');
  await click('confirm');
  expect(modal.result).toBe(7);
});

test('the customer can go back to the partner’s value', async () => {
  const { click, field, modal } = await select(700);
  // 700 differs from the estimate, so it appears as the customer's own value.
  expect(field.value).toBe('700');
  await click('partner-value');
  await click('confirm');
  expect(modal.result).toBe(900);
});
