/*
 * Renders a button that raises the openAddHomeDrawer event and does nothing else. It neither opens
 * the drawer itself nor knows who listens, so it can be placed on a page without depending on the
 * address search.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitIcon } from '@tx-q7700/kit';
import { raiseLivingEvent } from './contract';

@Component({
  selector: 'qzl-add-home-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitIcon, TranslatePipe],
  template: `
    <button kitButton attentionLevel="3" data-testid="add-home-button" (click)="openAddHomeDrawer()">
      <kit-icon name="add" />{{ 'livingSite_overview_addHome' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: flex;
      justify-content: center;
    }
  `,
})
export class AddHomeButtonComponent {
  protected openAddHomeDrawer(): void {
    raiseLivingEvent('openAddHomeDrawer', undefined);
  }
}
