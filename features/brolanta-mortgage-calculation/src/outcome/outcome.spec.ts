/*
 * Renders the components with fixed inputs and checks the text that ends up on the page. show sets
 * up the application, creates a component and returns a helper that reads texts by selector;
 * rowsOf then pairs the cells of a comparison. The expected texts include translated headings, so
 * they change with the translations.
 */
import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { expect, test } from 'vitest';
import { setUpApplication } from '../testing';
import { type CalculationCosts, InterestRateVariabilityType, type KeyFigures } from './calculation-outcome';
import { CompareCalculationKeyFiguresComponent } from './compare-calculation-key-figures.component';
import { CompareCalculationLoanDetailsComponent } from './compare-calculation-loan-details.component';
import { CostsComponent } from './costs.component';

async function show(component: Type<unknown>, inputs: Record<string, unknown>) {
  setUpApplication();
  const fixture = TestBed.createComponent(component);
  // Signal inputs can't be assigned from outside. setInput also marks the component for a check,
  // which OnPush needs.
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  // Each run of tags and white space becomes one space, so a heading Fee followed by a span with
  // 1,500 reads as 'Fee 1,500', however the markup is nested.
  const textsOf = (selector: string) =>
    [...element.querySelectorAll(selector)].map(({ innerHTML }) => innerHTML.replace(/(<[^>]*>|\s)+/g, ' ').trim());
  return { element, textsOf };
}

/** Groups the cells into rows: the present loans, then the new one. */
function rowsOf(cells: readonly string[]): string[][] {
  // An even index starts a row and an odd one adds nothing, so [a, b, c, d] gives [[a, b], [c,
  // d]].
  return cells.flatMap((cell, index) => (index % 2 ? [] : [[cell, cells[index + 1]]]));
}

test('lists the costs of the loans', async () => {
  // The fee with 0 basis points has to come out without a rate, and the total of 1520.4 without
  // decimals.
  const newLoan = {
    fees: [
      { displayName: 'Fee', amount: kroner(1500.4) },
      { displayName: 'Spread', amount: kroner(20), basisPoint: 12.5 },
      { displayName: 'None', amount: kroner(0), basisPoint: 0 },
    ],
    total: kroner(1520.4),
  };
  const costs: CalculationCosts = { newLoan, effectiveLoan: [] };
  const page = await show(CostsComponent, { costs });
  expect(page.textsOf('kit-item')).toEqual(['Fee 1,500', 'Spread 20 12.50 basis points', 'None 0', 'Total 1,520']);
  // The empty effectiveLoan leaves one list, that of the new loan.
  expect(page.textsOf('app-fees')).toHaveLength(1);
});

test('compares the key figures of the new loan and the present ones', async () => {
  // Without proceeds, undefined is spread, which adds no property.
  const figures = (debt: number, proceeds?: number): KeyFigures => ({
    paymentAfterTax: { amount: kroner(5000) },
    repayment: { amount: kroner(2000) },
    outstandingDebt: { amount: kroner(debt) },
    ...(proceeds && { proceeds: { amount: kroner(proceeds) } }),
  });
  const inputs = {
    compareCalculationKeyFigures: { effectiveLoanKeyFigures: figures(100), newLoanKeyFigures: figures(300, 200) },
    newLoanProductDisplayName: 'Fixed 4%',
  };
  const page = await show(CompareCalculationKeyFiguresComponent, inputs);
  expect(page.textsOf('app-comparison h3')).toEqual(['Your loans today', 'Fixed 4%']);
  // The first two rows, payment and repayment, are skipped. The present loans have no proceeds, so
  // their cell shows the dash.
  expect(rowsOf(page.textsOf('app-comparison-cell')).slice(2)).toEqual([
    ['Outstanding debt 100', 'Outstanding debt 300'],
    ['Payout –', 'Payout 200'],
  ]);
});

test('compares the terms of the new loan and the present ones', async () => {
  // 'OTHER' is an unknown type and gives an empty text rather than the dash, while a rate of 0
  // counts as a value.
  const calculationResultLoanDetails = {
    effectiveLoanDetails: {
      interestRateVariability: InterestRateVariabilityType.ADJUSTABLE,
      effectiveInterestRate: 4.12345,
      nextInterestRateResetDate: '2031-01-01',
      interestOnly: { period: 'P10Y' },
    },
    newLoanDetails: { interestRateVariability: 'OTHER', effectiveInterestRate: 0, interestOnly: { period: 'P0Y' } },
  };
  const page = await show(CompareCalculationLoanDetailsComponent, { calculationResultLoanDetails });
  expect(rowsOf(page.textsOf('app-comparison-cell p'))).toEqual([
    ['Adjustable rate', ''],
    ['4.1235%', '0%'],
    ['–', '–'],
    ['1. January 2031', '–'],
    ['–', '–'],
    ['10 years', 'None'],
  ]);
});

test('shows no comparison if there are no present loans', async () => {
  const details = { calculationResultLoanDetails: { newLoanDetails: {} } };
  const page = await show(CompareCalculationLoanDetailsComponent, details);
  expect(page.element.querySelector('app-comparison')).toBeNull();
  expect(page.textsOf('p')).toHaveLength(1);
});
