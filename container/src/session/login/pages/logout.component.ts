import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { Platform } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState, KitPage } from '@tx-q7700/kit';

/** The page after a log-out. It also replaces the page that the customer was on, until the new page has loaded. */
@Component({
  selector: 'tmq-logout',
  imports: [KitButton, KitEmptyState, KitPage, TranslatePipe],
  host: { '[attr.role]': "isLeaving() ? 'alert' : null" },
  template: `
    <kit-page hideBackButton>
      <kit-empty-state
        size="page"
        iconName="log-out"
        themeColor="success"
        [title]="'logout.title' | translate"
        [subtitle]="isPhone ? '' : ('logout.subtitle' | translate)"
      >
        @if (!isLeaving()) {
          <button kitButton attentionLevel="3" (click)="goToApp()">{{ 'logout.button.title' | translate }}</button>
        }
      </kit-empty-state>
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LogoutComponent {
  protected readonly isPhone = inject(Platform).is('hybrid');
  private readonly router = inject(Router);

  /** True while a new page is loading. The customer can log in only there, so the button is hidden. */
  readonly isLeaving = input(false);

  protected goToApp(): void {
    this.router.navigate(['/tmq'], { replaceUrl: true }).catch(() => undefined);
  }
}
