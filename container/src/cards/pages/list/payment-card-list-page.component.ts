import { ChangeDetectionStrategy, Component, computed, CUSTOM_ELEMENTS_SCHEMA, inject, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { isBank51 } from '@tx-q7700/config';
import { PhoneNumberPipe } from '@tx-q7700/corvelle-sdk';
import {
  KitCard,
  KitEmptyState,
  KitFailed,
  KitLoadMore,
  KitPage,
  KitPlaceholder,
  loadInView,
  type LoadOnDemandEvent,
} from '@tx-q7700/kit';
import { MicroNavigationService } from '../../../accounts';
import { ContactService, ErrorDisplayComponent } from '../../../core';
import { ENVIRONMENT, toGatewayError } from '../../../core/contract';
import { type PaymentCard, PaymentCardActions, PaymentCardSelectors } from '../../data/contract';
import { CardListItemComponent } from './card-list-item.component';

/** How many cards are added at a time. It is more than a screen shows; companies have hundreds of cards. */
const PORTION = 25;

/** The page with the customer's payment cards. */
@Component({
  selector: 'tmq-payment-card-list-page',
  imports: [
    CardListItemComponent,
    ErrorDisplayComponent,
    KitCard,
    KitEmptyState,
    KitFailed,
    KitLoadMore,
    KitPage,
    KitPlaceholder,
    PhoneNumberPipe,
    TranslatePipe,
  ],
  // The template has an element of an application that only one bank has.
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  templateUrl: './payment-card-list-page.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentCardListPageComponent {
  private readonly navigation = inject(MicroNavigationService);
  private readonly store = inject(Store);

  protected readonly bankPhoneNumber = inject(ContactService).phoneNumber;
  protected readonly isBank51 = isBank51(inject(ENVIRONMENT).bank);

  private readonly isListed = this.store.selectSignal(PaymentCardSelectors.arePaymentCardsListed);
  protected readonly failure = this.store.selectSignal(PaymentCardSelectors.getPaymentCardsError);
  private readonly cards = this.store.selectSignal(PaymentCardSelectors.getPaymentCards);
  protected readonly paymentCards = computed(() => (this.isListed() ? this.cards() : undefined));
  /** No error is shown while the cards are known. */
  protected readonly error = computed(() =>
    !this.isListed() && this.failure() ? toGatewayError(this.failure()) : undefined,
  );

  /** How many cards the list shows. More are added as the customer scrolls. */
  protected readonly shown = signal(PORTION);

  constructor() {
    loadInView(() => this.getPaymentCards());
  }

  protected showMore({ complete }: LoadOnDemandEvent): void {
    this.shown.update((count) => count + PORTION);
    complete();
  }

  protected getPaymentCards(): void {
    this.store.dispatch(PaymentCardActions.getPaymentCardsRequest());
  }

  protected onSelectCardListItem({ id }: PaymentCard): void {
    this.navigation.goToCardDetails(id);
  }
}
