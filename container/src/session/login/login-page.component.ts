import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitPage } from '@tx-q7700/kit';
import { OAuthActions } from '../contract';

/** Where a customer without a session begins. */
@Component({
  selector: 'tmq-login-page',
  imports: [KitButton, KitPage, TranslatePipe],
  template: `
    <kit-page hideBackButton>
      <button kitButton class="kit-fill" (click)="getStarted(false)">
        {{ 'get-started.button-login' | translate }}
      </button>
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginPageComponent {
  private readonly store = inject(Store);

  protected getStarted(stubLogin: boolean): void {
    this.store.dispatch(OAuthActions.beginWebAuthorization({ stubLogin }));
  }
}
