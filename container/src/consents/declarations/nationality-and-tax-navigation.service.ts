import { inject, Injectable } from '@angular/core';
import { GuardsCheckEnd, Router } from '@angular/router';
import { NavController } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { first } from 'rxjs';
import { Go } from '../../core/contract';

const PATH = '/enrollment/nationalityandtax';

export const NationalityAndTaxPage = {
  INTRODUCTION: PATH,
  SET_NATIONALITY: `${PATH}/nationality`,
  SET_TAX: `${PATH}/tax`,
  AGREEMENT_DOCUMENT: `${PATH}/agreement`,
  RECEIPT: `${PATH}/receipt`,
} as const;

const order: readonly string[] = Object.values(NationalityAndTaxPage);

/** Controls the order of the pages. */
@Injectable({ providedIn: 'root' })
export class NationalityAndTaxNavigationService {
  private readonly navigation = inject(NavController);
  private readonly router = inject(Router);
  private readonly store = inject(Store);

  /**
   * True from the start until the customer has signed or left. The browser can open the pages only while this is true.
   */
  isUnderWay = false;

  getCurrentUrl(): string {
    return this.router.url.split('?')[0];
  }

  hasNextPage(): boolean {
    return this.position() < order.length - 1;
  }

  goToNextPage(): void {
    if (!this.hasNextPage()) throw new Error('Page index out of bound');
    this.store.dispatch(Go.withUrl(order[this.position() + 1]));
  }

  goToReceiptPage(): void {
    this.isUnderWay = false;
    this.store.dispatch(Go.withUrl(NationalityAndTaxPage.RECEIPT));
  }

  hasPreviousPage(): boolean {
    return this.position() > 0;
  }

  /** Goes back to the page that was shown before, even if it isn't the previous one in the order. */
  goToPreviousPage(): void {
    this.navigation.back();
  }

  /** Ends the declaration. Its pages are removed, so that "back" doesn't return to them. */
  leave(): void {
    this.isUnderWay = false;
    // The start page redirects, and each redirect resets the direction. So set it only after the last one.
    this.router.events
      .pipe(first((event) => event instanceof GuardsCheckEnd && event.shouldActivate))
      .subscribe(() => this.navigation.setDirection('root'));
    this.store.dispatch(Go.withUrl('/tmq/', { replaceUrl: true }));
  }

  /** Returns -1 for other pages. */
  private position(): number {
    return order.indexOf(this.getCurrentUrl());
  }
}
