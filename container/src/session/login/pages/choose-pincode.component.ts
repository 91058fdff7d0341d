/*
 * Serves both PIN steps with one component. The first page puts the PIN into
 * `ClientRegistrationService` and navigates on; the second compares the repeated PIN with it and,
 * if they match, registers the phone. The service also knows whether the login at the issuer still
 * counts, which decides after a failure if the customer may retype the PIN or has to start again.
 */
import { ChangeDetectionStrategy, Component, inject, signal, viewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitIcon, KitLoadingOverlay, KitPage } from '@tx-q7700/kit';
import { Subject, timeout } from 'rxjs';
import { DEFAULT_TIMEOUT, Go } from '../../../core/contract';
import { EnrollmentActions } from '../../contract';
import { ClientRegistrationService } from '../enrollment/client-registration.service';
import { PincodeDotsComponent } from '../pincode/pincode-dots.component';
import { PincodeKeyboardComponent } from '../pincode/pincode-keyboard.component';
import { keepAppOpen } from './keep-app-open';
import { LoginPanelComponent } from './login-panel.component';

/** The last steps of an enrolment: the customer chooses a PIN, and repeats it on the next page. */
@Component({
  selector: 'tmq-choose-pincode',
  imports: [
    KitIcon,
    KitLoadingOverlay,
    KitPage,
    LoginPanelComponent,
    PincodeDotsComponent,
    PincodeKeyboardComponent,
    TranslatePipe,
  ],
  templateUrl: './choose-pincode.component.html',
  styleUrl: './pincode-page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChoosePincodeComponent {
  private readonly registration = inject(ClientRegistrationService);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);
  private readonly timeoutMs = inject(DEFAULT_TIMEOUT);
  private readonly translate = inject(TranslateService);
  private readonly keyboard = viewChild.required(PincodeKeyboardComponent);

  /**
   * The path is read once: 'verify-pincode' means repetition, and any other path means the first
   * entry.
   */
  protected readonly isRepetition = inject(ActivatedRoute).snapshot.routeConfig?.path === 'verify-pincode';
  protected readonly isRegistering = signal(false);
  protected readonly errorText = signal('');
  /**
   * Reports an error even if its text is the same as before. After two mismatches in a row
   * `errorText` goes from the text to '' and back within one call, so the view would see no
   * change.
   */
  protected readonly errors$ = new Subject<string>();
  /**
   * A plain subject doesn't replay, so the constructor has to subscribe before `onEnter` emits.
   */
  private readonly isInView$ = new Subject<boolean>();
  /**
   * Counts the mismatches since this component was created. Leaving the page doesn't reset it, and
   * the first one is reported as 1.
   */
  private attempts = 0;

  constructor() {
    // The back key must not close the app now, because the customer would have to log in at the issuer again.
    keepAppOpen(this.isInView$);
  }

  protected onEnter(): void {
    this.isInView$.next(true);
    // After a reload the authorization is lost.
    if (!this.registration.isAuthorized) this.startAgain('The authorization is lost');
  }

  protected onLeave(): void {
    this.isInView$.next(false);
    this.keyboard().resetState();
    this.errorText.set('');
  }

  protected onPincodeEntered(pinCode: string): void {
    this.errorText.set('');
    if (!this.isRepetition) {
      // Has to be set before the navigation, because the next page compares with it.
      this.registration.chosenPincode = pinCode;
      this.store.dispatch(Go.withUrl('/login/verify-pincode'));
    } else if (pinCode === this.registration.chosenPincode) {
      this.register(pinCode);
    } else {
      this.store.dispatch(EnrollmentActions.pincodeMatchError({ attempts: ++this.attempts }));
      this.showError('enrollment.create-pincode.error');
    }
  }

  private register(pinCode: string): void {
    this.isRegistering.set(true);
    // If the answer takes longer than `timeoutMs`, `timeout` unsubscribes, which cancels the
    // registration, and the error handler runs.
    this.registration
      .register(pinCode)
      .pipe(timeout(this.timeoutMs))
      .subscribe({
        // The loading overlay stays until the app opens.
        next: (token) => this.store.dispatch(EnrollmentActions.enrollmentDone({ token })),
        error: (error: unknown) => {
          this.isRegistering.set(false);
          // Asked only now, because the failed request itself can end the authorization: after a
          // 401 the customer starts again, after a 503 he stays here and can retype his PIN.
          if (!this.registration.isAuthorized) return this.startAgain(error);
          this.telemetry.trackError(error);
          this.showError('login-pincode.technical-error');
        },
      });
  }

  /**
   * `messageId` is either a fixed text or the caught error itself.
   */
  private startAgain(messageId: unknown): void {
    this.store.dispatch(
      EnrollmentActions.enrollmentError({ error: { messageId, detail: 'Error in start enrollment', status: 500 } }),
    );
  }

  private showError(key: string): void {
    const text = this.translate.instant(key);
    this.errorText.set(text);
    this.errors$.next(text);
  }
}
