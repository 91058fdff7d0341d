import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFooter, KitIcon, KitNext, KitTitle, Overlays } from '@tx-q7700/kit';
import { WealthItemCompareUtil, WealthItemModalHeaderComponent, WealthItemUpdatedAtByComponent } from '../base';
import { selectWealthState } from '../contract';
import { ChangeOwnershipComponent } from './controls/change-ownership.component';
import { DisplayPropertiesComponent } from './controls/display-properties.component';
import type { OwnershipConfig } from './controls/owners';
import { injectEditorInput, injectIsDebt } from './editor-input';
import { WealthItemManipulationService } from './wealth-item-manipulation.service';

/** The frame that all editors share: header, owners, category, exclusions and buttons. */
@Component({
  selector: 'my-finances-add-wealth-item',
  imports: [
    ChangeOwnershipComponent,
    DisplayPropertiesComponent,
    KitButton,
    KitFooter,
    KitIcon,
    KitNext,
    KitTitle,
    TranslatePipe,
    WealthItemModalHeaderComponent,
    WealthItemUpdatedAtByComponent,
  ],
  templateUrl: './add-wealth-item.component.html',
  styles: `
    /* Keeps the back button as wide as its icon, and beside the add button even if the text is large. */
    #back-button.kit-button.kit-button {
      flex: none;
    }
    #back-button + .kit-button.kit-button {
      flex: 1 1 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddWealthItemComponent {
  readonly headerText = input.required<string>();
  readonly addButtonEnabled = input(false);
  /** A required field is empty or invalid. The update button then leads to that field. */
  readonly isIncomplete = input(false);
  /** True for an existing item, which can be deleted and updated. */
  readonly deleteButtonEnabled = input(false, { transform: booleanAttribute });
  /** The texts of the header while there is no item yet. */
  readonly headerTitleConfig = input<{ title?: string; subtitle?: string }>();
  readonly ownershipConfig = input<OwnershipConfig>();
  /** Address relative to the current one, such as "../add-remote-vehicle-intro". */
  readonly backButtonHref = input<string>();
  readonly addButtonClicked = output();
  readonly updateButtonClicked = output();
  readonly deleteButtonClicked = output();

  private readonly overlays = inject(Overlays);
  private readonly manipulation = inject(WealthItemManipulationService);
  private readonly state = inject(Store).selectSignal(selectWealthState);
  protected readonly editorInput = injectEditorInput();
  protected readonly isDebt = injectIsDebt();

  protected readonly ownership = toSignal(this.manipulation.getOwnershipObservable(), { requireSync: true });
  protected readonly defaultCategory = toSignal(this.manipulation.getCategoryObservable());
  protected readonly isSaving = computed(() => !!this.state().currentlyManipulatedWealthItem);
  /** The owners can be chosen only when the customer's id is known. */
  protected readonly showOwnership = computed(() => !!this.state().customerId);

  private readonly changes = toSignal(this.manipulation.getChangesObservable(), { requireSync: true });
  private readonly isChoosing = signal(false);
  /**
   * There is nothing to save while owners, category and exclusions are unchanged, or while the customer is choosing a
   * category.
   */
  protected readonly disableUpdateButton = computed(
    () => this.isChoosing() || !WealthItemCompareUtil.compareProperties(this.changes()).length,
  );

  protected setDisableUpdateButton(isChoosing: boolean): void {
    this.isChoosing.set(isChoosing);
  }

  protected goBack(href: string): void {
    void this.overlays.navigateToModal(href.replace('../', '/'));
  }
}
