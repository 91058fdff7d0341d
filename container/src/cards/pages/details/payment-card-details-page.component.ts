/*
 * Shows one card from the store, chosen by the route's `cardId`, and starts the loading and the
 * actions that belong to it. The constructor sets up requests for the card, its benefits and its
 * activation links, and the results come back through store selectors that feed the signals. What
 * the customer changes, such as the flipped card, is kept in local signals that are reset when the
 * card no longer allows it or the page is left. Activation runs through a store action that the
 * page itself listens to, and the card is loaded again after the modal closes.
 */
import { AsyncPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  CUSTOM_ELEMENTS_SCHEMA,
  inject,
  linkedSignal,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Platform } from '@ionic/angular';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { isBank1, isBank51 } from '@tx-q7700/config';
import {
  IfFeatureEnabledDirective,
  IfOpsEnabledDirective,
  MicroFrontendDirective,
  PhoneNumberPipe,
  TelemetryService,
} from '@tx-q7700/corvelle-sdk';
import {
  KitButton,
  KitCard,
  KitEmptyState,
  KitFailed,
  KitIcon,
  KitLoadingOverlay,
  KitPage,
  KitSectionHeader,
  loadInView,
  Overlays,
} from '@tx-q7700/kit';
import { filter, forkJoin, map, merge, type Observable, of, switchMap, tap, timeout } from 'rxjs';
import { ContactService, ErrorDisplayComponent, SpinnerWrapperComponent } from '../../../core';
import { ENVIRONMENT, toGatewayError } from '../../../core/contract';
import { PropertyLookupService } from '../../data/card-services';
import {
  ActivateCardActions,
  type CardArt,
  CardBenefitsActions,
  CardBenefitsSelectors,
  getPaymentCardById,
  type PaymentCard,
  PaymentCardActions,
  PaymentCardSelectors,
} from '../../data/contract';
import { CardArtDetailsComponent } from '../../data/elements/card-art-details.component';
import { CardSecuritySectionComponent } from '../../security/card-security-section.component';
import { CardStatusComponent } from '../../security/card-status.component';
import { ApplePayButtonComponent } from '../../wallet/apple-pay-button.component';
import { ActivateCardModalComponent } from './activation/activate-card-modal.component';
import { ApplePayOutcomeService } from './apple-pay-outcome.service';
import { BancassuranceComponent } from './benefits/bancassurance.component';
import { MastercardPromoComponent } from './benefits/mastercard-promo.component';
import { CardDetailsSectionComponent } from './card-details-section.component';
import { NetsCardImageComponent } from './number/nets-card-image.component';
import { PaymentCardTypeSelectorComponent } from './number/payment-card-type-selector.component';
import { mapToPaymentNetwork, type PaymentNetworkSegment } from './number/payment-network';
import { PaymentCardDetailsPipe } from './payment-card-details.pipe';

/** How long the activation waits for its links before it opens without them, in milliseconds. */
const LINK_TIMEOUT_MS = 3000;
/** A card from the list offers none of these until its details are loaded. */
const WITHOUT_DETAILS = {
  canBlockCard: false,
  canUnblockCard: false,
  hardBlockDate: null,
  mobilePaymentEligibility: 'NOT_ELIGIBLE',
  applePrimaryAccountIdentifier: null,
  appleProvisionedDevices: [],
} satisfies Partial<PaymentCard>;

