import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { PensionSavingsResponse } from '../data';
import { AccordionListComponent } from './accordion-list.component';

/** The customer's pension schemes. The element's content is shown above the list. */
@Component({
  selector: 'pension-accordion',
  imports: [AccordionListComponent],
  template: `
    @if (pensionSavingsResponse()) {
      <accordion-list [content]="sortedAccordionListContent()"><ng-content /></accordion-list>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PensionAccordionComponent {
  readonly pensionSavingsResponse = input<PensionSavingsResponse>();

  /** Schemes with a details page come first. Within both parts, schemes that count as savings come first. */
  protected readonly sortedAccordionListContent = computed(() => ({
    items: [...(this.pensionSavingsResponse()?.savings ?? [])]
      .sort((one, other) => Number(one.excludedSaving) - Number(other.excludedSaving))
      .sort((one, other) => Number(other.hasDetails) - Number(one.hasDetails)),
  }));
}
