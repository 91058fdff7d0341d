import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonItem } from '@ionic/angular';
import { KitIcon } from '../icons';
import { KitPressable } from './pressable';
import type { Size } from './size';

/** A row: a name with its details, and what stands at its start and end. */
@Component({
  selector: 'kit-item',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonItem, KitIcon],
  hostDirectives: [{ directive: KitPressable, inputs: ['pressable: selectable', 'disabled'] }],
  host: {
    class: 'kit-item',
    '[class]': 'size()',
    '[class.is-selected]': 'selected()',
    '[attr.aria-current]': 'selected() ? true : null',
  },
  template: `
    <ion-item>
      <ng-content select="[slot=outside]" />
      <ng-content select="[slot=start]" />
      <div class="kit-item-text"><ng-content /></div>
      <ng-content select="[slot=end]" />
      @if (disclosure(); as icon) {
        <kit-icon class="disclosure" [name]="icon" />
      }
    </ion-item>
  `,
})
export class KitItem {
  readonly selected = input(false, { transform: booleanAttribute });
  readonly disclosure = input<string>();
  readonly size = input<Size>('md');
}
