/*
 * Shows a group as a heading row with its sum, and its entries below while it is open. The open
 * state belongs to the directive on the wrapper; the template reads it through `#area` to choose
 * the arrow and the bold title, and to decide whether the entries are rendered at all. Projected
 * content comes above the heading and stays visible when the group is closed.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitItem } from '@tx-q7700/kit';
import { ExpandableAreaDirective } from '../../shared/expandable-area.directive';
import { AccountStatementDefaultItemComponent, type StatementEntry } from './account-statement-default-item.component';

/** A group of entries with their sum. */
export interface EntriesGroup {
  /** A translation key. */
  listTitle?: string;
  /** The formatted sum. */
  amount?: string;
  /**
   * Titles must be unique within a group, because the template tracks the entries by them.
   */
  items: readonly StatementEntry[];
}

@Component({
  selector: 'account-statement-accordion',
  imports: [AccountStatementDefaultItemComponent, ExpandableAreaDirective, KitItem, TranslatePipe],
  template: `
    @let group = content();
    <div expandableArea #area="expandableArea">
      @let isExpanded = area.isExpanded();
      <ng-content />
      <kit-item
        class="expandable-heading"
        [attr.aria-expanded]="isExpanded || null"
        [selectable]="isExpanded"
        [disclosure]="isExpanded ? 'arrow-up' : 'arrow-down'"
      >
        @if (group.listTitle) {
          <h3 [class.kit-bold]="isExpanded">{{ group.listTitle | translate }}</h3>
        }
        @if (group.amount) {
          <span slot="end" class="kit-amount">{{ group.amount }}</span>
        }
      </kit-item>
      @if (isExpanded) {
        <div class="kit-fade-in">
          @for (item of group.items; track item.title) {
            <account-statement-default-item [item]="item" />
          }
        </div>
      }
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountStatementAccordionComponent {
  /**
   * Title and sum may be missing; the heading row then leaves that part out.
   */
  readonly content = input.required<EntriesGroup>();
}
