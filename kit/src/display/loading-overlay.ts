import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitSpinner } from './spinner';

/** Lies over its content while that loads; the content keeps its room. */
@Component({
  selector: 'kit-loading-overlay',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitSpinner],
  host: { class: 'kit-loading-overlay', '[attr.aria-busy]': 'isLoading()' },
  template: `
    <div class="kit-loading-content" [class.is-hidden]="isLoading() && hideContent()" [inert]="isLoading()">
      <ng-content />
    </div>
    @if (isLoading()) {
      <div class="kit-loading-veil" [class.backdrop]="showBackdrop()"><kit-spinner /></div>
    }
  `,
})
export class KitLoadingOverlay {
  readonly isLoading = input(false, { transform: booleanAttribute });
  readonly showBackdrop = input(true, { transform: booleanAttribute });
  readonly hideContent = input(false, { transform: booleanAttribute });
}
