/*
 * Shows bids and asks side by side, or a text that explains their absence. The first data comes
 * from the parent through `firstLayer`. A refresh goes through the shared service, and its answer
 * covers the parent's data until the parent supplies a new `firstLayer`. `layer` picks between the
 * two, and the rows and the explanation are derived from it.
 */
import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, type Given } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitExpandable, KitIcon } from '@tx-q7700/kit';
import { skip } from 'rxjs';
import type { MarketDepth } from '../contract';
import { AmountFormats, InvestmentModalsService } from '../shell';
import { MarketDepthService } from './market-depth.service';

/** The best prices of buyers and sellers. The customer may first have to accept an agreement. */
@Component({
  selector: 'cx3-investment-market-depth',
  imports: [AmountPipe, DecimalPipe, KitButton, KitCard, KitExpandable, KitIcon, TranslatePipe],
  templateUrl: './market-depth.component.html',
  styles: `
    .kit-table :is(th, td) {
      padding-inline: 8px;
    }
    .kit-table :is(th, td):is(:first-child, :last-child) {
      padding-inline: 0;
    }
    /* Scrolls if the customer uses a large font. */
    .levels {
      overflow-x: auto;
    }
    .actions {
      display: grid;
      justify-items: start;
      gap: 12px;
      padding-block: 12px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketDepthComponent {
  private readonly modals = inject(InvestmentModalsService);
  private readonly service = inject(MarketDepthService);

  readonly firstLayer = input<MarketDepth | null>();
  readonly selectedSecurityId = input<Given>();

  readonly agreementAccepted = output();

  /**
   * `requireSync` works because the service's BehaviorSubject emits at once on subscription. A
   * stream without a current value would throw here.
   */
  protected readonly isLoading = toSignal(this.service.isLoadingMarketDepth$, { requireSync: true });
  /** The data that the customer has refreshed. Reset when the order screen loads new data. */
  private readonly renewed = linkedSignal<unknown, MarketDepth | null>({
    source: this.firstLayer,
    computation: () => null,
  });
  protected readonly layer = computed(() => this.renewed() ?? this.firstLayer());
  /** The prices of buyers and sellers in pairs, the best ones first. */
  protected readonly levels = computed(() => {
    const { bids = [], asks = [], agreementRequired } = this.layer() ?? {};
    if (agreementRequired) return [];
    // The longer side sets the number of rows. With three bids and one ask there are three rows,
    // and `ask` is undefined in the last two.
    return Array.from({ length: Math.max(bids.length, asks.length) }, (_, no) => ({
      bid: bids.at(no),
      ask: asks.at(no),
    }));
  });
  /** The text that explains why there are no prices. */
  protected readonly reason = computed(() => {
    const { bids, asks, agreementRequired } = this.layer() ?? {};
    if (agreementRequired) return 'investment.market-depth.agreement-required';
    // Empty lists mean that there are no orders. A missing list means that this isn't known, so
    // the text must not claim it.
    return bids && asks ? 'investment.market-depth.empty' : 'investment.market-depth.unknown';
  });
  protected readonly fee = AmountFormats[0];

  constructor() {
    // The service is shared and replays its cached value on subscription. `skip(1)` drops that
    // value, which could be older than `firstLayer`.
    this.service.marketDepth$.pipe(skip(1), takeUntilDestroyed()).subscribe((depth) => {
      // Ignores null and answers for another security, so prices already shown are not replaced by
      // the wrong ones.
      if (depth && depth.securityId === this.selectedSecurityId()) this.renewed.set(depth);
    });
  }

  protected refresh(): void {
    const securityId = this.selectedSecurityId();
    if (securityId) this.service.fetchMarketDepth(securityId);
  }

  protected openAgreement(): void {
    this.modals.askForAgreement('MARKET_DEPTH', () => this.agreementAccepted.emit());
  }
}
