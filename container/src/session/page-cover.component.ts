/*
 * Tells the customer why the page is hidden and lets him log out meanwhile. The service that
 * covers the page loads this component on demand; the button only dispatches an action, and
 * `SessionEndEffects` does the work.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState, KitSpinner } from '@tx-q7700/kit';
import { OAuthActions } from './contract';

/** Stands in place of the page while nobody can say whose session it is. */
@Component({
  selector: 'tmq-page-cover',
  host: { role: 'alert' },
  imports: [KitButton, KitEmptyState, KitSpinner, TranslatePipe],
  template: `
    <kit-empty-state size="page" [title]="'page-cover.title' | translate" [subtitle]="'page-cover.text' | translate">
      <kit-spinner />
      <button kitButton attentionLevel="3" (click)="logOut()">{{ 'menu.logout' | translate }}</button>
    </kit-empty-state>
  `,
  styles: 'kit-spinner { margin-block: var(--kit-space-s); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PageCoverComponent {
  private readonly store = inject(Store);

  /**
   * Unlike a plain `logout`, `explicitLogout` makes `SessionEndEffects` call `endAll` instead of
   * ending just the current token.
   */
  protected logOut(): void {
    this.store.dispatch(OAuthActions.explicitLogout());
  }
}
