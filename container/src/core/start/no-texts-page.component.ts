/*
 * Shows a failure with fixed Danish or English texts, and a retry that reloads the whole page.
 */
import { ChangeDetectionStrategy, Component, inject, LOCALE_ID } from '@angular/core';
import { WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { KitFailed } from '@tx-q7700/kit';

/** Stands in place of the app when its texts don't come, so it brings its own. */
@Component({
  selector: 'tmq-no-texts-page',
  imports: [KitFailed],
  template: `<kit-failed size="blocking" [title]="title" [subtitle]="subtitle" (retry)="window.location.reload()" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoTextsPageComponent {
  /**
   * A template can't reach the global `window`, only members of its class.
   */
  protected readonly window = inject(WINDOW_TOKEN);
  /**
   * Must stand above the texts, which read it while the fields are set. Regional ids such as
   * `da-DK` match too.
   */
  private readonly isDanish = inject(LOCALE_ID).startsWith('da');

  protected readonly title = this.isDanish ? 'Vi kan ikke åbne banken' : 'We can’t open the bank';
  protected readonly subtitle = this.isDanish
    ? 'Tjek din forbindelse, og prøv igen.'
    : 'Check your connection and try again.';
}
