/*
 * Shows the rows of one group and decides for each insurance which tax badge it gets, whether it
 * is marked as left out of the sums, and whether a click leads to its details. The role and a
 * feature toggle together settle access to the details, and openDetails() checks that again before
 * it navigates.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { ApiAcquisitionService, APP_INFO_API, FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitBadge, KitIcon, KitItem } from '@tx-q7700/kit';
import { type Insurance, InsuranceType } from '../../contract';
import { AccordionListItemComponent } from '../../lists';
import { AcronymPipe } from './acronym.pipe';
import { MonthlyAmountPipe } from './monthly-amount.pipe';
import { SubtitlePipe } from './subtitle.pipe';
import { TAXATION_BADGES } from './taxation';

/** The insurances of a group. A click on one opens its details. */
@Component({
  selector: 'accordion-list-body',
  imports: [
    AccordionListItemComponent,
    AcronymPipe,
    KitAvatar,
    KitBadge,
    KitIcon,
    KitItem,
    MonthlyAmountPipe,
    SubtitlePipe,
    TranslatePipe,
  ],
  templateUrl: './accordion-list-body.component.html',
  styles: `
    /* Takes the room of the arrow, so that the amounts of all rows are aligned. */
    .no-details {
      visibility: hidden;
      width: 1rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccordionListBodyComponent {
  private readonly router = inject(Router);
  /**
   * Read once when the component is created, so a later change of role has no effect on it.
   */
  private readonly isAdvisor = inject(ApiAcquisitionService).getApiSync(APP_INFO_API).getRole() === 'advisor';
  /**
   * Stays false until the toggle's observable emits, so a customer can't open details before then.
   * An adviser doesn't depend on it.
   */
  private readonly mayOpenDetails = toSignal(
    inject(FeatureTogglingService).isFeatureEnabled('prg.show-insurance-details-quillmar'),
    { initialValue: false },
  );

  readonly insurances = input.required<readonly Insurance[]>();
  readonly isExpanded = input(false);

  protected readonly showsDetails = computed(() => this.isAdvisor || this.mayOpenDetails());

  protected badgeOf({ taxationRule }: Insurance) {
    // Undefined if the insurance has no taxation rule, since no entry of the table matches.
    return TAXATION_BADGES.find(({ rule }) => rule === taxationRule);
  }

  /**
   * Only an explicit false counts. A missing `includedInSum` doesn't mark the insurance, and
   * neither does false on a health insurance.
   */
  protected isLeftOut({ insuranceType, includedInSum }: Insurance): boolean {
    return insuranceType === InsuranceType.RISK_INSURANCE && includedInSum === false;
  }

  protected openDetails({ details }: Insurance): void {
    if (details && this.showsDetails()) void this.router.navigate(['/details', details.id]);
  }
}
