/*
 * Tests the rule of a category on three levels: `repeatAmount` as a plain function, the modal for
 * an amount on its own, and the whole page with a fake gateway. `editAmount` sets up the modal and
 * returns helpers that act like the customer. The page tests register answers in
 * `gateway.answers`, act, and then compare the requests that were sent with the expected ones.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { AmountInputComponent } from '@tx-q7700/kit';
import { FakeOverlays, kitHarness, provideModal } from '@tx-q7700/kit/testing';
import { By } from '@angular/platform-browser';
import { expect, it, vi } from 'vitest';
import { CalculationBasis } from '../contract';
import { budgetCategory, budgetOf, kroner, openBudgetPage, URL } from '../group/testing-budget';
import { provideBudgetTesting } from '../testing';
import { AmountSign, repeatAmount, RepeatFrequency } from './manual-amount';
import { ManuelAmountComponent } from './manuel-amount.component';

/** The amount of February is a refund. */
const months = [-1, 2, -3, -4, -5, -6, -7, -8, -9, -10, -11, -12];
/**
 * The entries count months from 1, while the expected results count them from 0.
 */
const entryData = months.map((amount, index) => ({ monthIndex: index + 1, amount: kroner(amount) }));

// Quarterly from index 3 changes 3, 6 and 9, as 12 is past the end. Annually has a step of 12 and
// changes only index 3. The entered 50 becomes -50, but the 2 of February stays positive, because
// months that are not edited keep their sign.
it.each([
  [RepeatFrequency.QUARTERLY, 3, [-1, 2, -3, -50, -5, -6, -50, -8, -9, -50, -11, -12]],
  [RepeatFrequency.ANNUALLY, 3, [-1, 2, -3, -50, -5, -6, -7, -8, -9, -10, -11, -12]],
  [RepeatFrequency.MONTHLY, 11, [-1, 2, -3, -4, -5, -6, -7, -8, -9, -10, -11, -50]],
])('repeats an amount %s, starting with its month', (frequency, index, expected) => {
  const result = repeatAmount(entryData, AmountSign.negative, { index, amount: 50, frequency });
  expect(result).toEqual(expected.map((amount, monthIndex) => ({ monthIndex, amount })));
});

async function editAmount(spend: number, sign = AmountSign.negative, currencyCode = 'DKK') {
  TestBed.configureTestingModule({ providers: [provideBudgetTesting(), provideModal()] });
  // The modal is registered before the component exists, so that closing it from the component
  // delivers the result to `opened.closed`.
  const opened = TestBed.inject(FakeOverlays).showModal<{ amount: number }[]>({ component: ManuelAmountComponent });
  const fixture = TestBed.createComponent(ManuelAmountComponent);
  // `month` only affects the title here. Repetitions start at `selectedIndex`, the third entry.
  const inputs = {
    categoryTypeSign: sign,
    selectedIndex: 2,
    budgetValue: { amount: -123.45, currencyCode },
    entryData,
    year: 2027,
    month: 7,
    spendValue: kroner(spend),
  };
  // Required inputs throw when they are read unset, so all of them are set before the first
  // rendering.
  Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  const field = fixture.debugElement.query(By.directive(AmountInputComponent))
    .componentInstance as AmountInputComponent;
  return {
    ...kitHarness(fixture),
    element,
    field,
    opened,
    async press(name: string) {
      // Searches the whole document, so buttons rendered outside the component's element are found
      // too.
      const buttons = [...element.ownerDocument.querySelectorAll('button')];
      buttons.find((each) => each.ariaLabel === name || each.textContent.trim() === name)!.click();
      await fixture.whenStable();
      return field.value();
    },
    async toggle(checked: boolean) {
      // Dispatches the event by hand, with the detail that the component's handler reads.
      element.querySelector('ion-toggle')!.dispatchEvent(new CustomEvent('ionChange', { detail: { checked } }));
      await fixture.whenStable();
    },
    async chooseFrequency(value: string) {
      element.querySelector('ion-radio-group')!.dispatchEvent(new CustomEvent('ionChange', { detail: { value } }));
      await fixture.whenStable();
    },
  };
}

it('changes the amount in steps of ten, and not below 0', async () => {
  const { press, field } = await editAmount(0);
  expect(field.value()).toBe(123.45);
  // A step goes to the next multiple of ten, so 123.45 becomes 130 and not 133.45.
  expect([await press('+10'), await press('+10'), await press('−10')]).toEqual([130, 140, 130]);
  // From 130, thirteen presses reach 0. The fourteenth shows that the amount stays there, and the
  // next '+10' gives 10.
  for (let presses = 0; presses < 14; presses++) await press('−10');
  expect(field.value()).toBe(0);
  expect(await press('+10')).toBe(10);
});

// A sign is shown only if the amount goes against the category: a refund for an expense gets a
// plus, and a negative amount in a positive category gets a minus.
it.each([
  [-1200, AmountSign.negative, '1.200,00'],
  [1200, AmountSign.negative, '+ 1.200,00'],
  [-1200, AmountSign.positive, '- 1.200,00'],
  [0, AmountSign.positive, '0,00'],
])("shows last year's amount %d if the category has the sign %d", async (spend, sign, expected) => {
  const { element } = await editAmount(spend, sign);
  // Cuts off the text key that follows the amount in the same paragraph.
  expect(element.querySelector('p')!.textContent.trim().split(' micro')[0]).toBe(expected);
});

