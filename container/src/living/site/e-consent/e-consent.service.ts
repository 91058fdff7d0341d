import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';
import { PressService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { BehaviorSubject, catchError, EMPTY, filter, from, mergeMap, Subject, switchMap, take, timer } from 'rxjs';
import { WebViewService } from '../../../core';
import { ENVIRONMENT } from '../../../core/contract';
import { ExternalLoanActions } from '../contract';
import { LoansKeyFiguresFacade } from '../loans-key-figures.facade';
import { EConsentWebModalComponent } from './e-consent-web-modal.component';

/** Milliseconds that other lenders need to deliver their figures. */
const RELOAD_DELAY = 5000;

/** Opens the national e-consent service, where the customer allows other lenders to share his loans with the bank. */
@Injectable({ providedIn: 'root' })
export class EConsentService {
  private readonly environment = inject(ENVIRONMENT);
  private readonly isPhone = inject(Platform).is('hybrid');
  private readonly keyFigures = inject(LoansKeyFiguresFacade);
  private readonly overlays = inject(Overlays);
  private readonly presses = inject(PressService);
  private readonly translate = inject(TranslateService);
  private readonly webView = inject(WebViewService);

  private readonly starts = new Subject<string>();
  private readonly hasVisited = new BehaviorSubject(false);
  /** The customer has visited the service, so missing figures may still be on their way. */
  readonly showUpdateText$ = this.hasVisited.asObservable();

  constructor() {
    this.starts
      .pipe(
        // `switchMap`: a new start replaces one that is still waiting after a failure.
        switchMap((creditorType) => {
          this.keyFigures.dispatch(ExternalLoanActions.startCollectConsent({ creditorType }));
          return this.keyFigures.launchConsent$.pipe(filter(Boolean), take(1), filter(this.presses.stay()));
        }),
        mergeMap(() => from(this.visitService()).pipe(catchError((error: unknown) => this.reportFailure(error)))),
        mergeMap(() => {
          this.hasVisited.next(true);
          return timer(RELOAD_DELAY);
        }),
      )
      .subscribe(() => this.keyFigures.dispatch(ExternalLoanActions.reloadAfterCollectConsent()));
  }

  startCollectConsent(creditorType: string): void {
    this.starts.next(creditorType);
  }

  /** Resolves when the customer has come back from the service. */
  private async visitService(): Promise<void> {
    if (this.isPhone)
      await this.webView.openWebView({
        title: this.translate.instant('livingSite_externalLoan_eConsent_dialogTitle'),
        openUrl: this.environment.eConsentUrl,
        targetBaseUrl: 'N/A',
        parameterNames: [],
      });
    else await this.overlays.showModal({ component: EConsentWebModalComponent, flavor: 'compact' }).closed;
  }

  /** The service didn't open. The customer can try again. */
  private reportFailure(error: unknown): typeof EMPTY {
    this.keyFigures.dispatch(ExternalLoanActions.startCollectConsentError({ error }));
    return EMPTY;
  }
}
