/*
 * Shows an explanation in place of the profile cards, but only while the overview offers no user
 * actions; otherwise it renders nothing. The title is translated here, while the subtitle is the
 * description from the overview, or empty without one. If the overview brings a drawer, a button
 * opens it through TextDrawerService.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState, KitIcon } from '@tx-q7700/kit';
import type { InvestmentProfilesOverview } from '../../contract';
import { TextDrawerService } from '../../display/text-drawer.service';

/** Explains investment profiles to customers who have none and can't create one. */
@Component({
  selector: 'tmq-oip-overview-empty',
  imports: [KitButton, KitEmptyState, KitIcon, TranslatePipe],
  template: `
    @let overview = this.overview();
    @if (!overview.userActions?.length) {
      <kit-empty-state
        iconName="investment"
        size="page"
        [title]="'investmentProfiles.noProfiles.title' | translate"
        [subtitle]="overview.description ?? ''"
      >
        @if (overview.drawer; as drawer) {
          <button kitButton attentionLevel="3" (click)="drawers.open(drawer, '650px')">
            <kit-icon name="information-decoration" />
            {{ drawer.drawerControl?.text ?? '' }}
          </button>
        }
      </kit-empty-state>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OverviewEmptyComponent {
  /**
   * Protected rather than private, because the template calls it.
   */
  protected readonly drawers = inject(TextDrawerService);

  readonly overview = input.required<InvestmentProfilesOverview>();
}
