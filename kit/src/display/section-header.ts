import { ChangeDetectionStrategy, Component, HostAttributeToken, inject, input } from '@angular/core';
import type { ThemeColor } from '../theme';

/** Heads a section above a card, or the card itself in its `header`. */
@Component({
  selector: 'kit-section-header',
  changeDetection: ChangeDetectionStrategy.OnPush,
  // The static attribute `title` would show a tooltip.
  host: {
    class: 'kit-section-header',
    '[class]': 'themeColor() ? "filled kit-color-" + themeColor() : ""',
    '[attr.title]': 'null',
  },
  template: `
    <div class="kit-section-header-text">
      @if (isInCard) {
        <h3>{{ title() }}</h3>
      } @else {
        <h2>{{ title() }}</h2>
      }
      @if (subtitle()) {
        <p>{{ subtitle() }}</p>
      }
    </div>
    <ng-content select="[slot=end]" />
  `,
})
export class KitSectionHeader {
  readonly title = input('');
  readonly subtitle = input('');
  readonly themeColor = input<ThemeColor>();
  protected readonly isInCard = inject(new HostAttributeToken('slot'), { optional: true }) === 'header';
}
