/*
 * Sends each flip of the toggle straight to the manipulation service and keeps no state of its
 * own; the position shown comes back through `checked`, which DisplayPropertiesComponent reads
 * from the same service.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonToggle } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { KitItem } from '@tx-q7700/kit';
import { WealthItemManipulationService } from '../wealth-item-manipulation.service';

/** A switch that excludes an item from the sums. */
@Component({
  selector: 'my-finances-exclude-item-value-selector',
  imports: [IonToggle, KitItem, TranslatePipe],
  template: `
    <kit-item id="exclude-item-value-selector" [disabled]="disabled()">
      <h3>{{ 'wealth.my-finances.exclude-item-value-selector.header-text' | translate }}</h3>
      <ion-toggle
        slot="end"
        [checked]="checked()"
        [disabled]="disabled()"
        (ionChange)="manipulation.excludeItemValueChanged($event.detail.checked)"
      />
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExcludeItemValueSelectorComponent {
  readonly checked = input(false);
  /**
   * Locks the row and the toggle alike. Thanks to `booleanAttribute` the bare attribute counts as
   * true.
   */
  readonly disabled = input(false, { transform: booleanAttribute });
  /**
   * Not private, because the template calls it.
   */
  protected readonly manipulation = inject(WealthItemManipulationService);
}
