import { ChangeDetectionStrategy, Component, DestroyRef, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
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
  ModalRef,
  Overlays,
} from '@tx-q7700/kit';
import { InvestmentModalsService, NavigationService, ToastHelperService, TrackTag } from '../core';
import { type OngoingTrade, SecuritiesService } from '../shared';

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

  protected readonly deletingTrade$ = signal(false);
  private didChange = false;

  constructor() {
    // A deletion that is still under way counts: the order may be gone.
    void this.modal.willClose.then(() => this.onClose()?.(this.didChange || this.deletingTrade$()));
  }

  protected openTradeEditModal(): void {
    const { id: orderId, securityId } = this.ongoingTrade();
    if (!orderId || !securityId) return;
    this.didChange = true;
    this.modals.showModal('EDIT_TRADE', { modalConfig: { componentProps: { orderId, securityId } } });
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
    this.deletingTrade$.set(true);
    this.securities
      .deleteOngoingTrade(this.ongoingTrade().id)
      .pipe(takeUntilDestroyed(this.lifetime))
      .subscribe({
        next: () => {
          this.didChange = true;
          this.deletingTrade$.set(false);
          void this.modal.close();
          this.toasts.showToast('investment.trading.delete-order.success-message', 'success');
        },
        error: () => {
          // It may be deleted all the same, or traded: the list has to be fetched again.
          this.didChange = true;
          this.deletingTrade$.set(false);
          this.toasts.showToast('investment.trading.delete-order.error-message', 'warning');
        },
      });
  }

  protected goToSecurityDetails(): void {
    this.navigation.goToSecurityWithId(this.ongoingTrade().securityId, { tag: TrackTag.ONGOING_TRADE_DETAILS });
    void this.modal.close();
  }
}
