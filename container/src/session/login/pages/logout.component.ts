import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState, KitPage } from '@tx-q7700/kit';

/** The end of a session in a browser. */
@Component({
  selector: 'tmq-logout',
  imports: [KitButton, KitEmptyState, KitPage, TranslatePipe],
  template: `
    <kit-page hideBackButton>
      <kit-empty-state
        size="page"
        iconName="log-out"
        themeColor="success"
        [title]="'logout.title' | translate"
        [subtitle]="'logout.subtitle' | translate"
      >
        <button kitButton attentionLevel="3" (click)="goToApp()">{{ 'logout.button.title' | translate }}</button>
      </kit-empty-state>
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LogoutComponent {
  private readonly router = inject(Router);

  protected goToApp(): void {
    this.router.navigate(['/tmq'], { replaceUrl: true }).catch(() => undefined);
  }
}