/** The page of one payment card, with everything that its holder can do with it. */
@Component({
  selector: 'tmq-payment-card-details-page',
  imports: [
    ApplePayButtonComponent,
    AsyncPipe,
    BancassuranceComponent,
    CardArtDetailsComponent,
    CardDetailsSectionComponent,
    CardSecuritySectionComponent,
    CardStatusComponent,
    ErrorDisplayComponent,
    IfFeatureEnabledDirective,
    IfOpsEnabledDirective,
    KitButton,
    KitCard,
    KitEmptyState,
    KitFailed,
    KitIcon,
    KitLoadingOverlay,
    KitPage,
    KitSectionHeader,
    MastercardPromoComponent,
    MicroFrontendDirective,
    NetsCardImageComponent,
    PaymentCardDetailsPipe,
    PaymentCardTypeSelectorComponent,
    PhoneNumberPipe,
    SpinnerWrapperComponent,
    TranslatePipe,
  ],
  // The template has elements of feature applications, one of them for a single bank.
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  templateUrl: './payment-card-details-page.component.html',
  styleUrl: './payment-card-details-page.component.css',
  providers: [ApplePayOutcomeService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentCardDetailsPageComponent {
  /**
   * Provided by the component, so each page has its own instance, which `observe` and
   * `chooseEligibleCard` share.
   */
  private readonly applePay = inject(ApplePayOutcomeService);
  private readonly overlays = inject(Overlays);
  private readonly properties = inject(PropertyLookupService);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);
  private readonly bank = inject(ENVIRONMENT).bank;

  /**
   * Read once, when the page is created. The selectors below use it in their initialisers, so it
   * must stay above them.
   */
  private readonly paymentCardId = inject(ActivatedRoute).snapshot.paramMap.get('cardId') ?? '';
  protected readonly bankPhoneNumber = inject(ContactService).phoneNumber;
  protected readonly isBank51 = isBank51(this.bank);
  protected readonly mapToPaymentNetwork = mapToPaymentNetwork;
  /** The page stays alive while another tab is open. Only the page in view may open modals. */
  protected readonly isInView = signal(false);

  private readonly storedCard = this.store.selectSignal(getPaymentCardById(this.paymentCardId));
  /** If the card is removed from the store, the page still shows it. */
  protected readonly card = linkedSignal<PaymentCard | undefined, PaymentCard | undefined>({
    source: this.storedCard,
    // A card with details passes unchanged, and one without them gets the values of
    // `WITHOUT_DETAILS` over its own. When the store has no card, the left side is undefined and
    // the value shown before is kept. If there was none before, the result stays undefined.
    computation: (card, shown) => (!card || card.hasDetails ? card : { ...card, ...WITHOUT_DETAILS }) ?? shown?.value,
  }).asReadonly();

  protected readonly isLoading = this.store.selectSignal(PaymentCardSelectors.isLoadingPaymentCard(this.paymentCardId));
  protected readonly failure = this.store.selectSignal(PaymentCardSelectors.getPaymentCardError(this.paymentCardId));
  /** No error is shown while the card's details are known. */
  protected readonly error = computed(() =>
    this.failure() && !this.storedCard()?.hasDetails ? toGatewayError(this.failure()) : undefined,
  );
  /** While the card is being blocked or unblocked, its actions are disabled. */
  protected readonly isChanging = this.store.selectSignal(
    PaymentCardSelectors.isBlockingOrUnblockingPaymentCard(this.paymentCardId),
  );
  protected readonly cardBenefits = this.store.selectSignal(CardBenefitsSelectors.getCardBenefits(this.paymentCardId));
  private readonly arts = this.store.selectSignal(PaymentCardSelectors.cardArts);
  protected readonly art = computed((): CardArt | undefined => this.arts()[this.card()?.cardArtKey ?? '']);
  /**
   * A card without an art key has nothing to wait for. With a key, a missing entry in the store
   * counts as loading, so the time before the art's request is covered too.
   */
  protected readonly isArtLoading = computed(() => !!this.card()?.cardArtKey && (this.art()?.isLoading ?? true));
  protected readonly hasMastercardPromo = computed(
    () => this.isBank51 && ['MASTERCARD', 'MASTERCARD_DEBIT'].includes(this.card()?.cardType ?? ''),
  );

  private readonly isIos = inject(Platform).is('ios');
  /** If the bank doesn't say whether the card is eligible, keep the previous answer. */
  protected readonly isForApplePay = linkedSignal<PaymentCard['mobilePaymentEligibility'], boolean>({
    source: () => this.card()?.mobilePaymentEligibility,
    // On iOS, `NOT_ELIGIBLE` gives false and any other value gives true. If the value is then
    // missing after a reload, a previous true stays true. A card without details counts as
    // `NOT_ELIGIBLE`, not as missing, so it gives false. On other platforms the result is always
    // false.
    computation: (eligibility, before) =>
      eligibility ? this.isIos && eligibility !== 'NOT_ELIGIBLE' : !!before?.value,
  }).asReadonly();

  /** Turns the card back to its front if its number may no longer be shown. */
  protected readonly cardFlipped = linkedSignal<boolean, boolean>({
    source: () => !!this.card()?.showCardSecrets,
    // A reload that still allows the number leaves the card as it is. Once the card has been
    // turned back, a new permission doesn't flip it again, because the previous value is then
    // false.
    computation: (mayShow, before) => mayShow && !!before?.value,
  });
  private cardFlipAlreadyLogged = false;
  protected readonly selectedPaymentNetworkSegment = signal<PaymentNetworkSegment>('primary');

  /** The addresses that the activation links to. They are loaded before the customer opens it. */
  private readonly links = new Map<string, string>();

  constructor() {
    loadInView(() => this.dispatchGetPaymentCardAction());
    // Matches any type that contains the word, in upper or lower case, so `MASTERCARD_DEBIT`
    // counts as well. The result is a boolean, so it stays equal when the card is loaded again
    // with the same type.
    const hasBenefits = computed(
      () => isBank1(this.bank) && !!this.card()?.cardType?.toLowerCase().includes('mastercard'),
    );
    loadInView(hasBenefits, (hasBenefits) => {
      if (hasBenefits) this.store.dispatch(CardBenefitsActions.getCardBenefitsRequest({ logId: this.paymentCardId }));
    });
    const canBeActivated = computed(() => !!this.card()?.isActivationPossible);
    loadInView(canBeActivated, (canBeActivated) => {
      // The values aren't used here. `getLink` remembers them in `links`, so the activation can
      // open without waiting for them.
      if (canBeActivated) merge(this.getLink('prices'), this.getLink('terms')).subscribe();
    });
    this.openActivationWhenAsked();
    this.applePay.observe(this.paymentCardId, this.isInView);
  }

  protected dispatchGetPaymentCardAction(): void {
    this.store.dispatch(PaymentCardActions.getPaymentCardRequest({ cardId: this.paymentCardId }));
  }

  /**
   * Doesn't open the modal itself: the listener in `openActivationWhenAsked` does, after it has
   * collected the data.
   */
  protected onSelectActivateCard(): void {
    this.store.dispatch(ActivateCardActions.openActivateCardModal({ selectedCardId: this.paymentCardId }));
  }

  protected onPaymentNetworkSelect(segment: PaymentNetworkSegment): void {
    this.selectedPaymentNetworkSegment.set(segment);
  }

  protected flipCard(): void {
    this.cardFlipped.update((isFlipped) => !isFlipped);
    const card = this.card();
    // The flip above happens in any case, but only the first one with a known card is logged
    // during the life of the page. If the card isn't known yet, the flag stays false and a later
    // flip is logged.
    if (this.cardFlipAlreadyLogged || !card) return;
    const { cardType, panId } = card;
    this.telemetry.trackUserAction({ type: 'paymentCards_details_showCardNumber', cardType, panId });
    this.cardFlipAlreadyLogged = true;
  }

  protected eligibleCards(): void {
    void this.applePay.chooseEligibleCard();
  }

  /**
   * Blocks modals from this page until it is in view again, and lets it come back with the front
   * of the card up.
   */
  protected onLeave(): void {
    this.isInView.set(false);
    this.cardFlipped.set(false);
  }

  /**
   * Returns a remembered link at once, and `#` when the card has no product number. Otherwise it
   * asks for the property, for example `link_prices_12` for product number 12. An answer of `#`
   * isn't remembered, so the next call asks again.
   */
  private getLink(kind: 'prices' | 'terms'): Observable<string> {
    const known = this.links.get(kind);
    const productNumber = this.card()?.productNumber;
    if (known || productNumber === undefined) return of(known ?? '#');
    return this.properties.getPropertyValue(`link_${kind}_${productNumber}`).pipe(
      map(({ value }) => value),
      tap((link) => link !== '#' && this.links.set(kind, link)),
    );
  }

  /**
   * Has to be called from the constructor, since both `inject` and `takeUntilDestroyed` without an
   * argument need an injection context.
   */
  private openActivationWhenAsked(): void {
    inject(Actions)
      .pipe(
        ofType(ActivateCardActions.openActivateCardModal),
        filter(({ selectedCardId }) => this.isInView() && selectedCardId === this.paymentCardId),
        switchMap(() => {
          // Card and art are read when the action arrives, so the modal gets them as they were
          // then, even if the store changes while the links load.
          const paymentCard = this.card();
          const art = this.art();
          // After 3000 ms without an answer, the map is read once more, because the request made
          // earlier by the constructor may have filled it meanwhile. If not, the link is `#`.
          const link = (kind: 'prices' | 'terms') =>
            this.getLink(kind).pipe(timeout({ first: LINK_TIMEOUT_MS, with: () => of(this.links.get(kind) ?? '#') }));
          // Waits until both links are there. They load side by side, so two slow ones cost about
          // 3 seconds and not 6.
          return forkJoin({
            paymentCard: of(paymentCard),
            cardArtSource: of(art?.cardArt),
            hasCardArtError: of(!!art?.error),
            pricesLink: link('prices'),
            termsLink: link('terms'),
          });
        }),
        // The customer may have gone on to another page meanwhile.
        filter(() => this.isInView()),
        takeUntilDestroyed(),
      )
      .subscribe((componentProps) => {
        const modal = this.overlays.showModal({
          component: ActivateCardModalComponent,
          flavor: 'modal',
          componentProps,
        });
        // The outcome of the activation may still be unknown, so load the card's status again.
        void modal.closed.then(() => this.dispatchGetPaymentCardAction());
      });
  }
}
