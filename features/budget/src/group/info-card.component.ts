/*
 * Renders a dark card with a translated heading, a translated text and a close button. The arrow
 * is the host's `::after` box, which fills the 8px of bottom padding, so its height and that
 * padding have to change together. The host's `title` attribute is removed, because a static
 * `title` would otherwise also appear as the browser's tooltip. A click on the button only emits
 * `closeClick`; the parent has to take the card away.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitIcon } from '@tx-q7700/kit';

/** A hint with an arrow that points to the element below it. */
@Component({
  selector: 'app-info-card',
  imports: [KitButton, KitCard, KitIcon, TranslatePipe],
  host: { '[attr.title]': 'null' },
  styles: `
    :host {
      position: relative;
      display: block;
      padding-bottom: 8px;
    }
    .head {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }
    button {
      margin: -10px;
      color: inherit;
    }
    :host::after {
      content: '';
      position: absolute;
      bottom: 0;
      right: 43px;
      width: 24px;
      height: 8px;
      background: var(--kit-dark);
      clip-path: polygon(0 0, 100% 0, 50% 100%);
    }
  `,
  template: `
    <kit-card hasPadding themeColor="dark">
      <div class="head">
        <h2>{{ title() | translate }}</h2>
        <button
          kitButton
          attentionLevel="4"
          iconOnly
          [attr.aria-label]="closeText | translate"
          (click)="closeClick.emit()"
        >
          <kit-icon name="close" />
        </button>
      </div>
      <p>{{ text() | translate: textLanguageArgs() }}</p>
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InfoCardComponent {
  /** `title` and `text` are translation keys. */
  readonly title = input('');
  readonly text = input('');
  /**
   * Values for the placeholders in the translation of `text`; the title gets none.
   */
  readonly textLanguageArgs = input<Readonly<Record<string, unknown>>>();
  readonly closeClick = output<void>();
  /**
   * A translation key for the button's accessible name, needed because the button shows only an
   * icon.
   */
  protected readonly closeText = 'micro.budget.onboarding.modal.close';
}
