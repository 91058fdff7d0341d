import { AsyncPipe, NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { IonSelect, IonSelectOption } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitEmptyState, KitFormField, KitLoadingOverlay, KitSectionHeader } from '@tx-q7700/kit';
import { NEVER, type Observable } from 'rxjs';
import { SecurityTableComponent, VisibleDirective } from '../../kit';
import type { MarketIndexDetail, SecuritySummary } from '../../gateway';
import { WinnerLoserListComponent } from './winner-loser-list.component';

/** What has risen and fallen most today, in the index that the customer chooses. */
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
  readonly loadingWinnersLosers$ = input<Observable<boolean>>(NEVER);
  readonly selectedMarketIndexId = input<string>();
  readonly selectedMarketIndexChange = output<MarketIndexDetail>();
  readonly securityClicked = output<SecuritySummary>();

  protected readonly selectedIndex = computed(() =>
    this.indices().find(({ id }) => id === this.selectedMarketIndexId()),
  );
  protected readonly lists = computed(() => {
    const { exchangeCountry = '', indexSecuritiesWinners, indexSecuritiesLosers } = this.selectedIndex() ?? {};
    if (!indexSecuritiesWinners || !indexSecuritiesLosers) return undefined;
    return { exchangeCountry, winners: indexSecuritiesWinners, losers: indexSecuritiesLosers };
  });

  /** The dropdown shows whose securities stand below it: a choice counts once they have come. */
  protected choose(select: IonSelect, id: string): void {
    const index = this.indices().find((each) => each.id === id);
    if (!index || index === this.selectedIndex()) return;
    select.value = this.selectedIndex()?.id;
    this.selectedMarketIndexChange.emit(index);
  }
}
