/*
 * Shows the market indices as one card of rows at the breakpoints `sm`, `md` and `lg`, and
 * otherwise as a map beside separate cards. Rows, cards and map all report a click through the
 * same output, so the parent doesn't need to know which layout is visible.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitSectionHeader } from '@tx-q7700/kit';
import { VisibleDirective } from '../../kit';
import type { MarketIndexDetail } from '../../gateway';
import { IndicesMapComponent } from './indices-map.component';
import { MarketIndicesSectionItemComponent } from './market-indices-section-item.component';

@Component({
  selector: 'cx3-market-indices-section',
  imports: [
    IndicesMapComponent,
    KitCard,
    KitSectionHeader,
    MarketIndicesSectionItemComponent,
    TranslatePipe,
    VisibleDirective,
  ],
  template: `
    <kit-section-header [title]="'home.market.indices.title' | translate" />
    <kit-card *cx3NgVisible="{ breakpoints: ['sm', 'md', 'lg'] }; else wide">
      @for (index of indices(); track index.id) {
        <cx3-market-indices-section-item listMode [item]="index" (click)="indexSelected.emit(index)" />
      }
    </kit-card>
    <ng-template #wide>
      <kit-card hasPadding>
        <div class="map-and-cards">
          <cx3-indices-map [items]="indices()" (indexSelected)="indexSelected.emit($event)" />
          <div class="cards">
            @for (index of indices(); track index.id) {
              <kit-card flat pressable (click)="indexSelected.emit(index)">
                <cx3-market-indices-section-item [item]="index" />
              </kit-card>
            }
          </div>
        </div>
      </kit-card>
    </ng-template>
  `,
  styleUrl: './section.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketIndicesSectionComponent {
  /**
   * The map and the cards get the same full list. An index that has no place on the map can
   * therefore still be opened from its card. The loops track by `id`, so ids should be unique.
   */
  readonly indices = input<readonly MarketIndexDetail[]>([]);
  readonly indexSelected = output<MarketIndexDetail>();
}
