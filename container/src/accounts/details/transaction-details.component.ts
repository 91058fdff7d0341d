import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, viewChild } from '@angular/core';
import { FormControl } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import {
  AmountPipe,
  ApiAcquisitionService,
  DateOnlyPipe,
  PressService,
  TelemetryService,
} from '@tx-q7700/corvelle-sdk';
import { CARD_DISPUTE_API } from '@tx-q7700/corvelle-sdk/host-apis';
import {
  KitButton,
  KitCard,
  KitEmptyState,
  KitFailed,
  KitIcon,
  KitLoadingOverlay,
  KitPage,
  KitPageHeader,
  KitSectionHeader,
  loadInView,
  Overlays,
} from '@tx-q7700/kit';
import { ErrorDisplayComponent, KeyValueListComponent, SpinnerWrapperComponent } from '../../core';
import { hasApplication } from '../../start-page/contract';
import { getSuspiciousPaymentInfoUrl } from '../../transfers/contract';
import {
  isBookedKind,
  TRANSACTION_ID_PARAMETER,
  TransactionCategoryActions,
  type TransactionEntity,
} from '../contract';
import { setKeyboardAccessoryBarVisible } from '../list/month-label-helpers';
import type { TransactionDetails } from '../requests/transaction-details.service';
import type { AttachmentLink } from '../requests/transactions-endpoints';
import {
  getBalancingPostingIds,
  getCommentResponseState,
  getErrorTransactionDetails,
  getIsCreatingSplitTransaction,
  getShowsCategories,
  getUpdatingTransaction,
} from '../store/selectors';
import { AttachmentRotation } from './attachments/attachment-rotation';
import { TransactionAttachmentLinksComponent } from './attachments/transaction-attachment-links.component';
import { TransactionAttachmentMessageComponent } from './attachments/transaction-attachment-message.component';
import { TransactionCategoryCardComponent } from './category/transaction-category-card.component';
import { EXTERNAL_PARAMETER, type SplitTransaction, TransactionDetailsActions as Details } from './contract';
import { TransactionDetailsHints } from './hints/transaction-details-hints';
import {
  getIsExternal,
  getIsLoadingDetails,
  getMaxSplitValue,
  getShownSplits,
  getTransactionDetails,
  getTransactionHeader,
  hasDetails,
  isValidTransaction,
} from './selectors';
import { TransactionCommentComponent } from './transaction-comment.component';
import {
  AwaitingBankVerificationCardComponent,
  AwaitingSmsVerificationCardComponent,
} from './verification-cards.component';

const READABLE_FONT_SIZE = 14;
/** The icons by which the bank marks card payments. */
const CARD_ICONS = ['card', 'card_md'];

const DELETE_PAYMENT = {
  title: 'micro.transactions.transaction-details.cancel-transaction.title',
  message: 'micro.transactions.transaction-details.cancel-transaction.message',
  accept: 'micro.transactions.transaction-details.cancel-transaction.accept',
  cancel: 'micro.transactions.transaction-details.cancel-transaction.cancel',
  delete: 'micro.transactions.transaction-details.cancel-transaction.delete',
};
type CancelTexts = typeof DELETE_PAYMENT;
const REJECT_DIRECT_DEBIT: CancelTexts = {
  title: 'micro.transactions.transaction-details.cancel-paymentservice-transaction.title',
  message: 'micro.transactions.transaction-details.cancel-paymentservice-transaction.message',
  accept: 'micro.transactions.transaction-details.cancel-paymentservice-transaction.accept',
  cancel: 'micro.transactions.transaction-details.cancel-paymentservice-transaction.cancel',
  delete: 'micro.transactions.transaction-details.cancel-paymentservice-transaction.delete',
};
const ATTACHMENT_TEXTS = {
  Both: 'micro.transactions.transaction-details.attachments-header.Both',
  Links: 'micro.transactions.transaction-details.attachments-header.Links',
  Message: 'micro.transactions.transaction-details.attachments-header.Message',
};

