/*
 * Turns a flat list of policies into one card for each category, with a row for each policy.
 * `GroupPipe` does the sorting and grouping, and the heading's key comes from the first policy of
 * a group. A press on a row is passed up unchanged, since the parent knows where details are
 * shown.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { KitCard, KitSectionHeader } from '@tx-q7700/kit';
import { BanTextPipe } from '../core/ban-text.pipe';
import type { InsurancePolicy } from '../core/contract';
import { byCategory, categoryOf, GroupPipe } from './group.pipe';
import { InsuranceItemComponent } from './insurance-item.component';

/** Insurances grouped by category. With only one category there is no heading. */
@Component({
  selector: 'ban-insurance-list',
  imports: [BanTextPipe, GroupPipe, InsuranceItemComponent, KitCard, KitSectionHeader],
  template: `
    @let groups = insurancePolicies() | group: sorting;
    @for (group of groups; track $index) {
      <section>
        @if (groups.length > 1) {
          <kit-section-header [title]="getInsuranceGroupTranslateKey(group.items[0]) | banText" />
        }
        <kit-card>
          @for (policy of group.items; track policy.id) {
            <ban-insurance-item
              [insurance]="policy"
              [isExternalLink]="isExternalLinkList()"
              (goToInsuranceDetails)="showInsuranceDetails.emit($event)"
            />
          }
        </kit-card>
      </section>
    }
  `,
  host: { class: 'kit-stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InsuranceListComponent {
  readonly insurancePolicies = input<readonly InsurancePolicy[] | null>();
  /**
   * Applies to the whole list and is handed to each row, which then needs a `url` to be pressable.
   */
  readonly isExternalLinkList = input(false);
  readonly showInsuranceDetails = output<InsurancePolicy>();

  /**
   * A field, because templates can't reach imported functions. The reference stays the same, so
   * the pure pipe regroups when the policies change and not on each check.
   */
  readonly sorting = byCategory;

  /**
   * The policy's own group comes first, and `categoryOf` fills in if it is missing. The value is
   * lowercased to match the keys of the texts.
   */
  getInsuranceGroupTranslateKey(policy: InsurancePolicy): string {
    const group = policy.productGroup || categoryOf(policy);
    return `bancassurance.insuranceOverview.groups.${group.toLowerCase()}`;
  }
}