it('repeats an amount monthly again after the repetition was switched off and on', async () => {
  const { toggle, chooseFrequency, press, opened } = await editAmount(0, AmountSign.negative, 'EUR');
  await toggle(true);
  await chooseFrequency(RepeatFrequency.BIMONTHLY);
  await toggle(false);
  await toggle(true);
  await press('OK');
  const result = await opened.closed;
  // The two months before the edited one keep their amounts and the other ten change. Had the
  // earlier choice of every second month survived, only indexes 2, 4, 6, 8 and 10 would have.
  expect(result!.map(({ amount }) => amount)).toEqual([-1, 2, ...Array<number>(10).fill(-123.45)]);
});

const path = '/413/categories/10/rule';
/**
 * Serves as the key of the prepared answer and as the name of the request in `sent`.
 */
const rules = `POST ${URL}/7/category/10/rules`;
const manualData = [
  { month: 1, year: 2027, budgetValue: kroner(-100) },
  { month: 2, year: 2027, budgetValue: kroner(-20) },
];

it('the customer can choose another period', async () => {
  const { press, overlays, sent, gateway, fixture } = await openBudgetPage(path, budgetOf(budgetCategory(10, [-100])));
  // The answer has another amount than the opened budget, so the header can only show −5,00 if the
  // page uses the answer.
  gateway.answers[rules] = budgetCategory(10, [-5], { calculationBasis: CalculationBasis.PREVIOUS_MONTH });
  await press('rule-details.period');
  const { calculationBasis } = overlays.modals[0].config.componentProps as {
    calculationBasis: { selected: boolean }[];
  };
  expect(calculationBasis.map(({ selected }) => selected)).toEqual([false, false, false, false, false, false, true]);
  // Closing without a change must send nothing. The single request expected below proves it.
  await overlays.closeTopmost({ calculationBasics: CalculationBasis.AVERAGE_YEAR, hasChanged: false });
  await press('rule-details.period');
  await overlays.closeTopmost({ calculationBasics: CalculationBasis.PREVIOUS_MONTH, hasChanged: true });
  await fixture.whenStable();
  expect(sent('POST')).toEqual([[rules, { calculationBasis: 'PREVIOUS_MONTH' }]]);
  expect((fixture.nativeElement as HTMLElement).querySelector('kit-page-header')!.textContent).toContain('−5,00');
});

it('starts the manual amounts with the automatic ones, and saves changes', async () => {
  const category = budgetCategory(10, [-100, -20]);
  const { element, overlays, sent, gateway, fixture } = await openBudgetPage(path, budgetOf(category));
  // This answer is used for each request of the test, so the category stays manual until the end.
  gateway.answers[rules] = { ...category, calculationBasis: CalculationBasis.MANUAL };
  const toggle = async (checked: boolean) => {
    element.querySelector('ion-toggle')!.dispatchEvent(new CustomEvent('ionChange', { detail: { checked } }));
    await fixture.whenStable();
  };
  const amounts = [...element.querySelectorAll('form .kit-amount')].map(({ textContent }) => textContent);
  expect(amounts).toEqual(['−100,00', '−20,00']);
  await toggle(false);
  expect(sent('POST')).toEqual([[rules, { calculationBasis: 'MANUAL', manualData }]]);

  element.querySelectorAll<HTMLElement>('input[type=button]')[1].click();
  expect(overlays.modals[0].config.componentProps).toMatchObject({ selectedIndex: 1, month: 2, categoryTypeSign: -1 });
  // The 0 checks that an entered zero is saved and not taken for a missing amount.
  await overlays.closeTopmost([
    { monthIndex: 0, amount: -100 },
    { monthIndex: 1, amount: 0 },
  ]);
  // The page awaits the modal before it saves, so the second request is sent a little later.
  await vi.waitFor(() => expect(sent('POST')).toHaveLength(2));
  const changed = [manualData[0], { ...manualData[1], budgetValue: kroner(0) }];
  expect(sent('POST')[1]).toEqual([rules, { calculationBasis: 'MANUAL', manualData: changed }]);
  await fixture.whenStable();

  await toggle(true);
  // Two manual changes came before, and the automatic period from the start is still remembered.
  // No `manualData` is sent with it.
  expect(sent('POST')[2]).toEqual([rules, { calculationBasis: 'AVERAGE_YEAR' }]);
});

// No answer is registered for the request here, which makes the change fail.
it('moves the switch back if the bank refuses the change', async () => {
  const { element, fixture, overlays } = await openBudgetPage(path, budgetOf(budgetCategory(10, [-100])));
  const toggle = element.querySelector<HTMLElement & { checked: boolean }>('ion-toggle')!;
  toggle.checked = false; // as if the customer had pressed it
  toggle.dispatchEvent(new CustomEvent('ionChange', { detail: { checked: false } }));
  await fixture.whenStable();
  expect(overlays.toasts).toHaveLength(1);
  expect(toggle.checked).toBe(true);
  expect(element.querySelector('kit-page-header')!.textContent).toContain('−100,00');
});

// Covers a category that the budget lacks and a budget that does not exist. Both lead to the same
// page.
it.each(['/413/categories/99/rule', '/99/categories'])(
  'opens the page of the budget if it does not have %s',
  async (path) => {
    await openBudgetPage(path, budgetOf(budgetCategory(10, [-100])));
    // The redirect happens asynchronously, so the address is polled.
    await expect.poll(() => TestBed.inject(Router).url).toBe('/categorygroups/7');
  },
);
