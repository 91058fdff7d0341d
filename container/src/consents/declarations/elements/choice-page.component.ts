/*
 * Frames the content that a parent projects into it with a title, an introductory line and the
 * footer buttons. The store decides what appears: an error replaces the line and the content, and
 * until the data is there a placeholder card stands in for the content. Going back is handled here
 * through the navigation service, while continuing is only emitted, so the page that uses this
 * layout decides what comes next.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitEmptyState, KitPage, KitPlaceholder } from '@tx-q7700/kit';
import { selectHasCountryError, selectHasData } from '../contract';
import { NationalityAndTaxNavigationService } from '../nationality-and-tax-navigation.service';
import { COUNTRIES_ID } from './nationality-and-tax-country-picker.component';
import { NationalityAndTaxNavigationComponent } from './nationality-and-tax-navigation.component';

/** How many countries are shown at first, and how many are added each time. */
export const COUNTRIES_AT_ONCE = 15;

/**
 * The layout of the pages on which countries are chosen. If the countries can't be loaded, the customer can go back,
 * which loads them again.
 */
@Component({
  selector: 'tmq-nationality-and-tax-choice-page',
  imports: [KitCard, KitEmptyState, KitPage, KitPlaceholder, NationalityAndTaxNavigationComponent, TranslatePipe],
  template: `
    <kit-page flow [title]="title()">
      @if (hasError()) {
        <kit-empty-state
          size="page"
          role="alert"
          iconName="warning"
          themeColor="warning"
          [title]="'enrollment.nationality-and-tax.unable-to-get-countries' | translate"
          [subtitle]="'enrollment.nationality-and-tax.try-again-later' | translate"
        />
      } @else {
        <p>{{ header() }}</p>
        @if (hasData()) {
          <ng-content />
        } @else {
          <kit-card><kit-placeholder [count]="4" /></kit-card>
        }
      }
      <tmq-nationality-and-tax-navigation
        [hasPrevious]="hasPrevious"
        [hasNext]="!hasError()"
        [missing]="hasChosen() ? null : countriesId"
        (goPrevious)="navigation.goToPreviousPage()"
        (goNext)="goNext.emit()"
      />
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChoicePageComponent {
  private readonly store = inject(Store);
  protected readonly navigation = inject(NationalityAndTaxNavigationService);

  readonly title = input.required<string>();
  readonly header = input.required<string>();
  /**
   * While this is false, the footer gets the id of the country list as the missing element. Once
   * it is true, the footer gets null.
   */
  readonly hasChosen = input.required<boolean>();
  readonly goNext = output();

  protected readonly countriesId = COUNTRIES_ID;
  /**
   * Read once when the component is created, from the URL at that moment. It is no signal, so it
   * doesn't follow later navigation.
   */
  protected readonly hasPrevious = this.navigation.hasPreviousPage();
  protected readonly hasData = this.store.selectSignal(selectHasData);
  protected readonly hasError = this.store.selectSignal(selectHasCountryError);
}
