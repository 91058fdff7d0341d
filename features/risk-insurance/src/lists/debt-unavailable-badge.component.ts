/*
 * Puts a badge in the danger colour in front of a text. The text comes from the parent, which also
 * decides whether the row is there at all, so the component keeps no state.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitBadge, KitItem } from '@tx-q7700/kit';

/** Says that some debts could not be loaded. */
@Component({
  selector: 'debt-unavailable-badge',
  imports: [KitBadge, KitItem],
  styles: `
    p {
      display: flex;
      gap: var(--kit-space-xs);
      align-items: baseline;
    }
  `,
  template: `
    <kit-item size="xs">
      <p><kit-badge id="badge" themeColor="danger" />{{ text() }}</p>
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DebtUnavailableBadgeComponent {
  readonly text = input<string>();
}
