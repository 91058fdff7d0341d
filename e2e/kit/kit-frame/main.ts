/*
 * Starts a small Ionic application whose pages put the kit's page frame, virtual scrolling,
 * slides, nested reordering and footers on screen. The router at the end maps an address to each
 * page: the tab pages live inside a shell with a tab bar, while the cover, list and slides pages
 * sit beside that shell in the root outlet. Handlers in the pages push short strings into one
 * module-level array, which is also reachable as `window.events`, so code outside Angular can read
 * what happened and in which order.
 */
import 'zone.js';
import '@ionic/angular/css/core.css';
import '@ionic/angular/css/normalize.css';
import '@ionic/angular/css/structure.css';
import '@ionic/angular/css/typography.css';
import '@tx-q7700/kit/theme.css';
import { CdkVirtualForOf, CdkVirtualScrollViewport } from '@angular/cdk/scrolling';
import { ChangeDetectionStrategy, Component, LOCALE_ID, provideZoneChangeDetection, signal } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideRouter, RouteReuseStrategy, RouterLink } from '@angular/router';
import {
  IonApp,
  IonicRouteStrategy,
  IonLabel,
  IonRouterOutlet,
  IonTabBar,
  IonTabButton,
  IonTabs,
} from '@ionic/angular';
import {
  KitFooter,
  KitPage,
  KitPageHeader,
  KitReorder,
  KitReorderHandle,
  KitSlides,
  provideKit,
  type ReorderEvent,
  TransactionListVirtualScrollStrategyDirective,
} from '@tx-q7700/kit';

/** The events of all pages, in order. */
const events: string[] = [];
// The window gets the array itself, not a copy, so later pushes show up there. Empty it with
// `length = 0`; assigning a new array to `window.events` would cut the link.
Object.assign(window, { events });
/**
 * Gives "Række 0" to "Række 59". The strings must differ, because the templates also use them as
 * `track` keys.
 */
const rows = Array.from({ length: 60 }, (_, row) => `Række ${row}`);

@Component({
  selector: 'test-root',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonApp, IonRouterOutlet],
  template: `<ion-app><ion-router-outlet /></ion-app>`,
})
class Root {}

@Component({
  selector: 'test-shell',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonTabs, IonTabBar, IonTabButton, IonLabel],
  template: `
    <ion-tabs>
      <ion-tab-bar slot="bottom">
        <ion-tab-button tab="accounts"><ion-label>Konti</ion-label></ion-tab-button>
        <ion-tab-button tab="cards"><ion-label>Kort</ion-label></ion-tab-button>
      </ion-tab-bar>
    </ion-tabs>
  `,
})
class Shell {}

@Component({
  selector: 'test-accounts',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitPage, RouterLink],
  template: `
    <kit-page title="Konti" (enter)="events.push('+konti')" (leave)="events.push('-konti')">
      <a routerLink="/tabs/accounts/1">konto</a>
      <a routerLink="/cover">dækker</a>
      @for (row of rows; track row) {
        <p>{{ row }}</p>
      }
    </kit-page>
  `,
})
class Accounts {
  /**
   * A template can reach only the members of its component, so the shared array is exposed as a
   * field.
   */
  protected readonly events = events;
  protected readonly rows = rows;
}

/**
 * The `:id` of the route is not read, so any id shows the same account. `windowTitle` differs from
 * `title`, which lets the two be told apart.
 */
@Component({
  selector: 'test-account',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitPage, RouterLink],
  template: `
    <kit-page title="Lønkonto" windowTitle="Konto" (enter)="events.push('+konto')" (leave)="events.push('-konto')">
      <a routerLink="/cover">dækker</a>
      @for (row of rows; track row) {
        <p>{{ row }}</p>
      }
    </kit-page>
  `,
})
class Account {
  protected readonly events = events;
  protected readonly rows = rows;
}

/**
 * The kit's header is part of the first row, so it scrolls with the list instead of standing above
 * it.
 */
@Component({
  selector: 'test-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CdkVirtualForOf,
    CdkVirtualScrollViewport,
    KitPage,
    KitPageHeader,
    RouterLink,
    TransactionListVirtualScrollStrategyDirective,
  ],
  template: `
    <kit-page>
      <cdk-virtual-scroll-viewport
        tmqTransactionListVirtualScrollStrategy
        [itemHeights]="heights"
        (loadOnDemand)="events.push('mere')"
      >
        <div *cdkVirtualFor="let row of rows" [style.height.px]="row === 0 ? 200 : 56">
          @if (row === 0) {
            <kit-page-header title="Budgetkonto" value="12.480,00" />
            <a routerLink="/cover">dækker</a>
          } @else {
            Postering {{ row }}
          }
        </div>
      </cdk-virtual-scroll-viewport>
    </kit-page>
  `,
})
class List {
  protected readonly events = events;
  protected readonly rows = Array.from({ length: 1000 }, (_, row) => row);
  /**
   * Must agree with the heights that the template sets, because rows that are not rendered cannot
   * be measured. The whole list is 200 + 999 × 56 = 56,144 px high.
   */
  protected readonly heights = this.rows.map((row) => (row === 0 ? 200 : 56));
}

