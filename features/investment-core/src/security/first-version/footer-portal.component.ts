import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** What holds for every price and return on the page. */
@Component({
  selector: 'cx3-security-details-footer-portal',
  imports: [TranslatePipe],
  template: `
    <footer class="kit-muted kit-text-sm">{{ 'investment.securities.security-details.footer' | translate }}</footer>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FooterPortalComponent {}
