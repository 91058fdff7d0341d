/*
 * Renders a pressable row for each element in a card, with its description and a warning flag for
 * limited access where these are set. It holds no state: the elements come in through an input,
 * and a press sends the whole element out, so the parent decides what happens next.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitFlag, KitItem } from '@tx-q7700/kit';
import type { TradingAccessOverviewElement } from '../contract';

/** A list of trading classes. Each one can be pressed. */
@Component({
  selector: 'cx3-trading-access-overview-element-list',
  imports: [KitCard, KitFlag, KitItem, TranslatePipe],
  template: `
    <kit-card>
      @for (element of overviewElements(); track element.tradeClassInfo.id) {
        <kit-item selectable disclosure="arrow-more" (click)="listItemClicked.emit(element)">
          {{ element.tradeClassInfo.name }}
          @if (element.description) {
            <p>{{ element.description }}</p>
          }
          @if (element.limitedAccess) {
            <kit-flag slot="end" themeColor="warning">{{ 'trading-access.overview.limited' | translate }}</kit-flag>
          }
        </kit-item>
      }
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingAccessOverviewElementListComponent {
  /**
   * The template tracks the rows by `tradeClassInfo.id`, so the ids in one list must differ.
   */
  readonly overviewElements = input<readonly TradingAccessOverviewElement[]>([]);
  readonly listItemClicked = output<TradingAccessOverviewElement>();
}
