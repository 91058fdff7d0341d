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

/** Knows in which order the pages come. */
@Injectable({ providedIn: 'root' })
export class NationalityAndTaxNavigationService {
  private readonly navigation = inject(NavController);
  private readonly router = inject(Router);
  private readonly store = inject(Store);

  /** True from the customer's start until he has signed or leaves: only so long does the browser lead to its pages. */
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

  /** The page that was shown before, whatever the order says. */
  goToPreviousPage(): void {
    this.navigation.back();
  }

  /** Ends the flow: none of its pages stays behind those of the app, nor does "back" in the browser lead to this one. */
  leave(): void {
    this.isUnderWay = false;
    // On the way stand redirects, and each of them forgets the direction.
    this.router.events
      .pipe(first((event) => event instanceof GuardsCheckEnd && event.shouldActivate))
      .subscribe(() => this.navigation.setDirection('root'));
    this.store.dispatch(Go.withUrl('/tmq/', { replaceUrl: true }));
  }

  /** -1 outside the order. */
  private position(): number {
    return order.indexOf(this.getCurrentUrl());
  }
}
