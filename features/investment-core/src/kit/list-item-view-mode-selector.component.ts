import { ChangeDetectionStrategy, Component, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton } from '@tx-q7700/kit';

/** How much the rows of a list tell. */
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
    /* Its text lines up with the edge of the list, as that of a button right in the heading does; never beyond the page. */
    :host {
      margin-inline-end: max(-16px, -1 * var(--kit-gutter));
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListItemViewModeSelectorComponent {
  readonly selectedViewMode = model<'extended' | 'simple'>('simple');

  protected toggle(): void {
    this.selectedViewMode.update((mode) => (mode === 'extended' ? 'simple' : 'extended'));
  }
}
