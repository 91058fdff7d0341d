/*
 * Lets the customer pick a market index and shows the securities that rose or fell most in it. The
 * parent owns the selection: a pick is emitted, and the section changes when the parent passes a
 * new selectedMarketIndexId. Both the selected index and its lists are derived from the inputs, so
 * they can't drift apart.
 */
import { AsyncPipe, NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { IonSelect, IonSelectOption } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitEmptyState, KitFormField, KitLoadingOverlay, KitSectionHeader } from '@tx-q7700/kit';
import { NEVER, type Observable } from 'rxjs';
import { SecurityTableComponent, VisibleDirective } from '../../kit';
import type { MarketIndexDetail, SecuritySummary } from '../../gateway';
import { WinnerLoserListComponent } from './winner-loser-list.component';

/** Today's winners and losers in the index that the customer selects. */
@Component({
  selector: 'cx3-winner-loser-section',
  imports: [
    AsyncPipe,
    IonSelect,
    IonSelectOption,
    KitCard,
    KitEmptyState,
    KitFormField,
    KitLoadingOverlay,
    KitSectionHeader,
    NgTemplateOutlet,
    SecurityTableComponent,
    TranslatePipe,
    VisibleDirective,
    WinnerLoserListComponent,
  ],
  templateUrl: './winner-loser-section.component.html',
  styleUrl: './section.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WinnerLoserSectionComponent {
  readonly indices = input<readonly MarketIndexDetail[]>([]);
  /**
   * NEVER emits nothing, so the async pipe yields null until the parent passes a real stream.
   */
  readonly loadingWinnersLosers$ = input<Observable<boolean>>(NEVER);
  readonly selectedMarketIndexId = input<string>();
  readonly selectedMarketIndexChange = output<MarketIndexDetail>();
  readonly securityClicked = output<SecuritySummary>();

  /**
   * Undefined if nothing is selected or if the id is not among the indices.
   */
  protected readonly selectedIndex = computed(() =>
    this.indices().find(({ id }) => id === this.selectedMarketIndexId()),
  );
  protected readonly lists = computed(() => {
    const { exchangeCountry = '', indexSecuritiesWinners, indexSecuritiesLosers } = this.selectedIndex() ?? {};
    // Both lists must be there, or neither is shown. Empty arrays pass this test, so an index
    // without losers still yields its winners.
    if (!indexSecuritiesWinners || !indexSecuritiesLosers) return undefined;
    return { exchangeCountry, winners: indexSecuritiesWinners, losers: indexSecuritiesLosers };
  });

  /** Keeps the old index selected until the new one has been loaded, so that it matches the securities below. */
  protected choose(select: IonSelect, id: string): void {
    const index = this.indices().find((each) => each.id === id);
    // Both objects come from the same array, so comparing references is enough. This also ends the
    // call if putting the old value back triggers another change with the old id.
    if (!index || index === this.selectedIndex()) return;
    // The select has already switched to the new value by itself, so it is put back before the
    // parent is told.
    select.value = this.selectedIndex()?.id;
    this.selectedMarketIndexChange.emit(index);
  }
}
