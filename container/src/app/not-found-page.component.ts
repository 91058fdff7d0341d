import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState, KitPage } from '@tx-q7700/kit';

/** For old bookmarks and mistyped addresses. */
@Component({
  selector: 'tmq-not-found-page',
  imports: [KitButton, KitEmptyState, KitPage, RouterLink, TranslatePipe],
  template: `
    <kit-page hideBackButton>
      <kit-empty-state
        size="page"
        iconName="information"
        [title]="'not-found.title' | translate"
        [subtitle]="'not-found.subtitle' | translate"
      >
        <a kitButton routerLink="/" replaceUrl>{{ 'not-found.to-start' | translate }}</a>
      </kit-empty-state>
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotFoundPageComponent {}
