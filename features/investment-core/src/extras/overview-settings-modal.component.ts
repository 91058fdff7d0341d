/*
 * Renders no content under its selector, and has no inputs or state.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'cx3-overview-settings-modal', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class OverviewSettingsModalComponent {}
