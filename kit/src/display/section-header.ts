import { ChangeDetectionStrategy, Component, HostAttributeToken, inject, input, numberAttribute } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { Subject } from 'rxjs';
import { KitIcon } from '../icons';
import { wording } from '../page/wording';
import type { ThemeColor } from '../theme';
import { KitButton } from './button';

/** Heads a section above a card, or the card itself in its `header`. */
@Component({
  selector: 'kit-section-header',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitIcon],
  // The static attribute `title` would show a tooltip.
  host: {
    class: 'kit-section-header',
    '[class]': 'themeColor() ? "filled kit-color-" + themeColor() : ""',
    '[attr.title]': 'null',
  },
  template: `
    <div class="kit-section-header-text">
      @if (reservedLines()) {
        <h2 aria-hidden="true"><span class="kit-late"></span></h2>
        @if (reservedLines() > 1) {
          <p aria-hidden="true"><span class="kit-late"></span></p>
        }
      } @else if (!title()) {
        @if (subtitle()) {
          <p role="heading" [attr.aria-level]="level()">{{ subtitle() }}</p>
        }
      } @else if (level() === 3) {
        <h3>
          {{ title() }}
          @if (count() !== undefined) {
            <small>{{ count() }}</small>
          }
        </h3>
      } @else {
        <h2>
          {{ title() }}
          @if (count() !== undefined) {
            <small>{{ count() }}</small>
          }
        </h2>
      }
      @if (questions.observed) {
        <button
          kitButton
          attentionLevel="4"
          size="xs"
          iconOnly
          [attr.aria-label]="about + (title() || subtitle())"
          (click)="questions.next()"
        >
          <kit-icon name="information" />
        </button>
      }
      @if (title() && subtitle() && !reservedLines()) {
        <p>{{ subtitle() }}</p>
      }
    </div>
    <ng-content select="[slot=end]" />
    <ng-content />
  `,
})
export class KitSectionHeader {
  readonly title = input('');
  readonly subtitle = input('');
  /** Title and subtitle that are still to come keep their room: one line or two. */
  readonly reservedLines = input(0, { transform: numberAttribute });
  readonly themeColor = input<ThemeColor>();
  /** How many things the section holds, or a text that says so. */
  readonly count = input<number | string>();
  /**
   * The heading's level: that of a card's own header is below that of a section, unless the card follows the page's title.
   */
  readonly level = input<2 | 3>(inject(new HostAttributeToken('slot'), { optional: true }) === 'header' ? 3 : 2);
  protected readonly questions = new Subject<void>();
  /** The customer asks for an explanation; the button for it shows only where somebody listens to this. */
  readonly information = outputFromObservable(this.questions);
  protected readonly about = wording('Om ', 'About ');
}
