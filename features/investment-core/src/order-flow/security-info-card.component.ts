/*
 * Shows a card with the name and ISIN of the security it is given, and renders nothing while the
 * input is null or unset, so a screen can include it before its setup has loaded.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitCard, KitItem } from '@tx-q7700/kit';
import type { TradedSecurity } from '../contract';

/** The name and ISIN of the security. */
@Component({
  selector: 'cx3-security-info-card',
  imports: [KitCard, KitItem],
  template: `
    @if (security(); as security) {
      <kit-card>
        <kit-item>
          <h3>{{ security.name }}</h3>
          <p>{{ security.isin }}</p>
        </kit-item>
      </kit-card>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecurityInfoCardComponent {
  readonly security = input<Pick<TradedSecurity, 'name' | 'isin'> | null>();
}
