import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { AmountPipe, type AmountValue } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitIcon, KitItem } from '@tx-q7700/kit';
import { type Observable, switchMap } from 'rxjs';

/** A category or a group of categories, with its budgeted amount. */
export interface CategoryEntry {
  id: number;
  name: string;
  icon?: string;
  amount: AmountValue;
}

/** A row of a card. It links to the page of a category or group, and passes the selected month to that page. */
@Component({
  selector: 'app-category-item',
  imports: [AmountPipe, KitAvatar, KitIcon, KitItem, RouterLink],
  styles: `
    :host {
      display: block;
    }
    :host(:first-child) kit-item::before {
      display: none;
    }
  `,
  template: `
    <kit-item
      disclosure="arrow-more"
      [routerLink]="[category().id, routerPath()]"
      [state]="{ selectedMonth: selectedMonth() }"
    >
      <kit-avatar slot="start" overlay><kit-icon [customName]="category().icon" /></kit-avatar>
      <span class="kit-bold">{{ category().name }}</span>
      <span slot="end" class="kit-amount">{{ category().amount | amount }}</span>
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoryItemComponent {
  readonly category = input.required<CategoryEntry>();
  readonly routerPath = input.required<string>();
  readonly selectedMonth$ = input.required<Observable<unknown>>();
  protected readonly selectedMonth = toSignal(toObservable(this.selectedMonth$).pipe(switchMap((month$) => month$)));
}
