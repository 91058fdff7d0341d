/*
 * Fetches the investment terms, checks the shape of the answer and shows each term as an
 * expandable entry. `Loaded` carries the state between `load` and the template, which shows a
 * retry after a failure, the entries once there is a value, and a placeholder until then.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { id, list, record, text, understand } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitExpandable, KitPlaceholder, KitTitle } from '@tx-q7700/kit';
import { InvestmentRestUrls } from '../contract';
import { Loaded } from '../shell';
import { FailedLoadingComponent } from '../kit';
import { required } from '../gateway/data/answers';
import { InvestmentGateway } from '../gateway/data/investment-gateway';

/**
 * The template tracks entries by `id`, so ids have to be unique within the list.
 */
interface DictionaryEntry {
  id: string;
  title: string;
  text: string;
}

/**
 * Describes the expected answer: a list that must be present, with these three fields in each
 * record. A new field in `DictionaryEntry` has to be added here too.
 */
const dictionary = required(list(record<DictionaryEntry>({ id, title: text, text })));

/** A dictionary of investment terms. */
@Component({
  selector: 'cx3-investment-dictionary-modal',
  imports: [FailedLoadingComponent, KitCard, KitExpandable, KitPlaceholder, KitTitle, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <kit-title>{{ 'investment.dictionary-title' | translate }}</kit-title>
    @if (entries.hasFailed()) {
      <cx3-investment-failed-loading (retry)="load()" />
    } @else if (entries.value(); as entries) {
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
  protected readonly entries = new Loaded<readonly DictionaryEntry[]>();

  constructor() {
    this.load();
  }

  protected load(): void {
    // The answer passes through `understand` before it reaches `entries`, so the template works
    // with checked entries rather than the raw answer. The retry button runs this same path again.
    this.entries.load(this.gateway.get(InvestmentRestUrls.dictionary.all).pipe(understand(dictionary)));
  }
}
