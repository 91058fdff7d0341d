import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState, KitPage } from '@tx-q7700/kit';

/** Stands at the address of a feature application that could not be loaded. */
@Component({
  selector: 'tmq-feature-unavailable-page',
  imports: [KitButton, KitEmptyState, KitPage, TranslatePipe],
  template: `
    <kit-page defaultBackHref="/">
      <kit-empty-state
        size="page"
        iconName="warning"
        [title]="'feature-unavailable.title' | translate"
        [subtitle]="'feature-unavailable.subtitle' | translate"
      >
        <button kitButton (click)="retry()">{{ 'feature-unavailable.retry' | translate }}</button>
      </kit-empty-state>
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FeatureUnavailablePageComponent {
  private readonly router = inject(Router);
  private readonly location = inject(Location);

  protected retry(): void {
    void this.router.navigateByUrl(this.location.path(), { replaceUrl: true });
  }
}
