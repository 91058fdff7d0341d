/*
 * Loads the cards that can be added to Apple Pay, lets the customer choose one and follows it
 * until it is added, refused or cancelled. `addCard` starts the flow in the store; when the
 * prepared data appears there, the constructor dispatches the completing step. `showOutcome` then
 * reacts to the result with a modal. The wallet's button is hidden from the start of the flow
 * until its outcome has been dealt with, and again when this modal closes.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonRadioGroup } from '@ionic/angular';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { TimingDirective } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitEmptyState, KitFooter, KitSpinner, KitTitle, ModalRef, Overlays } from '@tx-q7700/kit';
import { delay, exhaustMap, filter, merge } from 'rxjs';
import type { ApplePayEligibleCard } from '../data/contract';
import { AddToAppleWalletButtonComponent } from './add-to-apple-wallet-button.component';
import {
  ApplePayProvisioningErrorModalComponent,
  ApplePayProvisioningSuccessModalComponent,
} from './apple-pay-result-modals';
import { MobilePaymentActions as actions, MobilePaymentSelectors as selectors } from './contract';
import { EligibleCardItemComponent } from './eligible-card-item.component';

/** Lets the customer choose one of the cards that can be added to Apple Pay. */
@Component({
  selector: 'tmq-apple-pay-eligible-for-provisioning',
  imports: [
    AddToAppleWalletButtonComponent,
    EligibleCardItemComponent,
    IonRadioGroup,
    KitButton,
    KitEmptyState,
    KitFooter,
    KitSpinner,
    KitTitle,
    TimingDirective,
    TranslatePipe,
  ],
  templateUrl: './eligible-cards-modal.component.html',
  styles: `
    .cards {
      display: grid;
      gap: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ApplePayEligibleForProvisioningComponent {
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);
  protected readonly modal = inject(ModalRef);

  protected readonly eligibleCards = this.store.selectSignal(selectors.getApplePayEligibleCards);
  protected readonly isLoading = this.store.selectSignal(selectors.isLoadingApplePayEligibleCards);
  protected readonly error = this.store.selectSignal(selectors.getApplePayEligibleCardsError);

  /**
   * Holds an id and not the card, so the choice survives when the list is loaded again.
   */
  private readonly selectedId = linkedSignal<string | undefined, string | undefined>({
    // If there is only one card, it is selected.
    source: () => (this.eligibleCards()?.length === 1 ? this.eligibleCards()![0].logId : undefined),
    // With several cards the source is undefined and the earlier choice is kept. If a list with
    // only card A grows to three cards, A stays selected.
    computation: (onlyCard, previous) => onlyCard ?? previous?.value,
  });
  /**
   * Undefined if nothing is chosen or the chosen card is no longer in the list.
   */
  protected readonly selectedCard = computed(() =>
    this.eligibleCards()?.find(({ logId }) => logId === this.selectedId()),
  );
  /**
   * Kept apart from `isClosing`, so that an outcome that arrives while the modal closes can't
   * reveal the button again.
   */
  private readonly isUnderway = signal(false);
  private readonly isClosing = signal(false);
  protected readonly isButtonRevealed = computed(() => !this.isUnderway() && !this.isClosing());

  constructor() {
    this.load();
    // Hides the phone's button, which lies above the page, and drops prepared data that the next
    // modal would otherwise receive on subscribing.
    void this.modal.willClose.then(() => {
      this.isClosing.set(true);
      this.store.dispatch(actions.clearApplePrepareProvisioningData());
    });
    this.store
      .select(selectors.getApplePrepareProvisioningData)
      .pipe(takeUntilDestroyed())
      .subscribe((card) => {
        // The store may also hold data for a card from the drawer, which is started with
        // `isEligibleCard: false`. Such a card must not be completed here.
        if (card?.isEligibleCard)
          this.store.dispatch(actions.appleCompleteCardProvisioning({ prepareProvisioningResponse: card }));
      });
    this.showOutcome();
    // The action reports that the request to close was met. A flag left set would close the next
    // modal as soon as it opened.
    this.store
      .select(selectors.closeApplePayEligibleCardsModal)
      .pipe(filter(Boolean), takeUntilDestroyed())
      .subscribe(() => {
        void this.modal.close();
        this.store.dispatch(actions.didCloseApplePayEligibleCardsModal());
      });
  }

  protected load(): void {
    this.store.dispatch(actions.getApplePayEligibleCardsRequest());
  }

  protected select(card: ApplePayEligibleCard): void {
    this.selectedId.set(card.logId);
  }

  /**
   * Does nothing without a selected card. The `logId` serves as the card's id in this flow, and
   * `isEligibleCard: true` makes the constructor's subscription complete it.
   */
  protected addCard(): void {
    const card = this.selectedCard();
    if (!card) return;
    this.isUnderway.set(true);
    const { logId, primaryAccountIdentifier, cardHolderName, cardProductName, paymentNetwork } = card;
    // The wallet gets only the last four characters: "**** 1234" gives "1234".
    const panSuffix = card.maskedPanNumber.slice(-4);
    this.store.dispatch(
      actions.startProvisioning({
        card: { cardId: logId, primaryAccountIdentifier, cardHolderName, panSuffix, cardProductName, paymentNetwork },
        isEligibleCard: true,
      }),
    );
  }

  /**
   * Must be called from the constructor, because `inject` and `takeUntilDestroyed` need an
   * injection context. Success and failure each reveal the button only after their modal has
   * closed, as the button would otherwise cover it.
   */
  private showOutcome(): void {
    // `exhaustMap` ignores further signals while the success modal is open, so it can't be
    // stacked.
    this.store
      .select(selectors.showEligibleCardProvisioningSuccessModal)
      .pipe(
        filter(Boolean),
        exhaustMap(() => this.overlays.showModal({ component: ApplePayProvisioningSuccessModalComponent }).closed),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        this.store.dispatch(actions.didCloseAppleEligibleCardProvisioningSuccessModal());
        this.isUnderway.set(false);
      });
    const changes = inject(Actions);
    // Both kinds of failure share one stream, so a second failure opens no second modal while the
    // first is still shown.
    merge(
      changes.pipe(ofType(actions.applePrepareProvisioningError)),
      changes.pipe(ofType(actions.appleCardProvisioningError)),
    )
      .pipe(
        exhaustMap((failure) => {
          // Only an error from the provisioning step brings its own message, which the modal uses
          // as a translation key. An error while preparing gets the general text.
          const isOfWallet = failure.type === actions.appleCardProvisioningError.type;
          const errorMessage = isOfWallet ? (failure.error as { message: string }).message : 'apple-pay.error-message';
          const componentProps = { errorMessage };
          return this.overlays.showModal({ component: ApplePayProvisioningErrorModalComponent, componentProps }).closed;
        }),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        this.store.dispatch(actions.clearAppleProvisioningErrors());
        this.isUnderway.set(false);
      });
    // A cancellation opens no modal whose closing could reveal the button, so it is handled on its
    // own.
    changes
      // The button can only be shown again after a change detection has removed it.
      .pipe(ofType(actions.provisioningCancelled), delay(0), takeUntilDestroyed())
      .subscribe(() => this.isUnderway.set(false));
  }
}
