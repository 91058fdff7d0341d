/*
 * Renders a translated title and below it up to three optional texts, each of which is left out
 * while its input is undefined or empty.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle } from '@tx-q7700/kit';

/** Explains a list or a section. The inputs are translation keys. */
@Component({
  selector: 'cx3-about-modal',
  imports: [KitTitle, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <kit-title>{{ title() | translate }}</kit-title>
    @if (subtitle(); as key) {
      <h2>{{ key | translate }}</h2>
    }
    @if (text(); as text) {
      <p class="kit-pre-line">{{ isTextTranslated() ? text : (text | translate) }}</p>
    }
    @if (disclaimer(); as key) {
      <p class="kit-text-sm kit-muted kit-pre-line">{{ key | translate }}</p>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AboutModalComponent {
  /**
   * This goes through the translate pipe in every case; `isTextTranslated` affects `text` alone.
   */
  readonly title = input.required<string>();
  readonly subtitle = input<string>();
  /**
   * Set `isTextTranslated` when this is finished prose, or the pipe will look the prose up as a
   * key.
   */
  readonly text = input<string>();
  /** True if `text` is already translated. */
  readonly isTextTranslated = input(false);
  readonly disclaimer = input<string>();
}
