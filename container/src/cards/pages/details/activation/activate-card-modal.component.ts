/*
 * Shows one card for activation and follows the outcome through the store. A click dispatches an
 * action with the card's id; the loading, completion and error states come back as signals, so the
 * class keeps no progress of its own. The card, its picture and the links arrive as inputs. Links
 * pass through asAttribute before they are offered to the template, and a click on a link comes
 * back through open.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { isRefused, LinkingService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitFooter, KitOutcome, KitPlaceholder, KitTitle, ModalRef } from '@tx-q7700/kit';
import {
  type ClickedChild,
  ClickOnChildDirective,
  ErrorDisplayComponent,
  KeyValueListComponent,
} from '../../../../core';
import { toGatewayError } from '../../../../core/contract';
import { ActivateCardActions, ActivateCardSelectors, type PaymentCard } from '../../../data/contract';
import { CardArtDetailsComponent } from '../../../data/elements/card-art-details.component';
import { ActivateCardReceiptComponent } from './activate-card-receipt.component';
import { ActivateCardPipe } from './activate-card.pipe';

/**
 * Stands for a missing or rejected link: the default of both link inputs, the result of
 * asAttribute for anything but https, and the value that open ignores.
 */
const NO_LINK = '#';

/** Lets the customer check a new card, accept its prices and rules, and activate it. */
@Component({
  selector: 'tmq-activate-card-modal',
  imports: [
    ActivateCardPipe,
    ActivateCardReceiptComponent,
    CardArtDetailsComponent,
    ClickOnChildDirective,
    ErrorDisplayComponent,
    KeyValueListComponent,
    KitButton,
    KitCard,
    KitFooter,
    KitOutcome,
    KitPlaceholder,
    KitTitle,
    TranslatePipe,
  ],
  templateUrl: './activate-card-modal.component.html',
  styles: `
    p ::ng-deep a {
      color: var(--kit-primary);
      text-decoration: underline;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ActivateCardModalComponent {
  private readonly linking = inject(LinkingService);
  private readonly modal = inject(ModalRef);
  private readonly store = inject(Store);

  readonly paymentCard = input.required<PaymentCard>();
  readonly cardArtSource = input<string | null>();
  readonly hasCardArtError = input(false);
  readonly pricesLink = input(NO_LINK);
  readonly termsLink = input(NO_LINK);

  protected readonly isLoading = this.store.selectSignal(ActivateCardSelectors.isLoadingActivation);
  protected readonly isComplete = this.store.selectSignal(ActivateCardSelectors.isActivationComplete);
  private readonly failure = this.store.selectSignal(ActivateCardSelectors.getActivationError);
  /**
   * A failure that is not a refusal leaves it open whether the card was activated, for instance
   * when the answer got lost. Without a failure this is false.
   */
  protected readonly isUnknown = computed(() => !!this.failure() && !isRefused(this.failure()));
  protected readonly error = computed(() => (this.failure() ? toGatewayError(this.failure()) : undefined));
  protected readonly links = computed(() => ({
    pricesLink: asAttribute(this.pricesLink()),
    termsLink: asAttribute(this.termsLink()),
  }));

  protected activate(): void {
    this.store.dispatch(ActivateCardActions.activatePaymentCard({ selectedCardId: this.paymentCard().id }));
  }

  protected open({ attributes: { href } }: ClickedChild): void {
    if (href && href !== NO_LINK) void this.linking.open(href);
  }

  protected close(): void {
    void this.modal.close();
  }
}

/** Makes a link safe for an HTML attribute: escapes single quotes, and accepts only https addresses. */
function asAttribute(link: string): string {
  // The check ignores case, so an upper-case scheme passes too. An apostrophe in the path, as in
  // /it's, becomes /it%27s and cannot end a single-quoted attribute.
  return /^https:\/\//i.test(link) ? link.replaceAll("'", '%27') : NO_LINK;
}
