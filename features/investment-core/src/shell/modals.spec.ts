/*
 * Exercises the investment modals against a fake of the kit's overlays, so no real dialog is
 * drawn. The first group opens modals by key through the service and reads the recorded
 * configuration, result and toasts from the fake. The two date pickers are instead created
 * directly, fed with inputs and clicked, and their result is read from the fake modal reference.
 * Both pickers and the last test revolve around one question: which calendar day an instant means
 * in Copenhagen, and which instant stands for that day.
 */
import { TestBed } from '@angular/core/testing';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, FakeOverlays, provideModal } from '@tx-q7700/kit/testing';
import { firstValueFrom } from 'rxjs';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { investmentModals } from '../modals';
import { provideInvestmentTesting } from '../testing';
import { InvestmentModalsService, todayAtMidnightUtc } from './index';
import { DatePickerComponent } from './modals/date-picker.component';
import { TradingLimitDatePickerComponent } from './modals/trading-limit-date-picker.component';

const overlays = () => TestBed.inject(FakeOverlays);

describe('modals', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: [provideInvestmentTesting(), provideModal()] }));

  test("open by key with the caller's options, and report their result", async () => {
    const closed = vi.fn();
    const componentProps = { agreementType: 'TRADING', settingsMode: true };
    const modals = TestBed.inject(InvestmentModalsService);
    modals.showModal('AGREEMENT', { modalConfig: { size: 'small', componentProps }, onCloseCallback: closed });
    // Opening is asynchronous, so the fake records the modal only some time after `showModal` has
    // returned.
    await vi.waitFor(() => expect(overlays().modals).toHaveLength(1));
    const [{ config, ref }] = overlays().modals;
    expect(config).toMatchObject({ flavor: 'modal', size: 'small', collapseTitle: true, componentProps });
    await ref.close({ agreementAccepted: true });
    expect(closed).toHaveBeenCalledWith({ agreementAccepted: true });
  });

  test("show one error if they can't be opened, or leave it to the caller", async () => {
    const fails = vi.spyOn(overlays(), 'showModal').mockImplementation(() => {
      throw new Error('no room');
    });
    const modals = TestBed.inject(InvestmentModalsService);
    // `showModal$` hands the error to its subscriber and shows no toast, whereas `showModal` has
    // no subscriber to tell and shows the default warning itself.
    await expect(firstValueFrom(modals.showModal$('INFO_TEXT'))).rejects.toThrow('no room');
    expect(overlays().toasts).toEqual([]);
    modals.showModal('INFO_TEXT');
    await vi.waitFor(() =>
      expect(overlays().toasts).toEqual([{ message: 'investment.default-error-message', messageType: 'warning' }]),
    );
    fails.mockRestore();
  });

  // Calls each registered loader, so a key whose import fails or whose export is missing breaks
  // here rather than when a customer opens the modal.
  test.each(Object.entries(investmentModals))('%s has a component', async (_, { component }) => {
    expect(await component()).toBeTypeOf('function');
  });

  test('for a date return the chosen day, and disable the days that are not allowed', async () => {
    const fixture = TestBed.createComponent(DatePickerComponent);
    const dayOf = (day: number) => new Date(Date.UTC(2026, 5, day, -2)); // midnight in Copenhagen
    for (const [name, value] of Object.entries({
      titleKey: 'x',
      minDate: dayOf(3),
      maxDate: dayOf(20),
      disableWeekends: true,
      selectedDate: dayOf(4),
    }))
      fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    const button = (day: string) =>
      (fixture.nativeElement as HTMLElement).querySelector<HTMLButtonElement>(`[data-day="2026-06-${day}"]`)!;
    // The 2nd lies before the minimum and the 22nd after the maximum of the 20th. The 3rd is the
    // minimum itself and stays allowed. The 6th is a Saturday, the 19th a Friday.
    expect(['02', '03', '06', '19', '22'].map((day) => button(day).disabled)).toEqual([true, false, true, false, true]);
    button('19').click();
    expect((TestBed.inject(ModalRef) as FakeModalRef).result).toEqual(dayOf(19));
  });

  test('for the last day of an order use midnight in UTC', async () => {
    const fixture = TestBed.createComponent(TradingLimitDatePickerComponent);
    // The inputs deliberately mix both formats. For 5 June, `copenhagen` gives 22:00 UTC on the
    // 4th, and `utc` gives 00:00 UTC on the 5th.
    const utc = (day: number) => new Date(Date.UTC(2026, 5, day));
    const copenhagen = (day: number) => new Date(Date.UTC(2026, 5, day, -2));
    for (const [name, value] of Object.entries({
      todayAtMidnightUtc: utc(3),
      lastValidDate: copenhagen(20),
      disabledDates: [copenhagen(5), utc(8)],
    }))
      fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    const button = (day: string) =>
      (fixture.nativeElement as HTMLElement).querySelector<HTMLButtonElement>(`[data-day="2026-06-${day}"]`)!;
    const days = ['02', '03', '05', '07', '08', '20', '21'];
    // The 5th and the 8th are both blocked although their dates came in different formats. The
    // 7th, a Sunday, stays enabled because this picker has no weekend rule, and the last valid
    // day, the 20th, can still be chosen.
    expect(days.filter((day) => button(day).disabled)).toEqual(['02', '05', '08', '21']);
    button('04').click();
    expect((TestBed.inject(ModalRef) as FakeModalRef).result).toEqual(utc(4));
  });
});

test('the first day of an order is today in Copenhagen, even just after midnight there', () => {
  // In June Copenhagen is two hours ahead of UTC, so this is 00:30 on 3 June there while UTC still
  // has 2 June.
  vi.useFakeTimers({ now: new Date('2026-06-02T22:30:00Z') });
  expect(todayAtMidnightUtc()).toEqual(new Date('2026-06-03T00:00:00Z'));
});
