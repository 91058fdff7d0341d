/*
 * Shows a card of rows that its caller supplies as an observable. That observable is the
 * resource's parameter: a new one replaces the subscription, and a reload, by the retry button or
 * by coming into view, subscribes to the same one again. Loaded rows take precedence over the
 * failure, and the placeholder fills the remaining time.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitFailed, KitItem, KitPlaceholder, KitSectionHeader } from '@tx-q7700/kit';
import type { Observable } from 'rxjs';
import { reloadInView } from '../gateway/request-cache';

/** All texts are translation keys or already formatted. */
export interface LoanDetailsItem {
  readonly title: string;
  /**
   * The view sends this through the `translate` pipe, which by default gives back a text it has no
   * entry for. That is how an amount such as 9,500 and a key can share the field.
   */
  readonly value: string;
  readonly emphasizeTitle?: boolean;
  readonly emphasizeValue?: boolean;
  readonly subTitle?: string;
  readonly subValue?: string;
}

@Component({
  selector: 'app-loan-details-view',
  imports: [KitCard, KitFailed, KitItem, KitPlaceholder, KitSectionHeader, TranslatePipe],
  template: `
    @if (headline(); as headline) {
      <kit-section-header [title]="headline | translate" />
    }
    <kit-card>
      @if (items.hasValue()) {
        @for (item of items.value(); track $index) {
          <kit-item size="sm">
            <h3 [class.kit-bold]="item.emphasizeTitle">{{ item.title | translate }}</h3>
            @if (item.subTitle) {
              <p>{{ item.subTitle | translate }}</p>
            }
            <div slot="end">
              <span class="kit-amount" [class.kit-bold]="item.emphasizeValue">{{ item.value | translate }}</span>
              @if (item.subValue) {
                <p>{{ item.subValue | translate }}</p>
              }
            </div>
          </kit-item>
        }
      } @else if (items.error()) {
        <kit-failed
          [what]="'housing.loan-details.these-details' | translate"
          [busy]="items.isLoading()"
          (retry)="items.reload()"
        />
      } @else {
        <kit-placeholder [what]="'housing.loan-details.these-details' | translate" />
      }
    </kit-card>
  `,
  styles: `
    :host {
      display: block;
    }
    /* Some values are texts, which need a second line if the text is large. */
    .kit-amount {
      white-space: normal;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoanDetailsViewComponent {
  readonly headline = input('');
  readonly items$ = input.required<Observable<readonly LoanDetailsItem[]>>();
  /**
   * A reload keeps the last rows on screen until its result comes. If it fails, `hasValue` turns
   * false and the failure replaces them.
   */
  protected readonly items = rxResource({ params: this.items$, stream: ({ params }) => params });

  constructor() {
    // `reloadInView` calls `inject`, so it has to run while the component is being constructed.
    reloadInView(this.items);
  }
}
