import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { KitPage, KitSegments, loadInView, type SegmentItem } from '@tx-q7700/kit';
import { map } from 'rxjs';
import { ErrorDisplayComponent, SpinnerWrapperComponent } from '../../core';
import { CurrencyCalculatorComponent } from './currency-calculator.component';
import { CurrencyExchangeRatesListComponent } from './currency-exchange-rates-list.component';
import { getDisclaimer, getError, getUpdated, isLoading, loadCurrencies } from './currency.store';

export enum CurrencyTabOption {
  CALCULATOR = 'CALCULATOR',
  CURRENCY_LIST = 'CURRENCY_LIST',
}

interface CurrencySegment extends SegmentItem {
  id: CurrencyTabOption;
}

const textKeys = {
  [CurrencyTabOption.CALCULATOR]: 'currency.segmentedControlButton1',
  [CurrencyTabOption.CURRENCY_LIST]: 'currency.segmentedControlButton2',
};

/** The currency converter, and the rates that it uses. */
@Component({
  selector: 'tmq-currency-overview',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CurrencyCalculatorComponent,
    CurrencyExchangeRatesListComponent,
    ErrorDisplayComponent,
    KitPage,
    KitSegments,
    SpinnerWrapperComponent,
    TranslatePipe,
  ],
  template: `
    <kit-page [title]="'currency.title' | translate">
      <tmq-spinner-wrapper timingKey="tmq-team-2_currency-overview" [loading]="isLoading()">
        @if (error(); as error) {
          <tmq-error-display [error]="error" (retrySelect)="loadCurrencies()" />
        } @else if (segments(); as segments) {
          <div class="kit-stack">
            <kit-segments
              [attr.aria-label]="'currency.title' | translate"
              [items]="segments"
              [selectedIndex]="segments.indexOf(selectedSegment()!)"
              (segmentSelect)="onSegmentSelect($event)"
            />
            @switch (selectedSegment()?.id) {
              @case ('CALCULATOR') {
                <tmq-currency-calculator [updated]="updated()" [disclaimer]="disclaimer()" />
              }
              @case ('CURRENCY_LIST') {
                <tmq-currency-exchange-rates-list [updated]="updated()" [disclaimer]="disclaimer()" />
              }
            }
          </div>
        }
      </tmq-spinner-wrapper>
    </kit-page>
  `,
})
export class CurrencyOverviewComponent {
  private readonly store = inject(Store);
  private readonly chosen = signal<CurrencySegment | undefined>(undefined);

  protected readonly isLoading = this.store.selectSignal(isLoading);
  protected readonly error = this.store.selectSignal(getError);
  protected readonly updated = this.store.selectSignal(getUpdated);
  protected readonly disclaimer = this.store.selectSignal(getDisclaimer);

  protected readonly segments = toSignal(
    inject(TranslateService)
      .get(Object.values(textKeys))
      .pipe(
        map((texts: Record<string, string>) =>
          Object.values(CurrencyTabOption).map((id): CurrencySegment => ({ id, text: texts[textKeys[id]]! })),
        ),
      ),
  );
  protected readonly selectedSegment = computed(() => this.chosen() ?? this.segments()?.[0]);

  constructor() {
    let isOpened = false;
    loadInView(() => {
      if (isOpened && !this.isLoading() && !this.error()) this.store.dispatch(loadCurrencies({}));
      else this.loadCurrencies();
      isOpened = true;
    });
  }

  protected loadCurrencies(): void {
    this.store.dispatch(loadCurrencies({ initialBaseAmount: 100 }));
  }

  protected onSegmentSelect(segment: CurrencySegment): void {
    this.chosen.set(segment);
  }
}
