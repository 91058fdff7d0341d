/*
 * Renders the items of the surrounding card in growing portions. The first opening sets `wasOpen`,
 * which lets `shown` return rows, and an effect then raises `count` until it covers the list.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import type { WealthItem, WealthMessage } from '../contract';
import { AccordionCardComponent } from './accordion-card.component';
import { CardItemComponent } from './card-item.component';

/** Rows are added in portions, because hundreds at once would block the page. */
const PORTION = 25;

/** The rows of a card. They are created when the card is opened for the first time. */
@Component({
  selector: 'my-finances-card-items',
  imports: [CardItemComponent],
  template: `
    @for (item of shown(); track item.id) {
      <my-finances-card-item
        [wealthItem]="item"
        [messages]="messages()"
        [manipulationAllowed]="manipulationAllowed()"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardItemsComponent {
  /**
   * Required, so this component works only inside an accordion card.
   */
  private readonly card = inject(AccordionCardComponent);

  readonly items = input.required<readonly WealthItem[]>();
  readonly messages = input<readonly WealthMessage[]>([]);
  readonly manipulationAllowed = input(true);

  /**
   * Once true it stays true: closing the card keeps its rows. On the first run there is no earlier
   * value.
   */
  private readonly wasOpen = linkedSignal<boolean, boolean>({
    source: () => this.card.isOpen(),
    computation: (isOpen, before) => isOpen || !!before?.value,
  });
  private readonly count = signal(PORTION);
  protected readonly shown = computed(() => (this.wasOpen() ? this.items().slice(0, this.count()) : []));

  constructor() {
    effect((onCleanup) => {
      if (!this.wasOpen() || this.count() >= this.items().length) return;
      // The timeout lets the browser work between portions. Eighty items take the steps 25, 50, 75
      // and 100.
      const next = setTimeout(() => this.count.update((count) => count + PORTION));
      // Cancels a pending step when the effect runs again or the component is destroyed.
      onCleanup(() => clearTimeout(next));
    });
  }
}