/**
 * The index is turned into a string because the event log holds strings.
 */
@Component({
  selector: 'test-slides',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitPage, KitSlides],
  template: `
    <kit-page title="Tilbud">
      <kit-slides showNavigation [inView]="1.1" [index]="0" (indexChange)="events.push('' + $event)">
        @for (offer of offers; track offer) {
          <p>{{ offer }} år</p>
        }
      </kit-slides>
    </kit-page>
  `,
})
class Slides {
  protected readonly events = events;
  protected readonly offers = [10, 15, 20, 25, 30];
}

/**
 * The second reorder list is nested in the "Visa" row of the first one, and its `card` hides the
 * outer `card`. Both lists hand their signal itself to `move`, without calling it, so that one
 * method can update either.
 */
@Component({
  selector: 'test-cards',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitPage, KitReorder, KitReorderHandle],
  template: `
    <kit-page title="Kort" (enter)="events.push('+kort')" (leave)="events.push('-kort')">
      <kit-reorder class="outer" (reorder)="move(cards, $event)">
        @for (card of cards(); track card) {
          <div class="row">
            <h2>{{ card }}</h2>
            <kit-reorder-handle />
            @if (card === 'Visa') {
              <kit-reorder class="inner" (reorder)="move(subCards, $event)">
                @for (card of subCards(); track card) {
                  <div class="sub-row">
                    <h3>{{ card }}</h3>
                    <kit-reorder-handle />
                  </div>
                }
              </kit-reorder>
            }
          </div>
        }
      </kit-reorder>
    </kit-page>
  `,
})
class Cards {
  protected readonly events = events;
  protected readonly cards = signal(['Dankort', 'Visa', 'Mastercard']);
  protected readonly subCards = signal(['Privat', 'Ferie', 'Arbejde']);

  /**
   * `to` counts in the list from which the item was already taken. With Dankort, Visa, Mastercard,
   * `0>2` first leaves Visa, Mastercard and then inserts at 2, giving Visa, Mastercard, Dankort.
   */
  protected move(list: typeof this.cards, { from, to }: ReorderEvent): void {
    events.push(`${from}>${to}`);
    // `filter` makes a new array, which the signal needs to notice the change; `splice` then
    // alters only that copy.
    list.update((items) => {
      const moved = items.filter((_, index) => index !== from);
      moved.splice(to, 0, items[from]!);
      return moved;
    });
  }
}

/**
 * The footer is not a direct child of the page but nested in this component. Pressing "Betal"
 * destroys one footer and creates another with different content, while the input stays.
 */
@Component({
  selector: 'test-deep',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitFooter],
  template: `
    <section>
      <input aria-label="Beløb" />
      @if (isAsking()) {
        <kit-footer><button class="kit-button" (click)="isAsking.set(false)">Betal</button></kit-footer>
      } @else {
        <kit-footer><span>Betalt</span><button class="kit-button">Luk</button></kit-footer>
      }
    </section>
  `,
})
class Deep {
  protected readonly isAsking = signal(true);
}

/**
 * Routed outside the tabs, so it is shown without their tab bar. `defaultBackHref` names a target
 * for when there is no earlier page.
 */
@Component({
  selector: 'test-cover',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitPage, Deep],
  template: `
    <kit-page
      title="Betal"
      defaultBackHref="/tabs/cards"
      (enter)="events.push('+betal')"
      (leave)="events.push('-betal')"
    >
      <div><test-deep /></div>
    </kit-page>
  `,
})
class Cover {
  protected readonly events = events;
}

// The redirect needs `pathMatch: 'full'`, since an empty path is a prefix of every address.
// `IonicRouteStrategy` lets the Ionic outlet keep earlier pages alive below the current one.
void bootstrapApplication(Root, {
  providers: [
    provideZoneChangeDetection(),
    provideKit(),
    { provide: LOCALE_ID, useValue: 'da' },
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    provideRouter([
      { path: '', pathMatch: 'full', redirectTo: 'tabs/accounts' },
      {
        path: 'tabs',
        component: Shell,
        children: [
          { path: 'accounts', component: Accounts },
          { path: 'accounts/:id', component: Account },
          { path: 'cards', component: Cards },
        ],
      },
      { path: 'cover', component: Cover },
      { path: 'list', component: List },
      { path: 'slides', component: Slides },
    ]),
  ],
});
