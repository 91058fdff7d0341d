import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AmountService, DateOnlyPipe, FeatureTogglingService, FormatNumberService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, type KeyValueItem, KitKeyValues, KitTitle, ModalRef } from '@tx-q7700/kit';
import { take } from 'rxjs';
import { AmountFormats, InvestmentPdfService, NavigationService, ToastHelperService } from '../shell';
import { fileNameOf, type HistoricTransaction, toSafeFileName, TradeOverviewService } from '../gateway';
import { hasPrice, quantityKeyOf } from './transaction-texts';

/** The details of an earlier trade, with buttons to its receipt and its security. */
@Component({
  selector: 'cx3-historic-transaction-details',
  imports: [KitButton, KitCard, KitKeyValues, KitTitle, TranslatePipe],
  providers: [DateOnlyPipe],
  host: { class: 'kit-stack' },
  template: `
    <kit-title>{{ 'trade-overview.historic-transactions.transaction-details.title' | translate }}</kit-title>
    <kit-card flat><kit-key-values [items]="rows()" /></kit-card>
    <div class="buttons">
      @if (receiptEnabled() && transaction().tradeOrderNo) {
        <button
          kitButton
          attentionLevel="3"
          data-testid="receipt"
          [class.is-busy]="loading()"
          [attr.aria-busy]="loading()"
          (click)="showReceipt()"
        >
          {{ 'trade-overview.historic-transactions.transaction-details.receipt' | translate }}
        </button>
      }
      <button kitButton attentionLevel="3" id="securityDetailsButton" (click)="goToSecurityDetails()">
        {{ 'trade-overview.historic-transactions.transaction-details.security-details' | translate }}
      </button>
    </div>
  `,
  styles: `
    .buttons {
      display: flex;
      flex-wrap: wrap;
      gap: 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HistoricTransactionDetailsComponent {
  private readonly amounts = inject(AmountService);
  private readonly dates = inject(DateOnlyPipe);
  private readonly lifetime = inject(DestroyRef);
  private readonly modal = inject(ModalRef);
  private readonly navigation = inject(NavigationService);
  private readonly numbers = inject(FormatNumberService);
  private readonly overview = inject(TradeOverviewService);
  private readonly pdfs = inject(InvestmentPdfService);
  private readonly toasts = inject(ToastHelperService);
  private readonly translate = inject(TranslateService);

  readonly transaction = input.required<HistoricTransaction>();

  protected readonly receiptEnabled = toSignal(
    inject(FeatureTogglingService).isFeatureEnabled('transaction-note.export.RELEASE'),
    { initialValue: false },
  );
  protected readonly loading = signal(false);
  protected readonly rows = computed(() => this.rowsOf(this.transaction()));

  protected showReceipt(): void {
    if (this.loading()) return;
    const { tradeOrderNo } = this.transaction();
    this.loading.set(true);
    this.overview
      .generateReceipt(tradeOrderNo)
      .pipe(take(1), takeUntilDestroyed(this.lifetime))
      .subscribe({
        next: (answer) => {
          this.loading.set(false);
          const name = toSafeFileName(fileNameOf(answer), `${tradeOrderNo}.pdf`);
          if (answer.body) void this.pdfs.showPdf(answer.body, name);
        },
        error: () => {
          this.loading.set(false);
          this.toasts.showToast();
        },
      });
  }

  protected goToSecurityDetails(): void {
    this.navigation.goToSecurityWithId(this.transaction().securityId);
    void this.modal.close();
  }

  private rowsOf(transaction: HistoricTransaction): KeyValueItem[] {
    const text = (key: string, values?: object) => this.translate.instant(key, values) as string;
    const row = (key: string, value: string | undefined) => (value ? [{ key: text(key), values: [value] }] : []);
    const quantityKey = quantityKeyOf(transaction);
    const count = this.numbers.formatNumber(transaction.quantity, '1.0-3');
    return [
      ...row('trade-overview.historic-transactions.transaction-details.security-name', transaction.name),
      ...row('trade-overview.historic-transactions.transaction-details.security-isin', transaction.isin),
      ...row(
        'trade-overview.historic-transactions.transaction-details.date',
        this.dates.transform(transaction.atDisposalDate?.epochMilli),
      ),
      ...row('trade-overview.historic-transactions.transaction-details.details', transaction.description),
      ...row(
        'trade-overview.historic-transactions.transaction-details.quantity-label',
        quantityKey && text(quantityKey, { count }),
      ),
      ...(hasPrice(transaction)
        ? row(
            'trade-overview.historic-transactions.transaction-details.price',
            this.amounts.formatAmount(transaction.quote, AmountFormats[0]),
          )
        : []),
    ];
  }
}
