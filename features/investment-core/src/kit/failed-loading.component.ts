import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitEmptyState, KitFailed } from '@tx-q7700/kit';

/** Stands where something could not be loaded; the page offers to try again by itself. */
@Component({
  selector: 'cx3-investment-failed-loading',
  imports: [KitEmptyState, TranslatePipe],
  host: { '[attr.title]': 'null' },
  template: `
    <kit-empty-state
      iconName="warning"
      themeColor="warning"
      [title]="title() || 'investment.default-empty-state-title' | translate"
      [subtitle]="message() || 'investment.default-empty-state-message' | translate"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FailedLoadingComponent {
  /** Both are translation keys. */
  readonly title = input<string>();
  readonly message = input<string>();
}

/** Stands in place of a page that could not be loaded. */
@Component({
  selector: 'cx3-failed-page',
  imports: [KitFailed, TranslatePipe],
  host: { style: 'display: contents' },
  template: `
    <kit-failed
      size="page"
      [title]="'investment.default-empty-state-title' | translate"
      [subtitle]="'investment.default-empty-state-message' | translate"
      (retry)="retry.emit()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FailedPageComponent {
  readonly retry = output();
}
