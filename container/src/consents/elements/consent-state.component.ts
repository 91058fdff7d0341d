import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Shows in the row of a consent whether the customer has given it. */
@Component({
  selector: 'tmq-consent-state',
  imports: [TranslatePipe],
  template: `{{ (isGiven() ? 'permission-page.given' : 'permission-page.not-given') | translate }}`,
  styles: `
    :host {
      white-space: nowrap;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConsentStateComponent {
  readonly isGiven = input(false, { transform: booleanAttribute });
}
