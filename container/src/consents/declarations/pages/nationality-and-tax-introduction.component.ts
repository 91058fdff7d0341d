/*
 * Renders the opening page of the nationality and tax flow and prepares the store for the pages
 * behind it. Entering the page requests data that the store lacks and may switch on postponing;
 * the template reads that result back through a signal, which shows or hides the second button.
 * The buttons lead onward through a Go action or out through the navigation service.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitIcon, KitPage } from '@tx-q7700/kit';
import { Go, PostponeMode, selectQueryParam } from '../../../core/contract';
import {
  getCountries,
  getNationalityTaxSelection,
  selectHasData,
  selectPostponeAllowed,
  setPostponeAllowed,
} from '../contract';
import { NationalityAndTaxNavigationService, NationalityAndTaxPage } from '../nationality-and-tax-navigation.service';

/** Explains what the bank will ask. The countries are loaded meanwhile. */
@Component({
  selector: 'tmq-nationality-and-tax-introduction',
  imports: [KitButton, KitIcon, KitPage, TranslatePipe],
  template: `
    <kit-page flow (enter)="onEnter()">
      <div class="welcome kit-fill">
        <h1>{{ 'enrollment.nationality-and-tax.introduction.title' | translate }}</h1>
        <p class="kit-pre-line">
          {{ 'enrollment.nationality-and-tax.introduction.introduction-text' | translate }}
        </p>
        <button kitButton size="lg" (click)="start()">
          {{ 'enrollment.nationality-and-tax.introduction.get-started-button-text' | translate }}
          <kit-icon name="arrow-more" />
        </button>
        @if (postponeAllowed()) {
          <button kitButton attentionLevel="4" size="lg" (click)="postpone()">
            {{ 'enrollment.nationality-and-tax.introduction.later-button-text' | translate }}
          </button>
        }
      </div>
    </kit-page>
  `,
  styles: `
    .welcome {
      display: grid;
      justify-items: center;
      gap: var(--kit-space-s);
      text-align: center;
    }
    p {
      max-width: 24rem;
      margin-bottom: var(--kit-space-s);
      color: var(--kit-text-color-semi-dark);
      text-wrap: balance;
    }
    button {
      min-width: min(14rem, 100%);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NationalityAndTaxIntroductionComponent {
  private readonly navigation = inject(NationalityAndTaxNavigationService);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);
  private readonly hasData = this.store.selectSignal(selectHasData);
  private readonly mode = this.store.selectSignal(selectQueryParam(PostponeMode.key));
  protected readonly postponeAllowed = this.store.selectSignal(selectPostponeAllowed);

  protected onEnter(): void {
    // Coming back to this page with data already in the store sends no new requests; without the
    // check both loads would be repeated.
    if (!this.hasData()) {
      this.store.dispatch(getCountries());
      this.store.dispatch(getNationalityTaxSelection());
    }
    // Can only switch postponing on: a visit without the query parameter leaves an earlier
    // permission in the store as it is.
    if (this.mode() === PostponeMode.value) this.store.dispatch(setPostponeAllowed({ postponeAllowed: true }));
  }

  protected start(): void {
    // Set before the dispatch, so that code reacting to the navigation already finds the flow
    // under way.
    this.navigation.isUnderWay = true;
    this.store.dispatch(Go.withUrl(NationalityAndTaxPage.SET_NATIONALITY));
  }

  protected postpone(): void {
    // Tracked first, so that the click is reported before leave() starts.
    this.telemetry.trackUserAction({ type: 'cx2_nationalitytax_clickpostpone' });
    this.navigation.leave();
  }
}
