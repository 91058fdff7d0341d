/*
 * Gathers the display settings of an item in one card and keeps them all in the manipulation
 * service: the values come in as signals from its observables, and each change goes straight back
 * to it. The category row reports when its drawer opens and closes, and this class passes that on
 * to its parent. `manipulationAllowed` locks the category, both switches and their rows together.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonToggle } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitItem, KitSectionHeader } from '@tx-q7700/kit';
import type { WealthCategory } from '../../contract';
import { WealthItemManipulationService } from '../wealth-item-manipulation.service';
import { ChangeCategoryComponent } from './change-category.component';
import { ExcludeItemValueSelectorComponent } from './exclude-item-value-selector.component';

/** Lets the customer change an item's category, and exclude the item from the sums or from shared views. */
@Component({
  selector: 'my-finances-wealth-item-display-properties',
  imports: [
    ChangeCategoryComponent,
    ExcludeItemValueSelectorComponent,
    IonToggle,
    KitCard,
    KitItem,
    KitSectionHeader,
    TranslatePipe,
  ],
  template: `
    <kit-section-header [title]="'wealth.my-finances.display-properties.header' | translate" />
    <kit-card>
      <my-finances-change-category
        [currentCategory]="category()"
        [defaultCategory]="defaultCategory()"
        [isDebt]="isDebt()"
        [isAdding]="isCreating()"
        [showLink]="manipulationAllowed()"
        (modalOpen)="setDisabledUpdateButton.emit($event)"
      />
      <my-finances-exclude-item-value-selector
        [checked]="excludeValueFromTotal()"
        [disabled]="!manipulationAllowed()"
      />
      @if (!isNonShareableBQMortgage()) {
        <kit-item id="exclude-from-shared-view-selector" [disabled]="!manipulationAllowed()">
          <h3>{{ 'wealth.my-finances.exclude-from-shared-view.header-text' | translate }}</h3>
          <ion-toggle
            slot="end"
            [checked]="excludeFromSharedView()"
            [disabled]="!manipulationAllowed()"
            (ionChange)="manipulation.excludeFromSharedViewChanged($event.detail.checked)"
          />
        </kit-item>
      }
    </kit-card>
    @if (!manipulationAllowed()) {
      <p class="kit-text-sml">
        {{ 'wealth.my-finances.add-item-modal.cannot-edit-display-settings-disclaimer' | translate }}
      </p>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DisplayPropertiesComponent {
  readonly isDebt = input(false, { transform: booleanAttribute });
  readonly isCreating = input(false, { transform: booleanAttribute });
  /**
   * False unless the parent sets it, so by default the settings are locked and the disclaimer is
   * shown.
   */
  readonly manipulationAllowed = input(false, { transform: booleanAttribute });
  /** True for a loan that other customers never see. */
  readonly isNonShareableBQMortgage = input(false, { transform: booleanAttribute });
  /** True while the customer is choosing a category. */
  readonly setDisabledUpdateButton = output<boolean>();

  /**
   * Must stay above the signals below, since fields are initialised from top to bottom and these
   * call the service at once.
   */
  protected readonly manipulation = inject(WealthItemManipulationService);
  private readonly item = toSignal(this.manipulation.getWealthItemUnderManipulationObservable());
  protected readonly category = toSignal(this.manipulation.getCategoryObservable());
  /** While an item is added, this is the category that was set first. */
  protected readonly defaultCategory = linkedSignal<WealthCategory | undefined, WealthCategory | undefined>({
    // Without a default of its own, an item makes this follow the current category, so the
    // computation runs again after each move.
    source: () => this.item()?.defaultCategory ?? this.category(),
    // The item's own default wins, then the value from before, then the current category. A new
    // item starts with 'BUSINESS'; after a move to 'OTHER' the value before is still 'BUSINESS',
    // so the drawer can offer the way back. A linked signal is computed when it is read, so it is
    // the template's first read that fixes this value.
    computation: (category, before) => this.item()?.defaultCategory ?? before?.value ?? category,
  });
  /**
   * `requireSync` rules out undefined, which the `checked` inputs could not take.
   */
  protected readonly excludeValueFromTotal = toSignal(this.manipulation.getExcludeItemValueObservable(), {
    requireSync: true,
  });
  protected readonly excludeFromSharedView = toSignal(this.manipulation.getExcludeFromSharedViewObservable(), {
    requireSync: true,
  });
}
