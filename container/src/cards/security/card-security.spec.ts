/*
 * Tests the security section with its rows, and the status flag, using the English texts and fake
 * overlays. show() configures the test bed, renders one card and returns the rows with their
 * texts; tests then click a row and check the last action, the dialog or the call. A test that
 * calls show() repeatedly must reset the test bed in between. `sent` starts anew with each show(),
 * while `call` is shared and has to be cleared.
 */
import { TestBed } from '@angular/core/testing';
import { type Action, provideStore } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { Actions } from '@ngrx/effects';
import { FeatureTogglingService, I18N_CONFIGURATION_TOKEN } from '@tx-q7700/corvelle-sdk';
import { FakeOverlays, provideKitTesting } from '@tx-q7700/kit/testing';
import { NEVER, of } from 'rxjs';
import { expect, it, vi } from 'vitest';
import { ContactService } from '../../core';
import { ENVIRONMENT } from '../../core/contract';
import type { PaymentCard } from '../data/contract';
import { CardSecuritySectionComponent } from './card-security-section.component';
import { CardStatusComponent } from './card-status.component';
import texts from './texts/en.json';

const call = vi.fn();
let sent: Action[];

/**
 * The card has its details unless `own` says otherwise, because a blocked card gets its unblock
 * row only with them.
 */
async function show(own: Partial<PaymentCard>, { isUnblockOn = true, bankNumber = 1 } = {}) {
  sent = [];
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting(),
      provideTranslateService(),
      provideStore({
        record: (state = null, action: Action) => {
          sent.push(action);
          return state;
        },
      }),
      { provide: Actions, useValue: NEVER },
      { provide: ContactService, useValue: { blockUnblockPhoneNumber: '70101010', openPhoneCardBlockUnblock: call } },
      { provide: ENVIRONMENT, useValue: { bank: { bankNumber } } },
      { provide: I18N_CONFIGURATION_TOKEN, useValue: of({ locale: 'da' }) },
      { provide: FeatureTogglingService, useValue: { isFeatureEnabled: () => of(isUnblockOn) } },
    ],
  });
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation('en', texts);
  translate.use('en');
  const fixture = TestBed.createComponent(CardSecuritySectionComponent);
  fixture.componentRef.setInput('paymentCard', { id: '1', maskedPanNumber: '', hasDetails: true, ...own });
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const rows = [...page.querySelectorAll<HTMLElement>('kit-item')];
  // Gives one list per row, the title first and then the detail, so a row without a detail is a
  // list of one text.
  return { page, rows, texts: rows.map((row) => [...row.querySelectorAll('h3, p')].map((text) => text.textContent)) };
}

it('offers the actions that the state of a card allows', async () => {
  // Month 0 is January. Noon in UTC falls on the same day in Copenhagen, so the expected date is
  // 06.01.2027.
  const hardBlockDate = { epochMilli: Date.UTC(2027, 0, 6, 12) };
  const cases: [Partial<PaymentCard>, unknown][] = [
    [
      { cardStatus: 'ACTIVE', canBlockCard: true, isShowPinAllowed: true },
      [
        ['Show PIN', 'See your PIN here'],
        ['Block card', 'You can unblock the card again'],
      ],
    ],
    [{ cardStatus: 'BLOCKED', hardBlockDate }, [['Unblock', 'Will be closed permanently after 06.01.2027']]],
    [{ cardStatus: 'BLOCKED' }, [['Unblock']]],
    [{ cardStatus: 'PINBLOCKED' }, [['Unblock', 'PIN blocked. 3 failed attempts.']]],
    [{ cardStatus: 'ORDERED' }, []],
  ];
  for (const [card, expected] of cases) {
    expect((await show(card)).texts).toEqual(expected);
    // The test bed cannot be configured again once it has created a component, so each round,
    // including the last, ends with a reset.
    TestBed.resetTestingModule();
  }
  const { page, rows } = await show({ cardStatus: 'BLOCKED' }, { isUnblockOn: false, bankNumber: 51 });
  // With the toggle off the unblock row is gone, but the heading stays, because the section is
  // shown according to the card and not the toggle.
  expect([page.querySelector('h2')?.textContent?.trim(), rows]).toEqual(['Security', []]);
  expect(page.querySelector('wqz-mf-qzpp-payment-cards-card-security')).not.toBeNull();
});

// The third case leaves canUnblockCard out: unknown is not the same as forbidden, so the request
// is still sent.
it.each([
  ['block', { cardStatus: 'ACTIVE', canBlockCard: true }],
  ['unblock', { cardStatus: 'BLOCKED', canUnblockCard: true }],
  ['unblock', { cardStatus: 'BLOCKED' }],
] as const)('asks the bank before it can %s a card', async (operation, card) => {
  const { rows } = await show(card);
  rows[0].click();
  // The store's own actions are recorded before it, so only the last one is compared.
  expect(sent.at(-1)).toMatchObject({ cardId: '1', operation });
});

// The titles are those of the dialogs, not of the rows. The first case depends on canUnblockCard
// being false, the second on the status alone.
it.each([
  ['Blocked by the bank', { cardStatus: 'BLOCKED', canUnblockCard: false }],
  ['Unblock', { cardStatus: 'PINBLOCKED' }],
] as const)('offers to call where only the bank can help: %s', async (title, card) => {
  const { rows } = await show(card);
  rows[0].click();
  const [alert] = TestBed.inject(FakeOverlays).alerts;
  expect(alert.config).toMatchObject({ title, message: 'Call the bank at 70 10 10 10 to unblock the card' });
  expect(call).not.toHaveBeenCalled();
  alert.answer(true);
  // offerCall() goes on only after the promise of the dialog has resolved, so the call comes a
  // little later than the answer.
  await vi.waitFor(() => expect(call).toHaveBeenCalledOnce());
  // Without this the second case would count the call of the first one too.
  call.mockClear();
});

it('shows the state of a card, if it has a name', async () => {
  // Called only for its setup: the status component is created in the same test bed and needs the
  // translations.
  await show({});
  const fixture = TestBed.createComponent(CardStatusComponent);
  const flag = async (cardStatus: string) => {
    fixture.componentRef.setInput('cardStatus', cardStatus);
    await fixture.whenStable();
    const element = (fixture.nativeElement as HTMLElement).querySelector('kit-flag');
    // Gives null if there is no flag, otherwise its text and the first class that names a colour.
    return element && [element.textContent, /kit-color-\w+/.exec(element.className)?.[0]];
  };
  expect(await flag('ACTIVE')).toEqual(['Active', 'kit-color-success']);
  expect(await flag('BLOCKED')).toEqual(['Blocked', 'kit-color-danger']);
  expect(await flag('NONE')).toBeNull();
});