/** The page of one transaction, with everything that the customer can do with it. */
@Component({
  selector: 'tmq-transaction-details',
  imports: [
    AmountPipe,
    AwaitingBankVerificationCardComponent,
    AwaitingSmsVerificationCardComponent,
    DateOnlyPipe,
    ErrorDisplayComponent,
    KeyValueListComponent,
    KitButton,
    KitCard,
    KitEmptyState,
    KitFailed,
    KitIcon,
    KitLoadingOverlay,
    KitPage,
    KitPageHeader,
    KitSectionHeader,
    SpinnerWrapperComponent,
    TransactionAttachmentLinksComponent,
    TransactionAttachmentMessageComponent,
    TransactionCategoryCardComponent,
    TransactionCommentComponent,
    TranslatePipe,
  ],
  providers: [AttachmentRotation, TransactionDetailsHints],
  templateUrl: './transaction-details.component.html',
  styles: `
    section {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      min-width: 0;
    }
    .kit-two > :empty {
      display: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionDetailsComponent {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly overlays = inject(Overlays);
  private readonly platform = inject(Platform);
  private readonly parameters = inject(ActivatedRoute).snapshot.params;
  private readonly presses = inject(PressService);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);
  private readonly translate = inject(TranslateService);
  private readonly rotation = inject(AttachmentRotation);
  protected readonly hints = inject(TransactionDetailsHints);
  private readonly comment = viewChild(TransactionCommentComponent);
  private readonly categoryTitle = viewChild('categoryTitle', { read: ElementRef<HTMLElement> });

  /** The unsaved comment, because leaving the page removes its details. */
  protected commentDraft?: string;
  protected readonly splitFormControl = new FormControl('', { nonNullable: true });

  /**
   * The address of an external transaction has one more segment after the id, so the default back address would be
   * wrong.
   */
  protected readonly backHref =
    EXTERNAL_PARAMETER in this.parameters
      ? inject(Location)
          .path()
          .replace(/\/details\/.*$/, '')
      : undefined;

  protected readonly header = this.store.selectSignal(getTransactionHeader);
  protected readonly details = this.store.selectSignal(getTransactionDetails);
  private readonly isReading = this.store.selectSignal(getIsLoadingDetails);
  protected readonly isLoading = computed(() => this.isReading() && !this.details());
  protected readonly error = this.store.selectSignal(getErrorTransactionDetails);
  protected readonly heldPaymentInfoUrl = this.store.selectSignal(getSuspiciousPaymentInfoUrl);
  protected readonly isExternal = this.store.selectSignal(getIsExternal);
  protected readonly isOptedIn = this.store.selectSignal(getShowsCategories);
  protected readonly isBooked = computed(() => isBookedKind(this.header()?.type));
  private readonly balancing = this.store.selectSignal(getBalancingPostingIds);
  protected readonly isBalancing = computed(() => this.balancing().includes(this.header()?.postingId ?? ''));
  protected readonly isUpdating = this.store.selectSignal(getUpdatingTransaction);
  protected readonly isCreatingSplit = this.store.selectSignal(getIsCreatingSplitTransaction);
  protected readonly splits = this.store.selectSignal(getShownSplits);
  protected readonly maxSplitValue = this.store.selectSignal(getMaxSplitValue);
  protected readonly commentState$ = this.store.select(getCommentResponseState);
  protected readonly categoryTitleElement = computed(() => this.categoryTitle()?.nativeElement);
  protected readonly attachmentTexts = ATTACHMENT_TEXTS;
  protected readonly isValidTransaction = isValidTransaction;
  protected readonly hasDetails = hasDetails;

  /** While a payment waits for an approval by SMS, the page has its own buttons to approve or delete it. */
  protected readonly isToBeApproved = computed(() => {
    const details = this.details();
    return details?.suspiciousPaymentStatus === 'AwaitingSms' && isValidTransaction(details) && hasDetails(details);
  });

  /** If the bank doesn't take disputes in the app, the application opens the bank's own form. */
  private readonly hasDisputeApplication = hasApplication('cx2-mf-card-dispute');
  protected readonly canDispute = computed(
    () =>
      this.hasDisputeApplication &&
      this.isBooked() &&
      this.isExternal() === false &&
      CARD_ICONS.includes(this.details()?.iconName ?? ''),
  );

  constructor() {
    loadInView(() => this.load());
  }

  protected load(): void {
    setKeyboardAccessoryBarVisible(false, this.platform);
    const initialize = EXTERNAL_PARAMETER in this.parameters ? Details.initializeExternal : Details.initializeInternal;
    this.store.dispatch(initialize({ transactionId: this.parameters[TRANSACTION_ID_PARAMETER] as string }));
  }

  protected onLeave(): void {
    const comment = this.comment();
    if (comment) this.commentDraft = comment.getDraft();
    this.store.dispatch(Details.transactionDetailsClosed());
    setKeyboardAccessoryBarVisible(true, this.platform);
    this.hints.leave();
    this.rotation.leave();
  }

  protected onToggleBalanced({ balanced, id, postingId }: TransactionEntity): void {
    if (this.isBalancing()) return;
    this.telemetry.trackUserAction({ type: 'cx5_transaction_details_balance_toggled', balanced: !balanced });
    this.store.dispatch(Details.updateTransactionBalancedRequest({ balanced: !balanced, id, postingId }));
  }

  /** Only direct debits have an agreement number. */
  protected cancelTexts({ agreementNumber }: TransactionEntity): CancelTexts {
    return agreementNumber ? REJECT_DIRECT_DEBIT : DELETE_PAYMENT;
  }

  protected async onCancelTransaction(transaction: TransactionEntity): Promise<void> {
    const texts = this.cancelTexts(transaction);
    const text = (name: keyof CancelTexts): string => this.translate.instant(texts[name]);
    const isConfirmed = await this.overlays.showAlert({
      title: text('title'),
      message: text('message'),
      okBtn: { text: text('accept'), isDestructive: true },
      cancelBtn: text('cancel'),
      icon: { name: 'trash', themeColor: 'danger' },
    });
    if (!isConfirmed) return;
    const { id: transactionId, postingId, sysId, agreementNumber, date } = transaction;
    this.store.dispatch(
      Details.cancelTransactionRequest({
        transactionId,
        postingId,
        sysId,
        agreementNumber,
        date: date.epoch,
        isPaymentService: !!agreementNumber,
      }),
    );
  }

  protected onApproveWithSms(): void {
    this.store.dispatch(Details.showSmsVerification());
  }

  // --- Category ---------------------------------------------------------------------------------------------------------

  protected onChangeCategory(transaction: TransactionEntity): void {
    this.store.dispatch(TransactionCategoryActions.openTransactionCategoryPicker({ transaction }));
  }

  protected onConfirmCategory({ id: transactionId, category }: TransactionEntity): void {
    this.store.dispatch(TransactionCategoryActions.confirmCategory({ transactionId, categoryId: category!.id }));
  }

  protected onSplit(parentSplitTransaction: TransactionEntity): void {
    this.splitFormControl.reset();
    this.store.dispatch(Details.splitClicked({ parentSplitTransaction }));
    this.comment()?.save();
  }

  protected onSubmitSplit(split: SplitTransaction): void {
    this.store.dispatch(Details.splitTransactionSubmitted(split));
  }

  protected onRemoveTempSplit(): void {
    this.splitFormControl.reset();
    this.store.dispatch(Details.removeTempSplit());
  }

  protected onDeleteSplit(splitTransaction: TransactionEntity): void {
    this.store.dispatch(Details.deleteSplitTransactionClicked({ splitTransaction }));
  }

  protected onDeleteAllSplits(splitTransactions: readonly TransactionEntity[]): void {
    this.store.dispatch(Details.deleteAllSplitTransactionsClicked({ splitTransactions }));
  }

  // --- Comment ----------------------------------------------------------------------------------------------------------

  protected onCommentFocused(): void {
    this.splitFormControl.reset();
    this.store.dispatch(Details.commentFocused());
  }

  protected onCommentChanged({ id: transactionId, comment: stored }: TransactionDetails, comment: string): void {
    const transactionComment = { comment };
    if (!comment) {
      if (stored) this.store.dispatch(Details.deleteTransactionCommentRequest({ transactionId }));
    } else if (stored) {
      this.store.dispatch(Details.updateTransactionCommentRequest({ transactionId, transactionComment }));
    } else {
      this.store.dispatch(Details.createTransactionCommentRequest({ transactionId, transactionComment }));
    }
  }

  // --- Attachments and dispute ------------------------------------------------------------------------------------------

  protected onFontSizeChange(fontSize: number): void {
    if (fontSize < READABLE_FONT_SIZE) this.hints.offerRotateDevice();
  }

  protected onShowAttachment(link: AttachmentLink | undefined): void {
    if (link) this.store.dispatch(Details.showAttachmentRequest({ link }));
  }

  protected async onDispute({ id, postingId, publicId = '' }: TransactionDetails): Promise<void> {
    const dispute = await this.presses.unlessCustomerLeft(this.apis.getApi(CARD_DISPUTE_API));
    await dispute?.openModal({ publicId, transactionId: postingId, menigaTransactionId: id });
  }
}
