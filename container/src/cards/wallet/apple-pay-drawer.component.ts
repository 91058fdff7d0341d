/*
 * Lists a card's devices, removes one on request and starts adding the card to the phone's wallet.
 * Inputs give the first values, but the card in the store takes precedence once it is there. User
 * actions are dispatched to the store, and their results come back as actions or store flags that
 * the constructor subscribes to. Those results update the signals that decide whether the wallet's
 * button is offered and revealed. The wallet is asked again whenever the card has been added or a
 * device removed.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { isRefused } from '@tx-q7700/corvelle-sdk';
import {
  KitCard,
  KitEmptyState,
  KitFooter,
  KitLoadingOverlay,
  KitSectionHeader,
  KitTitle,
  ModalRef,
  Overlays,
} from '@tx-q7700/kit';
import { delay, filter } from 'rxjs';
import { type PaymentCard, PaymentCardActions, PaymentCardSelectors, type ProvisionedDevice } from '../data/contract';
import { AddToAppleWalletButtonComponent } from './add-to-apple-wallet-button.component';
import { ApplePayService } from './apple-pay.service';
import { MobilePaymentActions as actions, MobilePaymentSelectors } from './contract';
import { MobilePaymentItemComponent } from './mobile-payment-item.component';

/**
 * Lists the devices that have a card in their wallet, and lets the customer add it to this phone. The card's page shows
 * the outcome.
 */
@Component({
  selector: 'tmq-apple-pay-drawer',
  imports: [
    AddToAppleWalletButtonComponent,
    KitCard,
    KitEmptyState,
    KitFooter,
    KitLoadingOverlay,
    KitSectionHeader,
    KitTitle,
    MobilePaymentItemComponent,
    TranslatePipe,
  ],
  templateUrl: './apple-pay-drawer.component.html',
  styles: `
    .add {
      flex: 1;
      display: grid;
      gap: var(--kit-space-xs);
    }
    p + p {
      margin-top: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ApplePayDrawerComponent implements OnInit {
  private readonly modal = inject(ModalRef);
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  private readonly wallet = inject(ApplePayService);

  readonly cardId = input.required<string>();
  readonly mobilePaymentEligibility = input<PaymentCard['mobilePaymentEligibility']>();
  readonly applePrimaryAccountIdentifier = input<string | null>();
  readonly appleProvisionedDevices = input<readonly ProvisionedDevice[] | null>();
  readonly cardHolderName = input<string>();
  readonly panSuffix = input('');
  readonly cardProductName = input<string>();
  readonly paymentNetwork = input<string>();

  private readonly cards = this.store.selectSignal(PaymentCardSelectors.getPaymentCardsFromState);
  /** The card from the store, because its devices may change while the drawer is open. */
  private readonly card = computed(() => this.cards()?.[this.cardId()]);
  /**
   * The input counts only while the store has no such card. A stored card without a device list
   * gives an empty list and not the input's devices, which may be out of date.
   */
  protected readonly devices = computed(
    () => (this.card() ? this.card()?.appleProvisionedDevices : this.appleProvisionedDevices()) ?? [],
  );
  /**
   * Unlike the devices, a missing identifier on the stored card does fall back on the input. If
   * neither has one, the result is null, which the wallet accepts as "no identifier".
   */
  private readonly accountIdentifier = computed(
    () => this.card()?.applePrimaryAccountIdentifier ?? this.applePrimaryAccountIdentifier() ?? null,
  );
  protected readonly isLoading = this.store.selectSignal(PaymentCardSelectors.isLoadingProvisionedDevices);
  protected readonly error = this.store.selectSignal(PaymentCardSelectors.getProvisionedDevicesError);

  /**
   * False until `askWallet` has an answer, so adding is not offered too early.
   */
  protected readonly canAdd = signal(false);
  /** The card was added while the drawer is open. The wallet's button would now add it to a watch. */
  protected readonly isOnThisPhone = signal(false);
  /** True while a card is being added, and when the drawer closes. */
  private readonly isButtonHidden = signal(false);
  protected readonly isButtonRevealed = computed(() => !this.isButtonHidden());

  /**
   * The subscriptions are made here because `takeUntilDestroyed` without an argument needs an
   * injection context. They end with the component.
   */
  constructor() {
    const changes = inject(Actions);
    // The phone draws its button above the page, so it is hidden as soon as the drawer begins to
    // close. The prepared data is cleared as well, so that it does not outlive the drawer.
    void this.modal.willClose.then(() => {
      this.isButtonHidden.set(true);
      this.store.dispatch(actions.clearApplePrepareProvisioningData());
    });
    // The button stays hidden at this point. It is revealed only after the success modal was
    // closed, which is one of the three actions handled below.
    changes.pipe(ofType(actions.appleCardProvisioningSuccess), takeUntilDestroyed()).subscribe(() => {
      this.isOnThisPhone.set(true);
      void this.askWallet();
    });
    // A removal can change what the wallet allows, so the earlier answer is not reused.
    changes.pipe(ofType(PaymentCardActions.removeProvisionedDeviceSuccess), takeUntilDestroyed()).subscribe(() => {
      this.isOnThisPhone.set(false);
      void this.askWallet();
    });
    changes
      .pipe(
        ofType(
          actions.provisioningCancelled,
          actions.clearAppleProvisioningErrors,
          actions.didCloseAppleProvisioningSuccessModal,
        ),
        // The button can only be shown again after a change detection has removed it.
        delay(0),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.isButtonHidden.set(false));
    // The store replays its current value to a new subscriber. An error that was not reset after
    // the toast would be shown again by the next drawer.
    this.store
      .select(PaymentCardSelectors.getRemoveProvisionedDeviceError)
      .pipe(filter(Boolean), takeUntilDestroyed())
      .subscribe((error) => {
        const key = isRefused(error) ? 'apple-pay.device-remove-error' : 'apple-pay.device-remove-unknown';
        this.overlays.showToast({ message: this.text(key), messageType: 'warning' });
        this.store.dispatch(PaymentCardActions.resetProvisionedDeviceFailedErrorState());
      });
    // The store asks for the drawer to be closed by setting a flag. The action that follows
    // reports that this was done; a flag left set would close the next drawer as soon as it
    // opened.
    this.store
      .select(MobilePaymentSelectors.closeApplePayDrawer)
      .pipe(filter(Boolean), takeUntilDestroyed())
      .subscribe(() => {
        void this.modal.close();
        this.store.dispatch(actions.didCloseApplePayDrawer());
      });
  }

  /**
   * The inputs are not set yet in the constructor, and reading the required `cardId` there would
   * throw, so the wallet is first asked here.
   */
  ngOnInit(): void {
    void this.askWallet();
  }

  protected loadDevices(): void {
    this.store.dispatch(PaymentCardActions.getProvisionedDevicesRequest({ cardId: this.cardId() }));
  }

  /**
   * Hides the button before anything is dispatched, so it can't be pressed twice. `isEligibleCard:
   * false` tells this flow apart from the modal with eligible cards, which completes only cards
   * marked true.
   */
  protected addCard(): void {
    this.isButtonHidden.set(true);
    this.store.dispatch(
      actions.startProvisioning({
        card: {
          cardId: this.cardId(),
          primaryAccountIdentifier: this.accountIdentifier(),
          cardHolderName: this.cardHolderName(),
          panSuffix: this.panSuffix(),
          cardProductName: this.cardProductName(),
          paymentNetwork: this.paymentNetwork(),
        },
        isEligibleCard: false,
      }),
    );
  }

  /**
   * Resolves once the request is dispatched, not when the device is gone. The outcome arrives
   * through the constructor's subscriptions: success asks the wallet again, and an error shows a
   * toast.
   */
  protected async remove({ tokenId }: ProvisionedDevice): Promise<void> {
    const isSure = await this.overlays.showAlert({
      title: this.text('apple-pay.remove-provisioned-device-modal.title'),
      message: this.text('apple-pay.remove-provisioned-device-modal.description'),
      okBtn: { text: this.text('apple-pay.remove-provisioned-device-modal.ok-button'), isDestructive: true },
      cancelBtn: this.text('apple-pay.remove-provisioned-device-modal.cancel-button'),
    });
    if (!isSure) return;
    this.store.dispatch(PaymentCardActions.removeProvisionedDeviceRequest({ cardId: this.cardId(), tokenId }));
  }

  /**
   * A card marked NOT_ELIGIBLE is turned down without asking the wallet. An undefined eligibility
   * does not block the card, so then the wallet alone decides.
   */
  private async askWallet(): Promise<void> {
    this.canAdd.set(
      this.mobilePaymentEligibility() !== 'NOT_ELIGIBLE' && (await this.wallet.canAddCard(this.accountIdentifier())),
    );
  }

  /**
   * `instant` does not wait for translations: it returns the key itself if the text is not loaded.
   * It is therefore called when a message is shown, not when the component is created.
   */
  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}
