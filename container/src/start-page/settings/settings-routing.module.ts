/*
 * Serves the settings page at the empty path and hands the notifications path beside it to the
 * feature application for notifications.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { featureRoute } from '../../host';
import { SettingsPageComponent } from './settings-page.component';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: SettingsPageComponent },
      featureRoute('notifications', '@tx-q7700/cx1-mf-notifications', 'cx1-mf-notifications'),
    ]),
  ],
})
export class SettingsRoutingModule {}
