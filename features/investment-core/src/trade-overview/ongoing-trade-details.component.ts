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
import { isRefused } from '@tx-q7700/corvelle-sdk';
import {
  KitButton,
  KitCard,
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
  Overlays,
} from '@tx-q7700/kit';
import { finalize } from 'rxjs';
import { InvestmentModalsService, NavigationService, ToastHelperService, TrackTag } from '../core';
import { type OngoingTrade, SecuritiesService, TradeOverviewHttpService } from '../shared';

const TEXTS = 'investment.ongoing-trade-details.';

/** One open order, with the ways to change it, delete it and look at its security. */
@Component({
  selector: 'cx3-ongoing-trade-details',
  imports: [
    KitButton,
    KitCard,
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
  private readonly overlays = inject(Overlays);
  private readonly securities = inject(SecuritiesService);
  private readonly toasts = inject(ToastHelperService);
  private readonly translate = inject(TranslateService);

  readonly ongoingTrade = input.required<OngoingTrade>();
  readonly showSecurityDetailsButton = input(false);
  /** Told whether the order may be another now. */
  readonly onClose = input<(didChange: boolean) => void>();

  protected readonly trade = linkedSignal(() => this.ongoingTrade());
  protected readonly deletingTrade$ = signal(false);
  private readonly isReading = signal(false);
  protected readonly isBusy = computed(() => this.deletingTrade$() || this.isReading());
  private didChange = false;
  private isEditing = false;

  constructor() {
    // It may be traded while the customer looks elsewhere.
    let isNew = true;
    loadInView(() => {
      if (!isNew && !this.isEditing) this.readAgain();
      isNew = false;
    });
    // The customer has to learn what became of a deletion.
    this.modal.canDismiss = () => !this.deletingTrade$();
    void this.modal.willClose.then(() => this.onClose()?.(this.didChange));
  }

  protected openTradeEditModal(): void {
    const { id: orderId, securityId } = this.trade();
    if (!orderId || !securityId) return;
    this.didChange = true;
    this.isEditing = true;
    this.modals.showModal('EDIT_TRADE', {
      modalConfig: { componentProps: { orderId, securityId } },
      onCloseCallback: () => {
        this.isEditing = false;
        this.readAgain();
      },
    });
  }

  protected async showDeleteAlert(): Promise<void> {
    const text = (key: string) => this.translate.instant(`${TEXTS}delete-alert.${key}`) as string;
    const isConfirmed = await this.overlays.showAlert({
      title: text('title'),
      message: text('message'),
      okBtn: { text: text('ok-btn'), isDestructive: true },
      cancelBtn: text('cancel-btn'),
      icon: { name: 'trash', themeColor: 'danger' },
    });
    this.handleAlertResult(isConfirmed);
  }

  protected handleAlertResult(isConfirmed: boolean): void {
    if (!isConfirmed || this.deletingTrade$()) return;
    this.didChange = true;
    this.deletingTrade$.set(true);
    this.securities
      .deleteOngoingTrade(this.trade().id)
      .pipe(finalize(() => this.deletingTrade$.set(false)))
      .subscribe({
        next: () => {
          void this.modal.close();
          this.toasts.showToast('investment.trading.delete-order.success-message', 'success');
        },
        error: (failure: { status?: number }) => {
          // When a connection breaks, browsers send their request again: the first one may have deleted what is gone by now.
          const isKnown = isRefused(failure) && failure.status !== 404;
          const outcome = isKnown ? 'error' : 'unknown';
          this.toasts.showToast(`investment.trading.delete-order.${outcome}-message`, 'warning');
          this.readAgain();
        },
      });
  }

  protected goToSecurityDetails(): void {
    this.navigation.goToSecurityWithId(this.trade().securityId, { tag: TrackTag.ONGOING_TRADE_DETAILS });
    void this.modal.close();
  }

  /** The order may be changed, traded or gone; then there is nothing left to show. */
  private readAgain(): void {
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
          if (trade) this.trade.set(trade);
          else void this.modal.close();
        },
        error: () => undefined,
      });
  }
}
