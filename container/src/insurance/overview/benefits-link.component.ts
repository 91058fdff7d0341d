/*
 * Renders a button that looks like a link and is announced as one through its role. It doesn't
 * navigate itself, since the target depends on the parent, and `isExternal` merely adds the icon.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { KitIcon } from '@tx-q7700/kit';
import { BanTextPipe } from '../core/ban-text.pipe';

/** Link to the benefits that the bank's customers get from the partner. */
@Component({
  selector: 'ban-benefits-link',
  imports: [BanTextPipe, KitIcon],
  template: `
    <button type="button" role="link" class="kit-link" (click)="openBenefitsLink.emit($event)">
      {{ 'bancassurance.emptyStates.benefits.button' | banText }}
      @if (isExternal()) {
        <kit-icon name="external-link" size="sm" />
      }
    </button>
  `,
  styles: `
    button {
      display: inline-flex;
      align-items: center;
      gap: var(--kit-space-xs);
      min-height: var(--kit-touch);
      text-align: start;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BenefitsLinkComponent {
  /** The link opens the partner's own page. */
  readonly isExternal = input(false, { transform: booleanAttribute });
  /**
   * Carries the DOM event of the click, so that the parent can still act on it, for example with
   * `preventDefault`.
   */
  readonly openBenefitsLink = output<Event>();
}
