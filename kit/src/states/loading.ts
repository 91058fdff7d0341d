import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitPlaceholder, type PlaceholderShape } from './placeholder';

/**
 * Shows a placeholder while `loading` is true, and then its content. The placeholder is a spinner or has the shape of
 * the content.
 */
@Component({
  selector: 'kit-loading, cx3-spinner-wrapper, my-finances-spinner-wrapper, card-dispute-spinner-wrapper',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitPlaceholder],
  host: { class: 'kit-loading', '[attr.aria-busy]': 'loading()' },
  template: `
    @if (loading()) {
      <kit-placeholder
        [class.over-area]="shape() === 'spinner' && !inCard()"
        [shape]="shape()"
        [count]="count()"
        [avatar]="avatar()"
        [what]="what()"
      />
    } @else {
      <ng-content />
    }
  `,
})
export class KitLoading {
  readonly loading = input(true, { transform: booleanAttribute });
  /** Shows the spinner inside a card instead of over the whole area. */
  readonly inCard = input(false, { transform: booleanAttribute });
  readonly shape = input<PlaceholderShape>('spinner');
  readonly count = input<number>();
  readonly avatar = input(false, { transform: booleanAttribute });
  readonly what = input('');
}
