/*
 * Shows a button for the question's `textDrawerForm` and passes that whole form to
 * `TextDrawerService` on a click. Without the form there is no button. The `drawerControl` decides
 * the button's text and icon, while the service picks the parts that the drawer shows.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { KitButton, KitIcon } from '@tx-q7700/kit';
import type { Question } from '../contract';
import { TextDrawerService } from './text-drawer.service';

/** A button that opens more information in a drawer. */
@Component({
  selector: 'tmq-oip-textdrawer',
  imports: [KitButton, KitIcon],
  template: `
    @if (pageForm().textDrawerForm; as drawer) {
      <button kitButton attentionLevel="1" (click)="drawers.open(drawer, '650px')">
        @if (drawer.drawerControl?.showIcon) {
          <kit-icon name="information-decoration" />
        }
        {{ drawer.drawerControl?.text }}
      </button>
    }
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TextDrawerComponent {
  /**
   * Not private, because the template calls `open` on it directly.
   */
  protected readonly drawers = inject(TextDrawerService);

  readonly pageForm = input.required<Question>();
}
