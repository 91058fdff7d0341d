import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** What holds for every price and return on the page. */
@Component({
  selector: 'cx3-security-details-footer-portal',
  imports: [TranslatePipe],
  template: ` <p class="kit-muted kit-text-sm">{{ 'investment.securities.security-details.footer' | translate }}</p> `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FooterPortalComponent {}
