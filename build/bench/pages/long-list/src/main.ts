/*
 * Starts a page with 5,000 made-up rows in a virtual scroll viewport, so that scrolling can be
 * measured without a server or the rest of the app. `row` builds a heading or a transaction from
 * its index, and `RootComponent` passes the rows to the viewport and their heights to the scroll
 * strategy. Both lists must keep the same order and length, because a height belongs to the row at
 * the same index.
 */
import '@ionic/angular/css/core.css';
import '@ionic/angular/css/normalize.css';
import '@ionic/angular/css/structure.css';
import '@ionic/angular/css/typography.css';
import '@tx-q7700/kit/theme.css';
import 'zone.js';
import { CdkVirtualForOf, CdkVirtualScrollViewport } from '@angular/cdk/scrolling';
import { ChangeDetectionStrategy, Component, provideZoneChangeDetection, signal } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { IonApp } from '@ionic/angular';
import {
  KitAvatar,
  KitIcon,
  KitItem,
  KitPage,
  KitPress,
  provideKit,
  TransactionListVirtualScrollStrategyDirective,
} from '@tx-q7700/kit';

interface Row {
  id: number;
  month?: string;
  text: string;
  amount: string;
  height: number;
}

/**
 * Every 30th row is a month heading: id 0 gives "Måned 1" and id 30 gives "Måned 2". Id 31 is a
 * transaction of 31 × 37 = 1147, and the remainder keeps amounts below 4000. The template sets
 * `height` on the element too, so that the layout agrees with what the strategy is told.
 */
const row = (id: number): Row =>
  id % 30 === 0
    ? { id, month: `Måned ${id / 30 + 1}`, text: '', amount: '', height: 48 }
    : { id, text: `Postering ${id}`, amount: `−${(id * 37) % 4000},00`, height: 72 };

/** A list with the layout of an account that has thousands of transactions. */
@Component({
  selector: 'long-list-root',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CdkVirtualForOf,
    CdkVirtualScrollViewport,
    IonApp,
    KitAvatar,
    KitIcon,
    KitItem,
    KitPage,
    KitPress,
    TransactionListVirtualScrollStrategyDirective,
  ],
  template: `
    <ion-app>
      <kit-page title="Lønkonto">
        <cdk-virtual-scroll-viewport
          tmqTransactionListVirtualScrollStrategy
          [itemHeights]="heights()"
          (loadOnDemand)="asked.set(asked() + 1)"
        >
          <div *cdkVirtualFor="let row of rows(); trackBy: idOf; templateCacheSize: 100" [style.height.px]="row.height">
            @if (row.month) {
              <h2>{{ row.month }}</h2>
            } @else {
              <kit-item selectable (kitPress)="(0)">
                <kit-avatar slot="start"><kit-icon name="payment-card" /></kit-avatar>
                <h3>{{ row.text }}</h3>
                <p>Dagligvarer</p>
                <span slot="end" class="kit-amount">{{ row.amount }}</span>
              </kit-item>
            }
          </div>
        </cdk-virtual-scroll-viewport>
      </kit-page>
    </ion-app>
  `,
})
class RootComponent {
  protected readonly rows = signal(Array.from({ length: 5000 }, (_, id) => row(id)));
  /**
   * Reads `rows` while the fields are initialised, so it must stay below that field.
   */
  protected readonly heights = signal(this.rows().map(({ height }) => height));
  /**
   * Counts the requests for more rows; the list itself keeps its 5,000.
   */
  protected readonly asked = signal(0);
  protected readonly idOf = (_: number, { id }: Row) => id;
}

void bootstrapApplication(RootComponent, {
  providers: [provideZoneChangeDetection(), provideKit(), provideRouter([{ path: '**', children: [] }])],
});
