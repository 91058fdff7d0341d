import { inject, Injectable, type OnDestroy, signal } from '@angular/core';
import type { ValidationErrors } from '@angular/forms';
import { Store } from '@ngrx/store';
import { map, type Observable, of, shareReplay, switchMap, timer } from 'rxjs';
import {
  clearPayBillCreditor,
  loadPayBillCreditorFailed,
  loadPayBillCreditorNotFound,
  loadPayBillCreditorRequest,
  loadPayBillCreditorResponse,
  type PayBillCreditorKey,
  selectDestination,
  selectPayBillCreditorName,
} from '../../bill-data/contract';
import { injectAsk } from '../../transfer-data/ask-store';

/** Slips whose creditor the bank knows by name. */
export const cardTypesWithCreditorName: readonly string[] = ['71', '73', '75'];
/** In milliseconds: the customer may still be typing. */
const TYPING_DELAY = 300;

const keyOf = ({ cardType, creditorId }: PayBillCreditorKey): string => `${cardType}-${creditorId}`;

/** Asks the bank who a creditor is: once for each number, however often the form checks it. */
@Injectable()
export class CreditorLookupService implements OnDestroy {
  private readonly askStore = injectAsk();
  private readonly store = inject(Store);
  private readonly name = this.store.selectSignal(selectPayBillCreditorName);
  private readonly chosenBill = this.store.selectSignal(selectDestination);

  /** The creditor whose name the store holds, or waits for. */
  private readonly asked = signal(this.name() && this.chosenBill() ? keyOf(this.chosenBill()!) : undefined);
  private check = { key: this.asked(), errors$: of<ValidationErrors | null>(null) };

  /** "404" for nobody. When the bank can't say, the customer may go on: it checks the whole bill before it is paid. */
  validate(creditor: PayBillCreditorKey): Observable<ValidationErrors | null> {
    const key = keyOf(creditor);
    if (this.check.key !== key) {
      const errors$ = timer(TYPING_DELAY).pipe(
        switchMap(() => this.ask(creditor)),
        shareReplay({ bufferSize: 1, refCount: true }),
      );
      this.check = { key, errors$ };
    }
    return this.check.errors$;
  }

  nameOf(creditor: PayBillCreditorKey): string {
    return (this.asked() === keyOf(creditor) && this.name()) || '';
  }

  /** Other pages show the name that the store holds as that of the chosen bill. */
  ngOnDestroy(): void {
    const bill = this.chosenBill();
    if (!bill || this.asked() === keyOf(bill)) return;
    const { cardType, creditorId } = bill;
    const hasName = cardTypesWithCreditorName.includes(cardType);
    this.store.dispatch(
      hasName ? loadPayBillCreditorRequest({ payload: { cardType, creditorId } }) : clearPayBillCreditor(),
    );
  }

  private ask(creditor: PayBillCreditorKey): Observable<ValidationErrors | null> {
    this.asked.set(keyOf(creditor));
    return this.askStore(
      loadPayBillCreditorRequest({ payload: creditor }),
      loadPayBillCreditorResponse,
      loadPayBillCreditorNotFound,
      loadPayBillCreditorFailed,
    ).pipe(map(({ type }) => (type === loadPayBillCreditorNotFound.type ? { 404: true } : null)));
  }
}
