/*
 * Switches a list between its simple and its extended view with one button. The text names what
 * the next click will do, so it says "show less" while the details are visible.
 */
import { ChangeDetectionStrategy, Component, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton } from '@tx-q7700/kit';

/** A button that shows more or fewer details in the rows of a list. */
@Component({
  selector: 'cx3-list-item-view-mode-selector',
  imports: [KitButton, TranslatePipe],
  template: `
    <button kitButton type="button" attentionLevel="4" size="sm" (click)="toggle()">
      {{
        (selectedViewMode() === 'extended'
          ? 'investment.list-item-view-mode.show-less'
          : 'investment.list-item-view-mode.show-more'
        ) | translate
      }}
    </button>
  `,
  styles: `
    /* Aligns the text of the button with the edge of the list, but keeps it inside the page. */
    :host {
      margin-inline-end: max(-16px, -1 * var(--kit-gutter));
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListItemViewModeSelectorComponent {
  /**
   * A two-way binding: the page can set the mode, and is told about each change made here.
   */
  readonly selectedViewMode = model<'extended' | 'simple'>('simple');

  /**
   * Derives the new mode from the current one, so a mode set by the page in the meantime is
   * respected.
   */
  protected toggle(): void {
    this.selectedViewMode.update((mode) => (mode === 'extended' ? 'simple' : 'extended'));
  }
}
