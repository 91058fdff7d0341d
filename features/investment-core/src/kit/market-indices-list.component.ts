/*
 * Loads the market indices as soon as it is created and lists them, with a checkmark on those
 * already in the comparison. Three signals steer the template: the loaded list, whether a request
 * is running and whether the last one failed. A failure replaces the list with a message whose
 * retry button runs the same loading again. A click on an index is only reported, and the page
 * decides what follows.
 */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, input, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitIcon, KitItem, KitLoading } from '@tx-q7700/kit';
import { finalize, take } from 'rxjs';
import { INFO_SERVICE, type MarketIndex } from '../contract';
import { FailedLoadingComponent } from './failed-loading.component';

/** The market indices that a security can be compared with. */
@Component({
  selector: 'cx3-investment-market-indices-list',
  imports: [FailedLoadingComponent, KitCard, KitIcon, KitItem, KitLoading, TranslatePipe],
  template: `
    <cx3-spinner-wrapper [loading]="loading()">
      <h3 class="kit-light kit-muted">
        {{ 'investment.securities.security-details.chart.search.index-title' | translate }}
      </h3>
      @if (failed()) {
        <cx3-investment-failed-loading
          title="investment.default-error-alert-title"
          message="investment.default-error-alert-message"
          (retry)="load()"
        />
      } @else {
        <kit-card>
          @for (index of indices(); track index.id) {
            @let isSelected = selectedSecurities().includes(index.id);
            <kit-item selectable [selected]="isSelected" (click)="onItemSelected(index)">
              <h3>{{ index.name }}</h3>
              @if (isSelected) {
                <kit-icon slot="end" name="checkmark-selected" />
              }
            </kit-item>
          }
        </kit-card>
      }
    </cx3-spinner-wrapper>
  `,
  styles: `
    .kit-light {
      margin-bottom: 12px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketIndicesListComponent {
  private readonly info = inject(INFO_SERVICE);
  private readonly lifetime = inject(DestroyRef);

  /** Shown until the indices have been loaded. */
  readonly marketIndices = input<readonly MarketIndex[]>([]);
  /** The ids of the securities that are already in the comparison. */
  readonly selectedSecurities = input<readonly string[]>([]);
  readonly marketIndexSelected = output<MarketIndex>();

  /**
   * Undefined means that nothing has been loaded yet. An empty list that was loaded is a real
   * result, and replaces the indices given by the page.
   */
  private readonly loaded = signal<readonly MarketIndex[] | undefined>(undefined);
  protected readonly indices = computed(() => this.loaded() ?? this.marketIndices());
  protected readonly loading = signal(true);
  protected readonly failed = signal(false);

  /**
   * The signals above are initialised before this body runs, so `load` can set them at once.
   */
  constructor() {
    this.load();
  }

  /**
   * Serves the first request and each retry. The old failure is cleared first, so the list takes
   * the place of the message while the new request runs. `take(1)` ends the request with its first
   * list, and `finalize` switches the loading state off after success as well as after an error.
   */
  protected load(): void {
    this.failed.set(false);
    this.loading.set(true);
    this.info
      .getMarketIndices()
      .pipe(
        take(1),
        finalize(() => this.loading.set(false)),
        takeUntilDestroyed(this.lifetime),
      )
      .subscribe({ next: (indices) => this.loaded.set(indices), error: () => this.failed.set(true) });
  }

  /**
   * Also emits for an index that is already selected. The checkmark changes only when the page
   * updates `selectedSecurities`.
   */
  protected onItemSelected(index: MarketIndex): void {
    this.marketIndexSelected.emit(index);
  }
}
