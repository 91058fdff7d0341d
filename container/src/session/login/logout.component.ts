import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState, KitPage } from '@tx-q7700/kit';

/** The end of a session in a browser. */
@Component({
  selector: 'tmq-logout',
  imports: [KitButton, KitEmptyState, KitPage, RouterLink, TranslatePipe],
  template: `
    <kit-page hideBackButton>
      <kit-empty-state
        class="kit-fill"
        iconName="log-out"
        themeColor="success"
        [title]="'logout.title' | translate"
        [subtitle]="'logout.subtitle' | translate"
      >
        <a kitButton attentionLevel="3" routerLink="/tmq" replaceUrl>{{ 'logout.button.title' | translate }}</a>
      </kit-empty-state>
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LogoutComponent {}
