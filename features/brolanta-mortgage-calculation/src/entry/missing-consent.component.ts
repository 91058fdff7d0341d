/*
 * Shows the page for a customer whose consent is missing or unknown, and takes him to his
 * calculation once he has consented. Both buttons emit into `presses`, and the constructor turns a
 * press into a new check that asks him if necessary. The permission service is shared with the
 * guard, so `isUnknown` already tells on arrival whether the guard's request failed.
 */
import { ChangeDetectionStrategy, Component, ErrorHandler, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState, KitFailed, KitPage } from '@tx-q7700/kit';
import { ClickTelemetryDirective, RenderTelemetryDirective } from '@tx-q7700/mortgage';
import { catchError, EMPTY, filter, Subject, switchMap } from 'rxjs';
import { scenarioAddress } from './calculation-scenario.guard';
import { MortgageCalculationPermissionService } from './mortgage-calculation-permission.service';

@Component({
  selector: 'app-missing-consent',
  imports: [
    ClickTelemetryDirective,
    KitButton,
    KitEmptyState,
    KitFailed,
    KitPage,
    RenderTelemetryDirective,
    TranslatePipe,
  ],
  template: `
    <kit-page>
      @if (permission.isUnknown()) {
        <kit-failed
          size="page"
          [what]="'brolanta-mortgage-calculation.missing-consent.what' | translate"
          (retry)="presses.next()"
        />
      } @else {
        <kit-empty-state
          appRendered="missing-consent"
          iconName="warning"
          themeColor="warning"
          size="page"
          [title]="'brolanta-mortgage-calculation.missing-consent.title' | translate"
          [subtitle]="'brolanta-mortgage-calculation.missing-consent.subtitle' | translate"
        >
          <button kitButton size="lg" data-testid="edit-consent" appClicked="edit-consent" (click)="presses.next()">
            {{ 'brolanta-mortgage-calculation.missing-consent.button-text' | translate }}
          </button>
        </kit-empty-state>
      }
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MissingConsentComponent {
  protected readonly permission = inject(MortgageCalculationPermissionService);
  protected readonly presses = new Subject<void>();

  constructor() {
    // Has to run in the constructor, because `inject` and `takeUntilDestroyed` need an injection
    // context.
    const { path, queryParams } = scenarioAddress(inject(ActivatedRoute).snapshot.queryParamMap);
    const router = inject(Router);
    const errorHandler = inject(ErrorHandler);
    // The error is caught inside `switchMap`, so it ends only the current attempt. Caught further
    // down, it would end the whole stream and the buttons would do nothing more.
    this.presses
      .pipe(
        switchMap(() =>
          this.permission.ensureMortgageCalculationPermission().pipe(
            catchError((error: unknown) => {
              // If the check failed, `isUnknown` is set by now and the page shows the failure. If
              // only the modal failed, the page still offers the consent button.
              errorHandler.handleError(error);
              return EMPTY;
            }),
          ),
        ),
        filter((isGiven) => isGiven),
        takeUntilDestroyed(),
      )
      // `replaceUrl`, so that "back" doesn't open this page again.
      .subscribe(() => void router.navigate(path, { queryParams, replaceUrl: true }));
  }
}
