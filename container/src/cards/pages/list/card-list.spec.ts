/*
 * Tests the card list page against the real card reducer, with the tests themselves playing the
 * bank's answers. open() renders the page and records the type of each action that reaches the
 * store. A test then dispatches a response or a failure through after(), which waits for the page
 * to settle, and looks at the rows, the texts and the number of requests. The row and request
 * helpers read the current state at each call, so they can be used again after every step.
 */
import { TestBed } from '@angular/core/testing';
import { type Action, provideStore, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { I18N_CONFIGURATION_TOKEN } from '@tx-q7700/corvelle-sdk';
import { KitLoadMore, KitPage } from '@tx-q7700/kit';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { By } from '@angular/platform-browser';
import { of } from 'rxjs';
import { expect, it, vi } from 'vitest';
import { MicroNavigationService, provideMicro } from '../../../accounts';
import { ContactService } from '../../../core';
import { ENVIRONMENT } from '../../../core/contract';
import { paymentCardsReducer } from '../../data/card.reducers';
import { type PaymentCard, PaymentCardActions as actions } from '../../data/contract';
import texts from '../texts/en.json';
import { PaymentCardListPageComponent } from './payment-card-list-page.component';

const goToCardDetails = vi.fn();
const card = (id: string, own: Partial<PaymentCard> = {}): PaymentCard => ({
  id,
  maskedPanNumber: `•••• ${id}`,
  cardProductName: 'Visa',
  cardStatus: 'ACTIVE',
  ...own,
});

/**
 * The cards in `before` are in the store before the page is created, as if the customer had
 * already opened their details. The page's enter event is emitted by hand at the end, so a test
 * starts with a page that has been entered.
 */
async function open(bankNumber = 1, before: PaymentCard[] = []) {
  const sent: string[] = [];
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting(),
      provideTranslateService(),
      provideStore({
        // A reducer serves as the recorder, because the store passes it each dispatched action. It
        // returns its state unchanged. NgRx's own actions, such as the one for initialisation, are
        // recorded too, which is why requests() filters by type.
        record: (state = null, { type }: Action) => {
          sent.push(type);
          return state;
        },
      }),
      provideMicro({ slices: { paymentCards: paymentCardsReducer } }),
      { provide: ContactService, useValue: { phoneNumber: '70101010' } },
      { provide: ENVIRONMENT, useValue: { bank: { bankNumber } } },
      { provide: I18N_CONFIGURATION_TOKEN, useValue: of({ locale: 'da' }) },
      { provide: MicroNavigationService, useValue: { goToCardDetails } },
    ],
  });
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation('en', texts);
  translate.use('en');
  const store = TestBed.inject(Store);
  before.forEach((paymentCard) =>
    store.dispatch(actions.getPaymentCardResponse({ cardId: paymentCard.id, paymentCard })),
  );
  const fixture = TestBed.createComponent(PaymentCardListPageComponent);
  await fixture.whenStable();
  (fixture.debugElement.query(By.directive(KitPage)).componentInstance as KitPage).enter.emit();
  const page = fixture.nativeElement as HTMLElement;
  const requests = () => sent.filter((type) => type === actions.getPaymentCardsRequest.type);
  // The component uses OnPush, so the page must become stable after the dispatch before its
  // elements show the new state.
  const after = async (action: Action) => {
    store.dispatch(action);
    await fixture.whenStable();
  };
  return {
    fixture,
    page,
    requests,
    after,
    rows: () => [...page.querySelectorAll<HTMLElement>('tmq-card-list-item kit-item')],
  };
}

it('loads the list even if a card was opened before, and opens the chosen card', async () => {
  const { requests, after, rows } = await open(1, [card('9')]);
  // Card 9 is in the store, but no list response has arrived. The page must still send its
  // request, and must not show the single card as if it were the whole list.
  expect(requests()).toHaveLength(1);
  expect(rows()).toEqual([]);
  await after(
    actions.getPaymentCardsResponse({
      paymentCards: [
        card('2', { cardStatus: 'BLOCKED', account: { name: 'Salary', shadowAccountName: 'Food' } }),
        card('1', { dualCardInfo: { maskedPanNumber: '•••• 7023' } }),
      ],
    }),
  );
  // The rows keep the order of the response: card 2 comes before card 1.
  const [blocked, dual] = rows();
  // The s flag lets the dots match line breaks, which the text of nested elements may contain.
  expect(blocked.textContent).toMatch(/Visa.*•••• 2.*Salary - Food.*Blocked/s);
  expect(blocked.querySelectorAll('.number')).toHaveLength(1);
  // A dual card shows two numbers in one row, its own first and then the one from dualCardInfo.
  expect([...dual.querySelectorAll('.network')].map((row) => row.textContent?.trim())).toEqual(['•••• 1', '•••• 7023']);
  expect(dual.querySelector('kit-flag')).toBeNull();
  dual.click();
  expect(goToCardDetails).toHaveBeenCalledExactlyOnceWith('1');
});

it('renders hundreds of cards only as the customer scrolls', async () => {
  const { after, fixture, rows } = await open();
  const paymentCards = Array.from({ length: 60 }, (_, no) => card(`${no}`));
  await after(actions.getPaymentCardsResponse({ paymentCards }));
  const counts = [rows().length];
  // Each round looks for the load-more element again and ends the loop once it is gone. The limit
  // grows from 25 to 50 and then 75, but there are only 60 cards, so the last count is 60.
  for (let more; (more = fixture.debugElement.query(By.directive(KitLoadMore))); counts.push(rows().length)) {
    // The page calls complete() after it has raised its limit, so the event needs this function
    // even though it does nothing here.
    (more.componentInstance as KitLoadMore).loadOnDemand.emit({ complete: () => undefined });
    await fixture.whenStable();
  }
  expect(counts).toEqual([25, 50, 60]);
});

it('tells customers without a card whom to call, and has an element for what their bank adds', async () => {
  // Bank number 51 switches on the extra element, which is found by its tag name alone.
  const { page, after } = await open(51);
  await after(actions.getPaymentCardsResponse({ paymentCards: [] }));
  expect(page.textContent).toContain('please call us at 70 10 10 10.');
  expect(page.querySelector('wqz-mf-qzpp-priority-pass-list')).not.toBeNull();
});

it('offers a retry when the cards cannot be loaded, and keeps those that are known', async () => {
  const { page, requests, after, rows } = await open();
  await after(actions.getPaymentCardsFailed({ error: { status: 500 } }));
  const retry = page.querySelector<HTMLElement>('tmq-error-display button');
  expect(retry?.textContent).toBe('Try again');
  retry?.click();
  // The first request came from entering the page, the second from the retry button.
  expect(requests()).toHaveLength(2);
  await after(actions.getPaymentCardsResponse({ paymentCards: [card('1')] }));
  // This failure comes after a successful load. The known card must stay, and the retry is now a
  // different button, found by its test id.
  await after(actions.getPaymentCardsFailed({ error: { status: 500 } }));
  expect(rows()).toHaveLength(1);
  page.querySelector<HTMLElement>('[data-testid=try-again]')!.click();
  expect(requests()).toHaveLength(3);
});
