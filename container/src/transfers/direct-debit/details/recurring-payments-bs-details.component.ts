/*
 * Shows one agreement from the store and turns what the customer does into store actions. The
 * route yields the agreement's key once, and that same object goes with the requests made here.
 * Loading and saving run through effects; their results come back as selectors, and the end of a
 * save triggers a new load. The list of selectable accounts is the exception, as it is fetched
 * directly and kept in local signals. Ending an agreement is a sequence of its own: ask, send,
 * wait for the matching answer, tell the customer, and leave the page on success.
 */
import { ChangeDetectionStrategy, Component, effect, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { ActivatedRoute, Router } from '@angular/router';
import { NavController } from '@ionic/angular';
import { Actions, ofType } from '@ngrx/effects';
import { type Selector, Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { IfFeatureEnabledDirective, isRefused, PhoneNumberService } from '@tx-q7700/corvelle-sdk';
import {
  KitBadge,
  KitButton,
  KitFailed,
  KitFlag,
  KitIcon,
  KitLoadingOverlay,
  KitPage,
  KitPageHeader,
  KitSectionHeader,
  loadInView,
  Overlays,
} from '@tx-q7700/kit';
import { distinctUntilChanged, filter, firstValueFrom, map } from 'rxjs';
import type { PickerAccount } from '../../../accounts';
import { ContactService, RoutingFallbackService, SpinnerWrapperComponent } from '../../../core';
import { getPaymentServices } from '../../recurring/contract';
import { BsPaymentsComponent } from '../../recurring/elements/bs-payments.component';
import { RecurringPaymentsDetailsComponent } from '../../recurring/elements/recurring-payments-details.component';
import { toSourceAccountKey } from '../../transfer/account-picker-mappers';
import { recurringPaymentsChanged } from '../../transfer/contract';
import {
  AccountPickerFieldComponent,
  type AccountSelection,
  type PresentAccount,
} from '../account-picker/account-picker-field.component';
import {
  type BsAgreementKey,
  bsCancel,
  bsCancelFailed,
  bsCancelResponse,
  bsDetailsLoad,
  bsDetailsSaveAccount,
  bsDetailsSaveDescription,
  getAccountHasError,
  getAccountSaved,
  getAccountSaving,
  getAllowedToChangeAccount,
  getBsDetailPaymentLines,
  getBsDetails,
  getBsDetailsAllowedToCancel,
  getBsDetailsHasError,
  getBsDetailsLoading,
  getBsDetailsSaving,
  getBsDetailStatus,
  getDescriptionHasError,
  getDescriptionSaved,
  isSameAgreement,
  selectDescriptionViewModel,
} from '../contract';
import { DESCRIPTION_MAX_LENGTH, DESCRIPTION_REGEX } from '../description-rule';
import { BsAccountsService } from '../direct-debit-gateway';
import { BsDescriptionComponent } from './bs-description.component';
import { BsDetailsMapperService } from './bs-details-mapper.service';
import { TeamFpbTestComponent } from './team-fpb-test.component';

/** The page of a direct debit agreement. The customer can change its description and account, and end it. */
@Component({
  selector: 'tmq-recurring-payments-bs-details',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AccountPickerFieldComponent,
    BsDescriptionComponent,
    BsPaymentsComponent,
    IfFeatureEnabledDirective,
    KitBadge,
    KitButton,
    KitFailed,
    KitFlag,
    KitIcon,
    KitLoadingOverlay,
    KitPage,
    KitPageHeader,
    KitSectionHeader,
    ReactiveFormsModule,
    RecurringPaymentsDetailsComponent,
    SpinnerWrapperComponent,
    TeamFpbTestComponent,
    TranslatePipe,
  ],
  templateUrl: './recurring-payments-bs-details.component.html',
  // Without this, the distance below the description is larger than below the other fields.
  styles: `
    kit-loading-overlay {
      min-height: 0;
    }
  `,
})
export class RecurringPaymentsBsDetailsComponent {
  private readonly accountsService = inject(BsAccountsService);
  private readonly actions$ = inject(Actions);
  private readonly mapper = inject(BsDetailsMapperService);
  private readonly navigation = inject(NavController);
  private readonly overlays = inject(Overlays);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);

  /**
   * A snapshot, read once: later changes of the route parameters do not reach this instance.
   */
  private readonly address = inject(ActivatedRoute).snapshot.paramMap;
  /**
   * Must come after `store` and `address`, since fields are initialised in order and
   * `findAgreement` reads both. `cancelAgreement` compares this object by identity, so pass it on
   * as it is and don't copy it.
   */
  private readonly agreement = this.findAgreement();
  protected readonly overviewPath = `${inject(RoutingFallbackService).fallbackBase}/recurring-payments`;
  protected readonly bankPhoneNumber = inject(PhoneNumberService).formatPhoneNumber(inject(ContactService).phoneNumber);

  protected readonly details = this.store.selectSignal(getBsDetails);
  protected readonly loading = this.store.selectSignal(getBsDetailsLoading);
  protected readonly error = this.store.selectSignal(getBsDetailsHasError);
  protected readonly accountSaving = this.store.selectSignal(getAccountSaving);
  protected readonly canceling = this.store.selectSignal(getBsDetailsSaving);
  protected readonly status = this.store.selectSignal(getBsDetailStatus);
  protected readonly descriptionViewModel = this.store.selectSignal(selectDescriptionViewModel);
  protected readonly allowedToChangeAccount = this.store.selectSignal(getAllowedToChangeAccount);
  protected readonly allowedToCancel = this.store.selectSignal(getBsDetailsAllowedToCancel);
  /**
   * An empty or missing list becomes null, so the template can treat both cases alike.
   */
  protected readonly payments$ = this.store
    .select(getBsDetailPaymentLines)
    .pipe(map((payments) => (payments?.length ? this.mapper.mapPaymentLines(payments) : null)));
  /**
   * Compares the array by reference. A change to another part of the details, such as the
   * description, therefore does not build the rows again as long as the same array is kept.
   */
  protected readonly detailLines$ = this.store.select(getBsDetails).pipe(
    distinctUntilChanged((one, other) => one.detailLines === other.detailLines),
    map((details) => (details.detailLines?.length ? this.mapper.mapDetails(details) : null)),
  );

  protected readonly formGroup = new FormGroup({ fromAccount: new FormControl<PresentAccount | null>(null) });
  /**
   * Undefined means that no list is there yet, or that loading failed; `accountsLoadError` tells
   * these apart.
   */
  protected readonly accounts = signal<readonly PickerAccount[] | undefined>(undefined);
  protected readonly accountsLoadError = signal(false);
  /**
   * Templates can reach class members but not module constants, hence this field and the next. The
   * pattern has no global flag, so one object can be tested repeatedly without remembering a
   * position.
   */
  protected readonly DESCRIPTION_REGEX_AS_OBJECT = new RegExp(DESCRIPTION_REGEX);
  protected readonly DESCRIPTION_MAX_LENGTH = DESCRIPTION_MAX_LENGTH;
  /**
   * Covers the time in which the dialog is open, when `canceling` cannot yet tell that the
   * customer has begun.
   */
  private isAsking = false;

  constructor() {
    // Runs again when the stored details change, so the account field follows the store and not
    // the customer's last choice.
    effect(() =>
      this.formGroup.setValue({ fromAccount: this.mapper.mapSelectedAccountToSelectedAccount(this.details()) }),
    );
    loadInView(() => this.tryAgain());
    // Calls back when a flag becomes true, or at once if it already is. The store leaves out
    // repeated equal values, so a flag must return to false before it can trigger again.
    // `takeUntilDestroyed` without an argument needs the injection context, which is why this is
    // set up in the constructor.
    const when = (selector: Selector<object, boolean>) =>
      this.store.select(selector).pipe(filter(Boolean), takeUntilDestroyed());
    // Without this permission the accounts are not requested on opening the page.
    when(getAllowedToChangeAccount).subscribe(() => this.loadAccounts());
    // Reload after each change: the bank's texts also name the account, and a change that seemed to fail may have been
    // made.
    for (const hasEnded of [getAccountSaved, getAccountHasError, getDescriptionSaved, getDescriptionHasError])
      when(hasEnded).subscribe(() => this.tryAgain());
  }

  /**
   * The bank expects both numbers as the overview has them, not as text. The address has only text, so look them up.
   */
  private findAgreement(): BsAgreementKey {
    const address = {
      internalNo: this.address.get('internalNo') ?? '',
      agreementNo: this.address.get('agreementNo') ?? '',
    };
    // Reads the overview's list once, without following later changes. If it holds no match, for
    // example because the overview has not been loaded, the text from the address is used.
    const agreements = this.store.selectSignal(getPaymentServices)();
    // With the address "12" and "345" and a listed agreement holding the numbers 12 and 345, the
    // result is meant to carry the listed numbers and not the texts.
    const { internalNo, agreementNo } = agreements.find((each) => isSameAgreement(each, address)) ?? address;
    return { internalNo, agreementNo };
  }

  protected tryAgain(): void {
    // Also serves as the reload after a save. A load that is still running is dropped by
    // `switchMap` in the effect, so the latest request wins.
    this.store.dispatch(bsDetailsLoad({ agreement: this.agreement }));
  }

  protected handleSaveDescription(description: string): void {
    const { creditorName = '', customerAgreementName: former = '' } = this.details();
    // The description field emits unchanged text too, so no request is sent for it. A missing name
    // counts as empty: saving an empty text over it does nothing.
    if (description === former) return;
    // `former` travels with the action because a failure action has to carry the previous text.
    this.store.dispatch(bsDetailsSaveDescription({ agreement: this.agreement, creditorName, description, former }));
  }

  // --- The account that pays -----------------------------------------------------------------------------------------

  protected loadAccounts(): void {
    // Clears the result of an earlier attempt first, so that an old list or error is not shown
    // while the new request runs.
    this.accounts.set(undefined);
    this.accountsLoadError.set(false);
    this.accountsService.loadBsAccountsDetails$(this.agreement).subscribe({
      next: (accounts) => this.accounts.set(accounts),
      error: () => this.accountsLoadError.set(true),
    });
  }

  protected async onSelectAccount(selection: AccountSelection): Promise<void> {
    // Waits until the picker has closed. If it reports false, the choice is dropped and nothing is
    // saved.
    if (!(await selection.closeAccountPicker())) return;
    const { selected: selectedAccount, selectedShadowAccount } = selection;
    const account = toSourceAccountKey({ selectedAccount, selectedShadowAccount });
    const { creditorName = '' } = this.details();
    this.store.dispatch(bsDetailsSaveAccount({ agreement: this.agreement, creditorName, account }));
  }

  // --- The end of the agreement --------------------------------------------------------------------------------------

  protected async cancelAgreement(): Promise<void> {
    // Two guards for two phases: the first while the dialog is open, the second while the request
    // is on its way. A second tap thus opens no second dialog.
    if (this.isAsking || this.canceling()) return;
    this.isAsking = true;
    // Read before the dialog opens, so that the question and the final message use the same texts
    // even if the details are reloaded meanwhile.
    const { creditorName, cancelDialogMessage, noticeText, statusByCancel } = this.details();
    const isSure = await this.overlays.showAlert({
      title: this.translateKey('recurring-payments.bs-details.cancel.title', { creditorName }),
      message: [cancelDialogMessage, noticeText].filter(Boolean).join('\n\n'),
      okBtn: { text: this.translateKey('recurring-payments.bs-details.cancel.okBtn'), isDestructive: true },
      cancelBtn: this.translateKey('recurring-payments.bs-details.cancel.cancelBtn'),
      icon: { name: 'trash', themeColor: 'danger' },
    });
    // Reset before the answer is looked at, so that the customer can start again after declining.
    this.isAsking = false;
    if (!isSure) return;

    // Kept to find out later whether the customer has left this page while waiting.
    const page = this.router.url;
    // Subscribes at once, before `bsCancel` is dispatched; the other way round, a quick answer
    // could be missed. The filter compares by identity, which works because the effect hands back
    // the agreement object it received. Answers about other agreements are ignored.
    const answer = firstValueFrom(
      this.actions$.pipe(
        ofType(bsCancelResponse, bsCancelFailed),
        filter(({ agreement }) => agreement === this.agreement),
      ),
    );
    this.store.dispatch(bsCancel({ agreement: this.agreement }));
    const outcome = await answer;
    const hasFailed = outcome.type === bsCancelFailed.type;
    // Separates the two kinds of failure: a refusal means that the agreement still stands, whereas
    // after another error it may have ended all the same.
    const isRefusal = hasFailed && isRefused(outcome.error);
    // On success the bank's own text comes first, and the translated one is used if that is
    // missing or empty.
    this.overlays.showToast(
      hasFailed
        ? {
            message: this.translateKey(
              isRefusal
                ? 'recurring-payments.bs-details.cancel.refused'
                : 'recurring-payments.bs-details.cancel.unknown',
              { creditorName },
            ),
            messageType: 'warning',
          }
        : {
            message:
              statusByCancel || this.translateKey('recurring-payments.bs-details.cancel.complete', { creditorName }),
            messageType: 'success',
          },
    );
    // Also sent after an unknown outcome, because the agreement may be gone then too. A refusal
    // changed nothing, so other views need no news.
    if (!isRefusal) this.store.dispatch(recurringPaymentsChanged());
    // Replaces the address, so that "back" doesn't lead to the ended agreement.
    if (!hasFailed && this.router.url === page)
      await this.navigation.navigateBack(this.overviewPath, { replaceUrl: true });
  }

  private translateKey(key: string, parameters?: object): string {
    return this.translate.instant(key, parameters) as string;
  }
}
