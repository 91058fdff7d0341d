/*
 * Draws one debt as a row, with an icon for its category, its texts at the start and its amount at
 * the end. Two `accordion-list-item` elements share the row: the first is given only the title and
 * subtitle, the second only the amount. Both follow the same `isExpanded`, but only the first is a
 * header, so the amount doesn't turn bold with the title when the list is open.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitAvatar, KitIcon, KitItem } from '@tx-q7700/kit';
import { DebtCategory, type DebtItem } from '../contract';
import { AccordionListItemComponent } from './accordion-list-item.component';
import { DebtTitlePipe } from './debt-title.pipe';

@Component({
  selector: 'debt-accordion-list-item',
  imports: [AccordionListItemComponent, DebtTitlePipe, KitAvatar, KitIcon, KitItem],
  styles: `
    .semi-light-circle-border {
      border: var(--kit-line-width) solid var(--kit-line);
      background: none;
    }

    /* Takes the room of the arrow, so that the amounts are aligned with the sum. */
    .hidden {
      visibility: hidden;
      width: 1.125rem;
    }
  `,
  template: `
    <kit-item>
      <kit-avatar slot="start" class="semi-light-circle-border">
        @switch (debt().category) {
          @case (category.MORTGAGE) {
            <kit-icon name="home" />
          }
          @case (category.CREDIT_LOAN) {
            <kit-icon name="accounts-outline" />
          }
          @case (category.BUSINESS) {
            <kit-icon customName="business" />
          }
          @case (category.VEHICLE) {
            <kit-icon customName="car" />
          }
        }
      </kit-avatar>
      <accordion-list-item
        [isHeader]="true"
        [isExpanded]="isExpanded()"
        [title]="debt() | debtTitle"
        [subtitle]="debt().subtitle"
      />
      <accordion-list-item slot="end" [isExpanded]="isExpanded()" [isHeader]="false" [amount]="debt().amount" />
      <kit-icon slot="end" name="arrow-down" class="hidden" />
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DebtAccordionListItemComponent {
  readonly debt = input.required<DebtItem>();
  readonly isExpanded = input<boolean>();

  protected readonly category = DebtCategory;
}
