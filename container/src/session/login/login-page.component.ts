/*
 * Shows one button that starts the login at the issuer. A click only dispatches an action to the
 * store: the component keeps no state and doesn't navigate itself.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState, KitPage } from '@tx-q7700/kit';
import { OAuthActions } from '../contract';

/** Where a customer without a session begins. */
@Component({
  selector: 'tmq-login-page',
  imports: [KitButton, KitEmptyState, KitPage, TranslatePipe],
  template: `
    <kit-page hideBackButton>
      <kit-empty-state class="kit-fill">
        <button kitButton (click)="getStarted(false)">{{ 'get-started.button-login' | translate }}</button>
      </kit-empty-state>
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginPageComponent {
  private readonly store = inject(Store);

  /**
   * The template passes false, so this page asks for a real login, not a stub.
   */
  protected getStarted(stubLogin: boolean): void {
    this.store.dispatch(OAuthActions.beginWebAuthorization({ stubLogin }));
  }
}
