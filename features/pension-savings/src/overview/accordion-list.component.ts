/*
 * Shows a projected summary and below it a heading with the list of schemes. Whether the list is
 * open is known to the `expandableArea` directive; the template reads it through `area` to choose
 * the arrow and to create or remove the rows. The summary lies outside that condition and stays
 * visible when the list is closed.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitItem } from '@tx-q7700/kit';
import type { SavingsItem } from '../data';
import { ExpandableAreaDirective } from '../shared/expandable-area.directive';
import { PensionSavingsAccordionItemComponent } from './pension-savings-accordion-item.component';

/** The list of pension schemes, with a summary above it. */
@Component({
  selector: 'accordion-list',
  imports: [ExpandableAreaDirective, KitCard, KitItem, PensionSavingsAccordionItemComponent, TranslatePipe],
  styles: `
    .summary {
      padding: var(--kit-inset);
    }
  `,
  template: `
    <kit-card>
      <div expandableArea expanded #area="expandableArea">
        @let isExpanded = area.isExpanded();
        <div class="summary"><ng-content /></div>
        <kit-item
          class="expandable-heading"
          [attr.aria-expanded]="isExpanded || null"
          [selectable]="isExpanded"
          [disclosure]="isExpanded ? 'arrow-up' : 'arrow-down'"
        >
          <h2>{{ 'pension-savings.accordion.title' | translate }}</h2>
        </kit-item>
        @if (isExpanded) {
          <div class="kit-fade-in">
            @for (item of content().items; track item.id) {
              <pension-savings-accordion-item [item]="item" />
            }
          </div>
        }
      </div>
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccordionListComponent {
  /**
   * Rows are tracked by `id`, so ids must be unique. Pass a new object when the items change,
   * since a signal input doesn't notice an array changed in place.
   */
  readonly content = input.required<{ items: readonly SavingsItem[] }>();
}
