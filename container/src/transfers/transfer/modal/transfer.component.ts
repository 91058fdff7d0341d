/*
 * Shows a transfer from signals on the store and keeps its clearing times in step with the default
 * values and the amount. Once default values have arrived, an effect requests the clearing times,
 * and the answer returns through the store to the signals that the view reads. A second effect
 * checks the customer's messages against the limits in the same default values. The `editable`
 * input holds back both new requests and late notices while a payment is being sent.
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
import { filter, first, type Observable, of, switchMap, tap, timer } from 'rxjs';
import { ClearingTimeOptionsUtil } from '../clearing-time-options.util';
import {
  defaultValuesRequest,
  fromWireDate,
  getAmount,
  getClearingTimeOptions,
  getDefaultValuesCall,
  getDestinationAccountMessage,
  getExpressTransferSelected,
  getRecipientDate,
  getSelectedClearingTimeOption,
  getSelectedDestination,
  getShownSourceAccount,
  getSourceAccountMessage,
  getTransferDate,
  isCreditorReference,
  showToast,
  type TransferDateType,
  type TransferDefaultValues,
  type TransferEditModes,
  type TransferIntervalType,
  type WireDateMilli,
} from '../contract';
import { TransferRequestFacade } from '../transfer-request.facade';
import { SelectMessagesComponent } from './select-messages.component';
import { TransferCardItemComponent } from './transfer-card-item.component';
import { intervalTypeKey } from './interval-keys';

/** In milliseconds: waits until the customer has stopped typing the amount. */
const TYPING_PAUSE = 500;

