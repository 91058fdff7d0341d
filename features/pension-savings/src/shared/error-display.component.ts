import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitEmptyState } from '@tx-q7700/kit';

/** In place of what could not be fetched; a button that helps goes inside. */
@Component({
  selector: 'error-display',
  imports: [KitEmptyState, TranslatePipe],
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      align-content: center;
      min-height: 60vh;
    }
  `,
  template: `
    <kit-empty-state
      id="empty-state"
      iconName="warning"
      themeColor="warning"
      [title]="'error.general.title' | translate"
      [subtitle]="'error.general.try-again-later' | translate"
    >
      <ng-content />
    </kit-empty-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ErrorDisplayComponent {}
