/*
 * Renders an empty host element and offers no inputs or outputs.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'cx3-show-as-own-settings-drawer',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShowAsOwnSettingsDrawerComponent {}
