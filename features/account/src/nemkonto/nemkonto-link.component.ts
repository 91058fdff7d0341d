/*
 * Renders one button that hands a fixed address to the linking service, to be opened in a new
 * window.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkingService, LinkType } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitIcon } from '@tx-q7700/kit';

const REGISTER = 'https://www.nemkonto.example/';

/** Opens the website of the national NemKonto register. */
@Component({
  selector: 'app-nemkonto-link',
  imports: [KitButton, KitIcon, TranslatePipe],
  template: `
    <button kitButton attentionLevel="3" data-testid="register" (click)="open()">
      {{ 'account-nemkonto.nemkonto-hyperlink-text' | translate }}<kit-icon name="external-link" />
    </button>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NemkontoLinkComponent {
  private readonly linking = inject(LinkingService);

  protected open(): void {
    // The result is ignored, so the button shows no progress and doesn't react to the outcome.
    void this.linking.open(REGISTER, LinkType.HttpNewWindow);
  }
}
