import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Orders } from '@tx-q7700/corvelle-sdk';
import {
  KitButton,
  KitCard,
  KitFailed,
  KitFlag,
  KitFooter,
  KitIcon,
  KitItem,
  KitKeyValues,
  KitLoadingOverlay,
  KitMenu,
  KitTitle,
  loadInView,
  ModalRef,
  type Outcome,
  Overlays,
} from '@tx-q7700/kit';
import { catchError, finalize, map, of, throwError } from 'rxjs';
import { InvestmentModalsService, NavigationService, ToastHelperService, TrackTag } from '../shell';
import { type OngoingTrade, SecuritiesService, TradeOverviewHttpService } from '../gateway';

/**
 * After status 409 the outcome is usually unknown. With a message, it means that the bank has refused to delete the
 * order.
 */
const orRefused = (error: { message?: string; status?: number } | null) =>
  error?.status === 409 && error.message ? of('refused' as const) : throwError(() => error);

const OUTCOMES: Readonly<Record<Outcome, Parameters<ToastHelperService['showToast']>>> = {
  done: ['investment.trading.delete-order.success-message', 'success'],
  refused: ['investment.trading.delete-order.error-message'],
  unknown: ['investment.trading.delete-order.unknown-message'],
};

/** The details of an open order, with buttons to change it, to delete it and to open its security. */
@Component({
  selector: 'cx3-ongoing-trade-details',
  imports: [
    KitButton,
    KitCard,
    KitFailed,
    KitFlag,
    KitFooter,
    KitIcon,
    KitItem,
    KitKeyValues,
    KitLoadingOverlay,
    KitMenu,
    KitTitle,
    TranslatePipe,
  ],
  templateUrl: './ongoing-trade-details.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OngoingTradeDetailsComponent {
  private readonly http = inject(TradeOverviewHttpService);
  private readonly lifetime = inject(DestroyRef);
  private readonly modal = inject(ModalRef);
  private readonly modals = inject(InvestmentModalsService);
  private readonly navigation = inject(NavigationService);
  private readonly orders = inject(Orders);
  private readonly overlays = inject(Overlays);
  private readonly securities = inject(SecuritiesService);
  private readonly toasts = inject(ToastHelperService);
  private readonly translate = inject(TranslateService);

  readonly ongoingTrade = input.required<OngoingTrade>();
  readonly showSecurityDetailsButton = input(false);
  /** Called when the drawer closes. `didChange` is true if the order may have changed. */
  readonly onClose = input<(didChange: boolean) => void>();

  protected readonly trade = linkedSignal(() => this.ongoingTrade());
  protected readonly details = computed(() =>
    (this.trade().detailValues ?? []).flatMap(({ key, values }) => (values ? [{ key, values }] : [])),
  );
  protected readonly deletingTrade$ = signal(false);
  private readonly isReading = signal(false);
  /** True if the order may have changed, but could not be loaded again. */
  protected readonly hasFailed = signal(false);
  protected readonly isBusy = computed(() => this.deletingTrade$() || this.isReading());
  private didChange = false;
  private isEditing = false;

  constructor() {
    // When the customer returns, loads the order again, because it may have been traded.
    let isNew = true;
    loadInView(() => {
      if (!isNew && !this.isEditing) this.readAgain();
      isNew = false;
    });
    void this.modal.willClose.then(() => this.onClose()?.(this.didChange));
  }

  protected openTradeEditModal(): void {
    const ongoingTrade = this.trade();
    const { id: orderId, securityId } = ongoingTrade;
    if (!orderId || !securityId) return;
    this.didChange = true;
    this.isEditing = true;
    this.modals.showModal('EDIT_TRADE', {
      modalConfig: { componentProps: { orderId, securityId, ongoingTrade } },
      onCloseCallback: () => {
        this.isEditing = false;
        this.readAgain();
      },
    });
  }

  protected async showDeleteAlert(): Promise<void> {
    const text = (key: string) => this.translate.instant(key) as string;
    const isConfirmed = await this.overlays.showAlert({
      title: text('investment.ongoing-trade-details.delete-alert.title'),
      message: text('investment.ongoing-trade-details.delete-alert.message'),
      okBtn: { text: text('investment.ongoing-trade-details.delete-alert.ok-btn'), isDestructive: true },
      cancelBtn: text('investment.ongoing-trade-details.delete-alert.cancel-btn'),
      icon: { name: 'trash', themeColor: 'danger' },
    });
    await this.handleAlertResult(isConfirmed);
  }

  protected async handleAlertResult(isConfirmed: boolean): Promise<void> {
    if (!isConfirmed) return;
    const { id, securityName: security } = this.trade();
    this.didChange = true;
    this.deletingTrade$.set(true);
    const name = this.translate.instant('investment.ongoing-trade-details.delete-name', { security }) as string;
    // There is no `checkIfDone`: if the order is no longer in the list, it may have been traded instead of deleted.
    const deleted$ = this.securities.deleteOngoingTrade(`${id}`).pipe(
      map(() => 'done' as const),
      catchError(orRefused),
    );
    const { outcome, wasShownElsewhere } = await this.orders.place(
      { name, about: `trade ${id}`, change: 'delete' },
      ({ send }) => send(deleted$, (outcome) => outcome),
    );
    this.deletingTrade$.set(false);
    if (!wasShownElsewhere) this.toasts.showToast(...OUTCOMES[outcome as Outcome]);
    if (outcome === 'done') await this.modal.close();
    else this.readAgain();
  }

  protected goToSecurityDetails(): void {
    this.navigation.goToSecurityWithId(this.trade().securityId, { tag: TrackTag.ONGOING_TRADE_DETAILS });
    void this.modal.close();
  }

  /** Loads the order again. Closes the drawer if the order no longer exists. */
  protected readAgain(): void {
    this.isReading.set(true);
    this.http
      .getOngoingTrades()
      .pipe(
        takeUntilDestroyed(this.lifetime),
        finalize(() => this.isReading.set(false)),
      )
      .subscribe({
        next: (trades) => {
          const trade = trades.find(({ id }) => id === this.trade().id);
          this.hasFailed.set(false);
          if (trade) this.trade.set(trade);
          else void this.modal.close();
        },
        error: () => this.hasFailed.set(this.didChange),
      });
  }
}
