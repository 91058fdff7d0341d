/*
 * Draws the frame of a category's card from its inputs and handles opening, closing, retrying and
 * adding. Whether the card is open is not stored here but in `ToggleDetailsService`, under the
 * card's category. Header clicks change that state through the service, and `isOpen` reports it
 * back to the template and to the rows inside the card.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import type { Amount } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitExpandable, KitFailed, KitIcon, KitItem, KitLoadingOverlay } from '@tx-q7700/kit';
import { selectStatus, WealthActions, type WealthCategory } from '../contract';
import { WeaTelemetry } from '../live';
import { LackingComponent } from '../model';
import type { SummedCardConfig } from './summed-card-config';
import { SummedCardValueDisplayComponent } from './summed-card-value-display.component';
import { ToggleDetailsService } from './toggle-details.service';

/** The card of a category: shows its sums and, when it is open, its items. All texts are translation keys. */
@Component({
  selector: 'my-finances-accordion-card',
  imports: [
    KitCard,
    KitExpandable,
    KitFailed,
    KitIcon,
    KitItem,
    KitLoadingOverlay,
    LackingComponent,
    SummedCardValueDisplayComponent,
    TranslatePipe,
  ],
  templateUrl: './accordion-card.component.html',
  styleUrl: './accordion-card.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccordionCardComponent {
  private readonly store = inject(Store);
  private readonly details = inject(ToggleDetailsService);
  private readonly telemetry = inject(WeaTelemetry);

  protected readonly status = this.store.selectSignal(selectStatus);

  readonly headerName = input.required<string>();
  readonly cardCategory = input.required<WealthCategory>();
  readonly isLoading = input(false);
  readonly hasError = input(false);
  readonly errorMessage = input('');
  readonly isEmpty = input(false);
  readonly emptyMessage = input('');
  readonly showBodyWhenEmpty = input(false);

  readonly showValue = input(false);
  readonly sumValue = input<Amount>();
  readonly summedValueConfig = input<SummedCardConfig>();
  readonly allValuesExcluded = input(false);

  readonly showDebt = input(false);
  readonly sumDebt = input<Amount>();
  readonly summedDebtConfig = input<SummedCardConfig>();
  readonly allDebtsExcluded = input(false);
  readonly debtWarning = input<string>();

  readonly showAddButton = input(false);
  readonly addButtonText = input('');
  readonly addButtonClicked = output();

  /** Keeps the card open all the time. */
  readonly disableCollapseOption = input(false);

  /**
   * `isExpanded` returns a function for the category, which is called at once. Both calls sit
   * inside `computed`, so a change of category is followed too.
   */
  protected readonly expanded = computed(() => this.details.isExpanded(this.cardCategory())());
  /**
   * Public because `CardItemsComponent` injects this card and reads it to decide when to create
   * its rows.
   */
  readonly isOpen = computed(() => this.disableCollapseOption() || this.expanded());

  protected readAgain(): void {
    this.store.dispatch(WealthActions.readAgain());
  }

  /** A click on a sum only opens the card (`forceExpand`); a click on the header also closes it. */
  protected onCardHeaderClick(forceExpand: boolean): void {
    // A card that can't be closed has nothing to toggle, so the click changes no state and logs
    // nothing either.
    if (this.disableCollapseOption()) return;
    const category = this.cardCategory();
    // Closing ends here without telemetry. With `forceExpand` an open card goes on to the lines
    // below, so a click on a sum is logged even if the card was open already.
    if (this.expanded() && !forceExpand) return this.details.collapse(category);
    this.details.expand(category);
    // The category `ACCOUNT`, for example, is logged as `show_more_for_account_clicked`.
    this.telemetry.logAction(`show_more_for_${category.toLowerCase()}_clicked`);
  }
}
