import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitEmptyState, KitIcon, KitPage } from '@tx-q7700/kit';
import { Go, PostponeMode, selectQueryParam } from '../../../core/contract';
import {
  getCountries,
  getNationalityTaxSelection,
  selectHasData,
  selectPostponeAllowed,
  setPostponeAllowed,
} from '../contract';
import { NationalityAndTaxHeaderComponent } from '../elements/nationality-and-tax-header.component';
import { NationalityAndTaxPage } from '../nationality-and-tax-navigation.service';

/** Says what the bank will ask; meanwhile the countries are loaded. */
@Component({
  selector: 'tmq-nationality-and-tax-introduction',
  imports: [KitButton, KitEmptyState, KitIcon, KitPage, NationalityAndTaxHeaderComponent, TranslatePipe],
  template: `
    <kit-page hideBackButton (enter)="onEnter()">
      <tmq-nationality-and-tax-header slot="toolbar" />
      <kit-empty-state
        class="kit-fill kit-pre-line"
        [title]="'enrollment.nationality-and-tax.introduction.title' | translate"
        [subtitle]="'enrollment.nationality-and-tax.introduction.introduction-text' | translate"
      >
        <button kitButton size="lg" (click)="start()">
          {{ 'enrollment.nationality-and-tax.introduction.get-started-button-text' | translate }}
          <kit-icon name="arrow-more" />
        </button>
        @if (postponeAllowed()) {
          <button kitButton attentionLevel="4" size="lg" (click)="postpone()">
            {{ 'enrollment.nationality-and-tax.introduction.later-button-text' | translate }}
          </button>
        }
      </kit-empty-state>
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NationalityAndTaxIntroductionComponent {
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);
  private readonly hasData = this.store.selectSignal(selectHasData);
  private readonly mode = this.store.selectSignal(selectQueryParam(PostponeMode.key));
  protected readonly postponeAllowed = this.store.selectSignal(selectPostponeAllowed);

  protected onEnter(): void {
    if (!this.hasData()) {
      this.store.dispatch(getCountries());
      this.store.dispatch(getNationalityTaxSelection());
    }
    if (this.mode() === PostponeMode.value) this.store.dispatch(setPostponeAllowed({ postponeAllowed: true }));
  }

  protected start(): void {
    this.store.dispatch(Go.withUrl(NationalityAndTaxPage.SET_NATIONALITY));
  }

  protected postpone(): void {
    this.telemetry.trackUserAction({ type: 'cx2_nationalitytax_clickpostpone' });
    this.store.dispatch(Go.withUrl('/tmq/'));
  }
}
