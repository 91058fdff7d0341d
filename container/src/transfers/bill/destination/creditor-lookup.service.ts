import { inject, Injectable, type OnDestroy, signal } from '@angular/core';
import type { ValidationErrors } from '@angular/forms';
import { Store } from '@ngrx/store';
import { map, type Observable, of, shareReplay, switchMap, timer } from 'rxjs';
import { injectAsk } from '../../transfer/ask-store';
import {
  clearPayBillCreditor,
  loadPayBillCreditorFailed,
  loadPayBillCreditorNotFound,
  loadPayBillCreditorRequest,
  loadPayBillCreditorResponse,
  type PayBillCreditorKey,
  selectDestination,
  selectPayBillCreditorName,
} from '../contract';

/** The slip types whose creditor's name the bank can look up. */
export const cardTypesWithCreditorName: readonly string[] = ['71', '73', '75'];
/** In milliseconds: waits until the customer has stopped typing. */
const TYPING_DELAY = 300;

const keyOf = ({ cardType, creditorId }: PayBillCreditorKey): string => `${cardType}-${creditorId}`;

/** Looks up a creditor's name, only once for each number, however often the form is validated. */
@Injectable()
export class CreditorLookupService implements OnDestroy {
  private readonly askStore = injectAsk();
  private readonly store = inject(Store);
  private readonly name = this.store.selectSignal(selectPayBillCreditorName);
  private readonly chosenBill = this.store.selectSignal(selectDestination);

  /** The creditor whose name is in the store or being loaded. */
  private readonly asked = signal(this.name() && this.chosenBill() ? keyOf(this.chosenBill()!) : undefined);
  private check = { key: this.asked(), errors$: of<ValidationErrors | null>(null) };

  /**
   * Returns the error `404` if the creditor doesn't exist. If the lookup fails, the number is accepted: the bank checks
   * the whole bill before it is paid.
   */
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

  /**
   * Other pages show the name in the store for the chosen bill. So load the name of that bill's creditor again, or
   * clear it.
   */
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
