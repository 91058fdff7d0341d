/*
 * Turns the customer's start into one of two store actions: enrolment on a hybrid platform with
 * real data, web authorization in every other case. The page does no login work itself. The
 * progress of an enrolment comes back through the store as `loading` in `vm$`, next to a flag that
 * depends on the environment alone.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitIcon, KitLoadingOverlay, KitPage } from '@tx-q7700/kit';
import { map } from 'rxjs';
import { ENVIRONMENT } from '../../../core/contract';
import { EnrollmentActions, OAuthActions } from '../../contract';
import { selectIsEnrolling } from '../contract';
import { HelpSheetService } from './help-sheet.service';
import { isLeaving } from './is-leaving';
import { LoginPanelComponent } from './login-panel.component';

const HELP = {
  header: 'get-started.help.header',
  subheader: 'get-started.help.subheader',
  contactSupportBtnText: 'get-started.help.contactSupportBtnText',
  cancel: 'get-started.help.cancel',
};

/**
 * The first page for a customer without a session. It starts the enrolment of a phone, or opens the issuer's page in a
 * browser.
 */
@Component({
  selector: 'tmq-login-page',
  imports: [AsyncPipe, KitButton, KitIcon, KitLoadingOverlay, KitPage, LoginPanelComponent, TranslatePipe],
  templateUrl: './login-page.component.html',
  styleUrl: './login-page.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginPageComponent {
  private readonly environment = inject(ENVIRONMENT);
  private readonly helpSheet = inject(HelpSheetService);
  private readonly platform = inject(Platform);
  private readonly store = inject(Store);

  protected readonly isLeaving = isLeaving();
  /**
   * `showStubLogin` needs both flags of the environment to be off. With `production` false and
   * `stubbedData` true, for instance, it is false.
   */
  protected readonly vm$ = this.store.select(selectIsEnrolling).pipe(
    map((loading) => ({
      loading,
      showStubLogin: !this.environment.production && !this.environment.stubbedData,
    })),
  );

  /**
   * `stubLogin` goes unchanged into whichever action is chosen, so both ways accept a stub login.
   */
  protected getStarted(stubLogin: boolean): void {
    // Mock mode has no issuer at which a phone could be enrolled.
    const isEnrollment = this.platform.is('hybrid') && !this.environment.stubbedData;
    this.store.dispatch(
      isEnrollment ? EnrollmentActions.enrollDevice({ stubLogin }) : OAuthActions.beginWebAuthorization({ stubLogin }),
    );
  }

  protected showHelp(): void {
    // This sheet gets no extra choices, so its result is not needed and the promise is
    // deliberately not awaited.
    void this.helpSheet.show(HELP);
  }
}
