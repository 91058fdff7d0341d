/*
 * Blocks an app version that is no longer accepted and links to the store where the customer gets
 * a newer one.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState } from '@tx-q7700/kit';
import { updateInfo } from './update-info';

@Component({
  selector: 'tmq-app-version-invalid',
  imports: [KitButton, KitEmptyState, TranslatePipe],
  template: `
    <kit-empty-state
      size="blocking"
      customIconName="update-error"
      themeColor="warning"
      [title]="'update-app.forced.title' | translate"
      [subtitle]="'update-app.forced.subtitle' | translate"
    >
      <a kitButton [href]="info.storeUrl">{{
        (info.platform === 'ios' ? 'update-app.open-app-store-ios' : 'update-app.open-app-store-android') | translate
      }}</a>
    </kit-empty-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppVersionInvalidComponent {
  /**
   * Only the platform `ios` selects the App Store's text, every other value the Android one. The
   * store's address comes from the same object, so both fit together.
   */
  protected readonly info = updateInfo();
}