/** Shows the details of a transfer, and the button that sends it. */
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
  private readonly clearingTimesUtil = inject(ClearingTimeOptionsUtil);
  private readonly facade = inject(TransferRequestFacade);
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);

  readonly editModes = input<TransferEditModes>();
  /** False from the press on the button until the bank has answered. */
  readonly editable = input(true);
  readonly confirmEnabled = input(false);
  /**
   * Clearing times are loaded only for 'date'; with another type the effect in the constructor
   * stops early.
   */
  readonly transferDateType = input<TransferDateType>('date');
  readonly selectedTransferIntervalType = input<TransferIntervalType>();
  /** The first date of a recurring transfer. */
  readonly startDate = input<WireDateMilli>();

  readonly sourceAccountClicked = output<void>();
  readonly destinationAccountClicked = output<void>();
  readonly dateClicked = output<void>();
  readonly selectIntervalClicked = output<void>();
  readonly confirmClicked = output<void>();

  /**
   * Shared by the loading and error states and by both effects, so a new response updates them
   * together.
   */
  private readonly defaultValues = this.store.selectSignal(getDefaultValuesCall);
  protected readonly isLoading = computed(() => this.defaultValues().isLoading);
  protected readonly hasFailed = computed(() => this.defaultValues().error !== undefined);
  protected readonly sourceAccount = this.store.selectSignal(getShownSourceAccount);
  protected readonly destination = this.store.selectSignal(getSelectedDestination);
  protected readonly transferDate = this.store.selectSignal(getTransferDate);
  private readonly knownRecipientDate = this.store.selectSignal(getRecipientDate);
  protected readonly isExpress = this.store.selectSignal(getExpressTransferSelected);
  protected readonly clearingTimeOption = this.store.selectSignal(getSelectedClearingTimeOption);
  private readonly clearingTimes = this.store.selectSignal(getClearingTimeOptions);
  /** While the recipient's date is loading, an empty line keeps its space. */
  protected readonly isRecipientDateComing = computed(() => this.clearingTimes().isLoading);
  /**
   * The date in the store is held back while new clearing times load and in fallback mode, so it
   * isn't shown when it may not apply.
   */
  protected readonly recipientDate = computed(() =>
    this.isRecipientDateComing() || this.clearingTimeOption()?.fallbackMode ? undefined : this.knownRecipientDate(),
  );
  /**
   * The empty start value keeps this a string until the facade emits.
   */
  protected readonly sourceAccountMessage = toSignal(this.facade.sourceAccountMessage$, { initialValue: '' });
  protected readonly destinationAccountMessage = toSignal(this.facade.destinationAccountMessage$, { initialValue: '' });
  /**
   * The typed texts serve only the length check; the drawer is filled from the facade's messages
   * above.
   */
  private readonly typedSourceMessage = this.store.selectSignal(getSourceAccountMessage);
  private readonly typedDestinationMessage = this.store.selectSignal(getDestinationAccountMessage);

  constructor() {
    // For an express transfer, going from 100 to 200 changes `asksFor` and loads again. Otherwise
    // it stays true and nothing reloads. The express choice is read untracked, so switching it
    // doesn't start a load by itself.
    const amount = this.store.selectSignal(getAmount);
    // The fee of an express transfer depends on the amount.
    const asksFor = computed(() => (untracked(this.isExpress) ? amount()?.amount : !!amount()));
    // Set only when a run gets past the guard, so the first amount entered after new default
    // values is also asked for without a pause.
    let lastDefaults: unknown;
    // The default values don't include the clearing times, so load them as well.
    effect((onCleanup) => {
      const defaults = this.defaultValues().response;
      if (!defaults || !asksFor() || this.transferDateType() !== 'date') return;
      // The same response object means that something else, such as the amount, caused this run,
      // so it waits. New default values are a new object and go ahead at once.
      const isTyping = defaults === lastDefaults;
      lastDefaults = defaults;
      // `editable` is read after the pause, so a press on the button within those 500 ms drops the
      // request.
      const call$ = (isTyping ? timer(TYPING_PAUSE) : of(0)).pipe(
        // A payment that has started loads the clearing times itself.
        filter(() => this.editable()),
        switchMap(() => this.askForClearingTimes()),
      );
      // `of(0)` emits during the subscribe call itself. Without `untracked`, the signals read
      // further down, such as the transfer date and the express choice, would become triggers of
      // this effect.
      const call = untracked(() => call$.subscribe());
      // Runs before the next run and when the component is destroyed. Another digit therefore
      // cancels the pending timer, and an outdated request can no longer show its toast.
      onCleanup(() => call.unsubscribe());
    });
    // The messages are read untracked, so the check runs when default values arrive and not while
    // the customer is typing.
    effect(() => {
      const limits = this.defaultValues().response;
      if (limits && untracked(() => this.isMessageTooLong(limits)))
        this.store.dispatch(showToast({ messageKey: 'transfer.toast.message-cut' }));
    });
  }

  /** Whether a text of the customer is too long for the new accounts, which may have lower limits. */
  private isMessageTooLong({ source, destination }: TransferDefaultValues): boolean {
    // A missing limit counts as no limit. A text of exactly the maximum length passes: with a
    // limit of 20, only 21 characters or more are too long.
    const isLonger = (text: string, { maxLength = Infinity }) => text.length > maxLength;
    const toRecipient = this.typedDestinationMessage();
    // A creditor reference is exempt from the limit, but only in the message to the recipient.
    return (
      isLonger(this.typedSourceMessage(), source) ||
      (isLonger(toRecipient, destination) && !isCreditorReference(toRecipient))
    );
  }

  /** Loads the clearing times. Tells the customer if an express transfer was chosen and is no longer possible. */
  private askForClearingTimes(): Observable<unknown> {
    // Read before the request, because the answer can change the selection in the store; the
    // comparison below needs the earlier value.
    const wasExpress = this.isExpress();
    this.clearingTimesUtil.requestClearingTimeOptions(of(fromWireDate(this.transferDate()!)));
    // `select` emits the current state at once, so this must come after the request and relies on
    // the options being marked as loading by then. Otherwise `first` would accept the earlier
    // answer.
    return this.store.select(getClearingTimeOptions).pipe(
      first(({ isLoading }) => !isLoading),
      tap(() => {
        // `editable` is checked again because a payment may have started while the answer was on
        // its way.
        if (wasExpress && !this.isExpress() && this.editable())
          this.store.dispatch(showToast({ messageKey: 'transfer.toast.express-not-possible' }));
      }),
    );
  }

  protected retryLoadDefaultValues(): void {
    // Only the default values are requested here; their arrival makes the first effect load the
    // clearing times.
    this.store.dispatch(defaultValuesRequest());
  }

  protected editMessages(field: 'source' | 'destination'): void {
    // The drawer receives the texts as they are when it opens, not the signals, so later changes
    // don't reach it through these props.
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
