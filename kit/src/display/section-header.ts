import { ChangeDetectionStrategy, Component, HostAttributeToken, inject, input, numberAttribute } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { Subject } from 'rxjs';
import { KitIcon } from '../icons';
import { wording } from '../page/wording';
import type { ThemeColor } from '../theme';
import { KitButton } from './button';

/** The heading of a section above a card, or of the card itself in its slot `header`. */
@Component({
  selector: 'kit-section-header',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitIcon],
  // Removes the attribute `title`, which would show a tooltip.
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
  /** Keeps room for a title (1) or a title and subtitle (2) that are still loading. */
  readonly reservedLines = input(0, { transform: numberAttribute });
  readonly themeColor = input<ThemeColor>();
  /** The number of items in the section, or a text with it. */
  readonly count = input<number | string>();
  /**
   * The heading's level. By default 3 in a card's header and 2 elsewhere; set 2 for a card directly below the page's
   * title.
   */
  readonly level = input<2 | 3>(inject(new HostAttributeToken('slot'), { optional: true }) === 'header' ? 3 : 2);
  protected readonly questions = new Subject<void>();
  /** The customer asks for an explanation. The button is shown only if this output has a listener. */
  readonly information = outputFromObservable(this.questions);
  protected readonly about = wording('Om ', 'About ');
}
