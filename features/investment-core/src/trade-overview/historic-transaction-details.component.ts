import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AmountService, DateOnlyPipe, FeatureTogglingService, FormatNumberService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, type KeyValueItem, KitKeyValues, KitTitle, ModalRef } from '@tx-q7700/kit';
import { take } from 'rxjs';
import { AmountFormats, InvestmentPdfService, NavigationService, ToastHelperService } from '../shell';
import { fileNameOf, type HistoricTransaction, toSafeFileName, TradeOverviewService } from '../gateway';
import { hasPrice, quantityKeyOf, TRANSACTION_DETAILS } from './transaction-texts';

/** One trade of the past, with its receipt and the way to its security. */
@Component({
  selector: 'cx3-historic-transaction-details',
  imports: [KitButton, KitCard, KitKeyValues, KitTitle, TranslatePipe],
  providers: [DateOnlyPipe],
  host: { class: 'kit-stack' },
  template: `
    <kit-title>{{ texts + '.title' | translate }}</kit-title>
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
          {{ texts + '.receipt' | translate }}
        </button>
      }
      <button kitButton attentionLevel="3" id="securityDetailsButton" (click)="goToSecurityDetails()">
        {{ texts + '.security-details' | translate }}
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

  protected readonly texts = TRANSACTION_DETAILS;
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
    const keyOf = (name: string) => `${TRANSACTION_DETAILS}.${name}`;
    const quantityKey = quantityKeyOf(transaction);
    const labels = ['security-name', 'security-isin', 'date', 'details', 'quantity-label', 'price'].map(keyOf);
    const texts = this.translate.instant([...labels, quantityKey], {
      count: this.numbers.formatNumber(transaction.quantity, '1.0-3'),
    }) as Record<string, string>;
    const row = (name: string, value: string | undefined) => ({ key: texts[keyOf(name)]!, values: [value ?? ''] });
    return [
      row('security-name', transaction.name),
      row('security-isin', transaction.isin),
      row('date', this.dates.transform(transaction.atDisposalDate.epochMilli)),
      row('details', transaction.description),
      row('quantity-label', texts[quantityKey]),
      ...(hasPrice(transaction) ? [row('price', this.amounts.formatAmount(transaction.quote, AmountFormats[0]))] : []),
    ];
  }
}
