/*
 * Keeps the slip type and creditor that are currently chosen, and derives from these two signals
 * the field rules, the creditor's name and the highlighted saved recipient. They start with the
 * bill in the store and change when the customer picks a type or a recipient. Both services are
 * provided here, so the lookup lives as long as this component and tidies up the name in the store
 * when it is destroyed.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
} from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitEmptyState, KitLoadingOverlay, KitPlaceholder, KitSectionHeader } from '@tx-q7700/kit';
import { CameraPermissionRequester } from '../camera-permission-requester';
import {
  loadPayBillSavedRecipientsRequest,
  type PayBillDestination,
  type PayBillSavedRecipient,
  selectDestination,
  selectPayBillSavedRecipients,
  selectPayBillSavedRecipientsFailed,
  selectPayBillSavedRecipientsLoading,
  selectPayBillScannerActive,
} from '../contract';
import { CreditorLookupService } from './creditor-lookup.service';
import { PayBillValidationRulesService } from './pay-bill-validation-rules.service';
import { SelectPayBillDestinationInputFormComponent } from './select-pay-bill-destination-input-form.component';
import { SelectPayBillSavedRecipientComponent } from './select-pay-bill-saved-recipient.component';

/** The type of most payment slips. */
const MOST_COMMON_CARD_TYPE = '71';

/** Lets the customer choose a bill: he enters the numbers of the slip or picks a saved recipient. */
@Component({
  selector: 'tmq-select-pay-bill-destination',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    KitButton,
    KitCard,
    KitEmptyState,
    KitLoadingOverlay,
    KitPlaceholder,
    KitSectionHeader,
    SelectPayBillDestinationInputFormComponent,
    SelectPayBillSavedRecipientComponent,
    TranslatePipe,
  ],
  providers: [CreditorLookupService, PayBillValidationRulesService],
  host: { class: 'kit-stack', '[style.display]': "hidden() ? 'none' : null" },
  templateUrl: './select-pay-bill-destination.component.html',
  styles: `
    .faded-card {
      opacity: 0.4;
    }
  `,
})
export class SelectPayBillDestinationComponent {
  private readonly creditors = inject(CreditorLookupService);
  private readonly rules = inject(PayBillValidationRulesService);
  private readonly store = inject(Store);

  /**
   * Hides the component with a style instead of removing it, so the numbers already entered are
   * kept.
   */
  readonly hidden = input(false);
  /** True when the customer has opened this tab. The saved recipients are loaded then. */
  readonly activated = input(false);
  readonly saveButtonClicked = output<PayBillDestination>();
  /** Emits the slip type that the customer has chosen. */
  readonly billTypeButtonClicked = output<string>();

  /**
   * Read only once: later changes of the bill in the store don't overwrite what the customer is
   * entering.
   */
  private readonly chosenBill = this.store.selectSignal(selectDestination)();
  protected readonly cardType = signal(this.chosenBill?.cardType ?? MOST_COMMON_CARD_TYPE);
  protected readonly creditorId = signal(this.chosenBill?.creditorId ?? '');
  protected readonly paymentId = this.chosenBill?.paymentId ?? '';
  /**
   * Empty until the lookup for exactly this type and number has delivered a name, so the name of a
   * previous creditor doesn't show next to a new number.
   */
  protected readonly creditorName = computed(() =>
    this.creditors.nameOf({ cardType: this.cardType(), creditorId: this.creditorId() }),
  );
  /**
   * The type must be one from the slip type table; for another one there are no rules, and the
   * assertion would hide that.
   */
  protected readonly fieldValidationRules = computed(() => this.rules.getValidationRules()[this.cardType()]!);

  protected readonly cameraPermissions$ = inject(CameraPermissionRequester).requestPermissions();
  protected readonly isScannerActive = this.store.selectSignal(selectPayBillScannerActive);

  protected readonly savedRecipients = this.store.selectSignal(selectPayBillSavedRecipients);
  protected readonly savedRecipientsListIsLoading = this.store.selectSignal(selectPayBillSavedRecipientsLoading);
  protected readonly savedRecipientsHttpGetHasError = this.store.selectSignal(selectPayBillSavedRecipientsFailed);
  /**
   * The payment id plays no part in the match. Undefined while no list is loaded or no recipient
   * fits.
   */
  protected readonly selectedRecipient = computed(() =>
    this.savedRecipients()?.find(
      ({ cardType, creditorId }) => cardType === this.cardType() && creditorId === this.creditorId(),
    ),
  );
  /**
   * Stays true after the first load, so leaving the tab and opening it again doesn't load the list
   * a second time.
   */
  private hasLoaded = false;

  constructor() {
    effect(() => {
      if (!this.activated() || this.hasLoaded) return;
      this.hasLoaded = true;
      // Untracked, so that signals read during the dispatch don't become triggers of this effect.
      untracked(() => this.retryLoadSavedRecipients());
    });
  }

  protected onUpdateCardType(cardType: string): void {
    this.cardType.set(cardType);
    this.billTypeButtonClicked.emit(cardType);
  }

  protected onSavedRecipientSelected({ cardType, creditorId }: PayBillSavedRecipient): void {
    // Both signals are set in the same step, so the rules and the recipient are never derived from
    // the new type with the old number.
    this.cardType.set(cardType);
    this.creditorId.set(creditorId);
  }

  /**
   * Doesn't look at hasLoaded, so it can load the list again after a failure.
   */
  protected retryLoadSavedRecipients(): void {
    this.store.dispatch(loadPayBillSavedRecipientsRequest());
  }
}
