import { ChangeDetectionStrategy, Component, signal, type WritableSignal } from '@angular/core';
import { KitCard, KitItem } from '../display';
import { KitReorder, KitReorderHandle, type ReorderEvent } from './reorder';

export const title = 'Reorder';

@Component({
  selector: 'kit-reorder-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitCard, KitItem, KitReorder, KitReorderHandle],
  styles: `
    .sub {
      padding-inline-start: 32px;
    }
  `,
  template: `
    <kit-card>
      <kit-reorder (reorder)="move(accounts, $event)">
        @for (account of accounts(); track account) {
          <div>
            <kit-item>
              <h3>{{ account }}</h3>
              <kit-reorder-handle slot="end" />
            </kit-item>
            @if (account === 'Husholdning') {
              <kit-reorder class="sub" (reorder)="move(parts, $event)">
                @for (part of parts(); track part) {
                  <kit-item>
                    <h3>{{ part }}</h3>
                    <kit-reorder-handle slot="end" />
                  </kit-item>
                }
              </kit-reorder>
            }
          </div>
        }
      </kit-reorder>
    </kit-card>
  `,
})
export default class ReorderGallery {
  protected readonly accounts = signal(['Lønkonto', 'Husholdning', 'Sommerhuset', 'Budgetkonto']);
  protected readonly parts = signal(['Mad', 'Fritid', 'Gaver']);

  protected move(list: WritableSignal<string[]>, { from, to }: ReorderEvent): void {
    list.update((items) => {
      // `to` is an index in the list without the moved row: moving 0 to 2 in A, B, C, D leaves B,
      // C, D and gives B, C, A, D.
      const others = items.filter((_, index) => index !== from);
      return [...others.slice(0, to), items[from]!, ...others.slice(to)];
    });
  }
}
