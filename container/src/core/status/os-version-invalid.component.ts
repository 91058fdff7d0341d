/*
 * Blocks a system version that is too old and explains how to update it, with an additional
 * paragraph on iOS.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitEmptyState } from '@tx-q7700/kit';
import { updateInfo } from './update-info';

/**
 * The link's address is itself a translated text, so each language can lead to its own help page.
 * Without a translation the key would end up in `href`.
 */
@Component({
  selector: 'tmq-os-version-invalid',
  imports: [KitEmptyState, TranslatePipe],
  template: `
    <kit-empty-state
      size="blocking"
      customIconName="update-error"
      themeColor="warning"
      [title]="'update-os.forced.title' | translate"
      [subtitle]="'update-os.forced.subtitle' | translate: { version: info.osVersion }"
    >
      @if (info.platform === 'ios') {
        <p>{{ 'update-os.forced.ios' | translate }}</p>
      }
      <p>
        {{ 'update-os.forced.cta' | translate }}
        <a
          class="kit-link"
          [href]="(info.platform === 'ios' ? 'update-os.link.ios' : 'update-os.link.android') | translate"
          target="_blank"
          rel="noopener noreferrer"
          >{{ 'update-os.forced.linkText' | translate }}</a
        >
      </p>
    </kit-empty-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OsVersionInvalidComponent {
  /**
   * Also supplies the version that the subtitle names.
   */
  protected readonly info = updateInfo();
}
