/*
 * Shows an empty page with a translated title. It has no inputs, state or calls of its own.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitPage } from '@tx-q7700/kit';

@Component({
  selector: 'tmq-oip-investment-profiles-overview-page',
  imports: [KitPage, TranslatePipe],
  template: `<kit-page [title]="'investmentProfiles.title' | translate" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvestmentProfilesOverviewPageComponent {}
