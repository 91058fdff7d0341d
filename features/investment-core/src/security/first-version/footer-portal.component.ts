import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** A note about all prices and returns on the page. */
@Component({
  selector: 'cx3-security-details-footer-portal',
  imports: [TranslatePipe],
  template: ` <p class="kit-muted kit-text-sm">{{ 'investment.securities.security-details.footer' | translate }}</p> `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FooterPortalComponent {}
