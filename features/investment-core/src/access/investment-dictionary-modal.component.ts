import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitEmptyState, KitExpandable, KitPlaceholder, KitTitle } from '@tx-q7700/kit';
import { take } from 'rxjs';
import { InvestmentRestUrls } from '../contract';
import { InvestmentGateway } from '../shared/data/investment-gateway';

interface DictionaryEntry {
  id: string;
  title: string;
  text: string;
}

/** What the words mean that investors use. */
@Component({
  selector: 'cx3-investment-dictionary-modal',
  imports: [KitCard, KitEmptyState, KitExpandable, KitPlaceholder, KitTitle, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <kit-title>{{ 'investment.dictionary-title' | translate }}</kit-title>
    @if (hasFailed()) {
      <kit-empty-state
        iconName="warning"
        themeColor="warning"
        [title]="'investment.default-empty-state-title' | translate"
        [subtitle]="'investment.default-empty-state-message' | translate"
        (retry)="load()"
      />
    } @else if (entries(); as entries) {
      <p>{{ 'investment.dictionary-subtitle' | translate }}</p>
      <kit-card>
        @for (entry of entries; track entry.id) {
          <kit-expandable [title]="entry.title">
            <p class="kit-pre-line">{{ entry.text }}</p>
          </kit-expandable>
        }
      </kit-card>
    } @else {
      <kit-card><kit-placeholder shape="rows" /></kit-card>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvestmentDictionaryModalComponent {
  private readonly gateway = inject(InvestmentGateway);
  private readonly lifetime = inject(DestroyRef);
  protected readonly entries = signal<readonly DictionaryEntry[] | undefined>(undefined);
  protected readonly hasFailed = signal(false);

  constructor() {
    this.load();
  }

  protected load(): void {
    this.hasFailed.set(false);
    this.gateway
      .get<DictionaryEntry[]>(InvestmentRestUrls.dictionary.all)
      .pipe(take(1), takeUntilDestroyed(this.lifetime))
      .subscribe({ next: (entries) => this.entries.set(entries), error: () => this.hasFailed.set(true) });
  }
}
