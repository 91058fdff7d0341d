/*
 * Shows the transfer as the store holds it and reports presses to the parent, which decides what
 * opens or is sent. Accounts, dates and clearing times come from store selectors and the two
 * messages from the facade; the inputs carry what the parent knows about the stage of the
 * transfer. Two things are started here: the request for clearing times, from an effect, and the
 * drawer for messages.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, effect, inject, input, output, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, DateOnlyPipe, IfFeatureEnabledDirective } from '@tx-q7700/corvelle-sdk';
import {
  KitAvatar,
  KitButton,
  KitCard,
  KitFailed,
  KitFooter,
  KitIcon,
  KitItem,
  KitPlaceholder,
  Overlays,
} from '@tx-q7700/kit';
import { of } from 'rxjs';
import { ClearingTimeOptionsUtil } from '../transfer-data/clearing-time-options.util';
import {
  defaultValuesRequest,
  fromWireDate,
  getAmount,
  getClearingTimeOptions,
  getDefaultValuesCall,
  getExpressTransferSelected,
  getRecipientDate,
  getSelectedClearingTimeOption,
  getSelectedDestination,
  getShownSourceAccount,
  getTransferDate,
  type TransferDateType,
  type TransferEditModes,
  type TransferIntervalType,
  type WireDateMilli,
} from '../transfer-data/contract';
import { TransferRequestFacade } from '../transfer-data/transfer-request.facade';
import { SelectMessagesComponent } from './select-messages.component';
import { TransferCardItemComponent } from './transfer-card-item.component';
import { intervalTypeKey } from './interval-keys';

/** All that makes up a transfer, and the button that sends it. */
@Component({
  selector: 'tmq-transfer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AmountPipe,
    DateOnlyPipe,
    DatePipe,
    IfFeatureEnabledDirective,
    KitAvatar,
    KitButton,
    KitCard,
    KitFailed,
    KitFooter,
    KitIcon,
    KitItem,
    KitPlaceholder,
    TransferCardItemComponent,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  templateUrl: './transfer.component.html',
})
export class TransferComponent {
  protected readonly typeKey = intervalTypeKey;
  private readonly facade = inject(TransferRequestFacade);
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);

  readonly editModes = input<TransferEditModes>();
  /** False from the press on the button until the bank has answered. */
  readonly editable = input(true);
  readonly confirmEnabled = input(false);
  readonly transferDateType = input<TransferDateType>('date');
  readonly selectedTransferIntervalType = input<TransferIntervalType>();
  /** The first day of a transfer that repeats. */
  readonly startDate = input<WireDateMilli>();

  readonly sourceAccountClicked = output<void>();
  readonly destinationAccountClicked = output<void>();
  readonly dateClicked = output<void>();
  readonly selectIntervalClicked = output<void>();
  readonly confirmClicked = output<void>();

  private readonly defaultValues = this.store.selectSignal(getDefaultValuesCall);
  protected readonly isLoading = computed(() => this.defaultValues().isLoading);
  /**
   * Tests for undefined and not for a falsy value, so that an error of any other kind counts as a
   * failure.
   */
  protected readonly hasFailed = computed(() => this.defaultValues().error !== undefined);
  protected readonly sourceAccount = this.store.selectSignal(getShownSourceAccount);
  protected readonly destination = this.store.selectSignal(getSelectedDestination);
  protected readonly transferDate = this.store.selectSignal(getTransferDate);
  private readonly knownRecipientDate = this.store.selectSignal(getRecipientDate);
  private readonly clearingTimeOption = this.store.selectSignal(getSelectedClearingTimeOption);
  private readonly clearingTimes = this.store.selectSignal(getClearingTimeOptions);
  /** Keeps its place while it is asked for. */
  protected readonly isRecipientDateComing = computed(() => this.clearingTimes().isLoading);
  /**
   * No date while new clearing times are loading or when the selected option is in fallback mode;
   * otherwise the one in the store. Without the first check the date of the previous answer would
   * stay on show during a new request.
   */
  protected readonly recipientDate = computed(() =>
    this.isRecipientDateComing() || this.clearingTimeOption()?.fallbackMode ? undefined : this.knownRecipientDate(),
  );
  /**
   * The empty text stands until the facade first emits; without it the signal would start as
   * undefined.
   */
  protected readonly sourceAccountMessage = toSignal(this.facade.sourceAccountMessage$, { initialValue: '' });
  protected readonly destinationAccountMessage = toSignal(this.facade.destinationAccountMessage$, { initialValue: '' });

  constructor() {
    const clearingTimes = inject(ClearingTimeOptionsUtil);
    const amount = this.store.selectSignal(getAmount);
    const isExpress = this.store.selectSignal(getExpressTransferSelected);
    // Reduced to yes or no so that the effect below reruns only when an amount appears or goes:
    // from 100 to 200 this stays true and asks for nothing new.
    const hasAmount = computed(() => !!amount());
    // The default values tell of no way that the money takes. Who has chosen one must hear when it has become impossible.
    effect(() => {
      // These three reads decide when the effect runs again. A transfer that repeats has another
      // date type than 'date' and asks for no clearing times here.
      if (!this.defaultValues().response || !hasAmount() || this.transferDateType() !== 'date') return;
      // Read untracked, so that switching express on or off does not by itself start a request.
      if (untracked(isExpress)) return;
      // The date is read untracked too: choosing another day does not rerun this effect. The
      // assertion relies on the store having a transfer date once the default values are there and
      // the type is 'date'.
      untracked(() => clearingTimes.requestClearingTimeOptions(of(fromWireDate(this.transferDate()!))));
    });
  }

  protected retryLoadDefaultValues(): void {
    // Nothing comes back here: loading, failure and answer are read from the store through
    // defaultValues.
    this.store.dispatch(defaultValuesRequest());
  }

  /**
   * The drawer gets both texts as they are at the press, and the field that was pressed as the
   * first one. Nothing is awaited or written back here; the messages shown on this page go on
   * coming from the facade.
   */
  protected editMessages(field: 'source' | 'destination'): void {
    this.overlays.showModal({
      flavor: 'drawer',
      size: 'medium',
      component: SelectMessagesComponent,
      componentProps: {
        sourceAccountText: this.sourceAccountMessage(),
        destinationAccountText: this.destinationAccountMessage(),
        firstField: field,
      },
    });
  }
}
