/*
 * Tests the rows and the list of debts by what they render. A table checks which of a row's three
 * amounts appear and in which order. The other tests click on the header and the button of the
 * list, and then look at its open state, the telemetry and the navigation. `navigateToId` is one
 * mock for all tests, so its calls are cleared before each of them.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { NAVIGATE_API, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { provideApi } from '@tx-q7700/corvelle-sdk/testing';
import { Overlays } from '@tx-q7700/kit';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { DebtCategory, type DebtItem, RiskInsuranceActions, type RiskInsuranceCustomer } from '../contract';
import { provideRiskInsuranceTesting } from '../testing';
import { AccordionListItemComponent } from './accordion-list-item.component';
import { DebtAccordionListComponent } from './debt-accordion-list.component';

const dkk = (amount: number) => ({ amount, currencyCode: 'DKK' });
const navigateToId = vi.fn();

beforeEach(() => {
  navigateToId.mockClear();
  TestBed.configureTestingModule({
    providers: [provideRiskInsuranceTesting(), provideApi(NAVIGATE_API, { navigateToId })],
  });
});

describe('a row of amounts', () => {
  // Each entry has a name, the inputs and the expected texts in document order. With 12.000 as
  // `amount` and 1.000 as `monthlyAmount`, `twoAmounts` makes the month primary and the year
  // secondary, so 1.000 comes first. A `lumpAmount` without an `amount` makes no pair, so nothing
  // is shown.
  test.each([
    ['no amount', {}, []],
    ['nothing', { amount: dkk(0) }, ['-']],
    ['one amount', { amount: dkk(12_000.4) }, ['12.000']],
    ['a month above its year', { amount: dkk(12_000), monthlyAmount: dkk(1_000) }, ['1.000', '12.000']],
    ['a year above all years', { amount: dkk(12_000), lumpAmount: dkk(120_000) }, ['12.000', '120.000']],
    ['a month without its year', { monthlyAmount: dkk(1_000) }, ['1.000', '–']],
    ['all years alone', { lumpAmount: dkk(120_000) }, []],
  ])('shows %s', async (_, inputs, amounts) => {
    const fixture = TestBed.createComponent(AccordionListItemComponent);
    // Input signals are read-only, so they are set through `componentRef`. Inputs that an entry
    // leaves out stay undefined.
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    await fixture.whenStable();
    const shown = [...(fixture.nativeElement as HTMLElement).querySelectorAll('.kit-amount')];
    expect(shown.map(({ textContent }) => textContent.trim())).toEqual(amounts);
  });
});

describe('the list of debts', () => {
  const debts: DebtItem[] = [
    { category: DebtCategory.MORTGAGE, title: 'Realkredit', amount: dkk(-900_000) },
    { category: DebtCategory.CREDIT_LOAN, title: 'LN 4711', amount: dkk(-50_000) },
  ];

  async function show(inputs: Record<string, unknown>) {
    // Spies on the SDK's service and not on the feature's own, so the test sees the action as it
    // is finally sent, with the customer's age added.
    const report = vi.spyOn(TestBed.inject(TelemetryService), 'trackUserAction');
    const primaryCustomer = { age: 40 } as RiskInsuranceCustomer;
    // The age has to be in the store before the clicks, as the expected reports contain
    // `customerAge: 40`.
    TestBed.inject(Store).dispatch(RiskInsuranceActions.riskInsuranceResponse({ riskInsurances: { primaryCustomer } }));
    const fixture = TestBed.createComponent(DebtAccordionListComponent);
    const set = async (changed: Record<string, unknown>) => {
      Object.entries(changed).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
      await fixture.whenStable();
    };
    await set(inputs);
    const element = fixture.nativeElement as HTMLElement;
    const header = element.querySelector<HTMLElement>('kit-item')!;
    const press = async (button: HTMLElement) => {
      button.click();
      await fixture.whenStable();
    };
    return { element, header, press, set, report, isOpen: () => header.ariaExpanded === 'true' };
  }

  test('opens and closes by click, and stays open when the debts are loaded again', async () => {
    const { element, header, press, set, report, isOpen } = await show({
      debts,
      sum: dkk(-950_000),
      telemetryId: 'debt-settings',
    });
    // There are two debts and no choice yet, so the list starts closed. The badge with the number
    // of debts is shown only in this state.
    expect(isOpen()).toBe(false);
    expect(header.querySelector('.kit-amount')!.textContent).toContain('950.000');
    expect(header.querySelector('kit-badge')!.textContent).toBe('2');

    await press(header);
    expect(isOpen()).toBe(true);
    expect(header.querySelector('kit-badge')).toBeNull();
    const titles = [...element.querySelectorAll('debt-accordion-list-item .title')];
    // The bank loan appears under its translation key and not as 'LN 4711', because
    // `DebtTitlePipe` ignores the title of such loans.
    expect(titles.map(({ textContent }) => textContent)).toEqual(['Realkredit', 'debt-accordion-list.credit-loan']);

    // A new array with the same debts imitates loading them again. The stored choice comes first
    // in `isExpanded`, so the list stays open.
    await set({ debts: [...debts] });
    expect(isOpen()).toBe(true);
    // These clicks close the list and open it again. With the first one, that makes three clicks
    // but only two reports.
    await press(header);
    await press(header);
    expect(report.mock.calls).toEqual(
      Array(2).fill([{ type: 'prg_risk_insurance_user_expanded_list', listId: 'debt-settings', customerAge: 40 }]),
    );
  });

  test('shows how to add a debt if there is none; the button closes all overlays first', async () => {
    const { element, press, isOpen } = await show({ debts: [], mortgagesUnavailable: true });
    expect(isOpen()).toBe(true);
    expect(element.querySelectorAll('debt-unavailable-badge')).toHaveLength(1);

    let closed!: () => void;
    // The promise stays pending until `closed()` is called. This proves the order: no navigation
    // before the overlays are closed, and exactly one afterwards.
    vi.spyOn(TestBed.inject(Overlays), 'closeAll').mockReturnValue(new Promise((resolve) => (closed = resolve)));
    await press(element.querySelector('button[kitButton]')!);
    expect(navigateToId).not.toHaveBeenCalled();
    closed();
    await vi.waitFor(() => expect(navigateToId).toHaveBeenCalledExactlyOnceWith('total-values'));
  });
});
