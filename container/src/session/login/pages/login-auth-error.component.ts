/*
 * Explains a failed login and lets the customer try again. The error comes from the store; if
 * `TokenError` finds a description in it, that replaces the app's general subtitle. A retry starts
 * an enrolment on a phone and a web login in a browser.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFailed, KitPage } from '@tx-q7700/kit';
import { ENVIRONMENT } from '../../../core/contract';
import { AuthSelectors, EnrollmentActions, OAuthActions } from '../../contract';
import { TokenError } from '../pin-login/token-error';
import { isLeaving } from './is-leaving';

/** Shown if the login at the issuer has failed, or if the issuer could not be reached. */
@Component({
  selector: 'tmq-login-auth-error',
  imports: [KitFailed, KitPage, TranslatePipe],
  template: `
    <kit-page defaultBackHref="/login">
      <kit-failed
        size="page"
        [title]="'enrollment.authorization.error.title' | translate"
        [subtitle]="description() || ('enrollment.authorization.error.subtitle' | translate)"
        [retryText]="'enrollment.authorization.error.ok' | translate"
        [busy]="isLeaving()"
        (retry)="retry()"
      />
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginAuthErrorComponent {
  private readonly environment = inject(ENVIRONMENT);
  /**
   * Ionic reports 'hybrid' when the app runs in a native shell, and not in a plain browser.
   */
  private readonly isPhone = inject(Platform).is('hybrid');
  private readonly store = inject(Store);
  private readonly error = this.store.selectSignal(AuthSelectors.hasError);

  /**
   * Called in a field initializer, because the function uses `inject`.
   */
  protected readonly isLeaving = isLeaving();
  /** The issuer's description of the error, if there is one. */
  protected readonly description = computed(() => {
    // The store may hold no error, or one without these fields, such as `new Error('offline')`.
    // The defaults then give `parse` an empty code and no description.
    const { error = '', error_description } = (this.error() ?? {}) as { error?: string; error_description?: string };
    return TokenError.parse({ error, error_description }).localizedDescription;
  });

  /**
   * On a phone the login is a stub unless the environment is production; in a browser it never is.
   */
  protected retry(): void {
    this.store.dispatch(
      this.isPhone
        ? EnrollmentActions.enrollDevice({ stubLogin: !this.environment.production })
        : OAuthActions.beginWebAuthorization({ stubLogin: false }),
    );
  }
}
