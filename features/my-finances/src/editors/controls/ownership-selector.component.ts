/*
 * Offers the owners either as radio buttons, for items with one owner, or as checkboxes, and sends
 * each choice to the manipulation service without waiting for a save. For the checkboxes the
 * shares are sorted into one row per customer and one for everybody else; the ticked rows are then
 * joined again and divided evenly. The `ownership` input remains the point of comparison
 * throughout.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal, untracked } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { IonRadioGroup } from '@ionic/angular';
import { KitCard, KitOption } from '@tx-q7700/kit';
import { type Ownership, type OwnerShare, selectWealthState } from '../../contract';
import { WealthItemManipulationService } from '../wealth-item-manipulation.service';
import { customersOf, divide, type OwnershipOption } from './owners';

/**
 * One checkbox. `shares` is what the row contributes when it is ticked, and `toEntries` never
 * leaves it empty: a row that owns nothing yet holds a single share of 0.
 */
interface OwnerEntry {
  id: string;
  label: string;
  checked: boolean;
  /** The option "Somebody else" can contain several owners. */
  shares: OwnerShare[];
}

/** Lets the customer choose the owners, and publishes each choice at once. */
@Component({
  selector: 'my-finances-ownership-selector',
  imports: [IonRadioGroup, KitCard, KitOption, TranslatePipe],
  template: `
    @if (hasOwnRadioItems()) {
      <ion-radio-group
        [value]="selectedRadioOwnership()"
        [attr.aria-label]="'wealth.my-finances.add-item-modal.ownership-label' | translate"
        (ionChange)="onRadioChange($event.detail.value)"
      >
        <kit-card>
          @for (item of radioItems(); track item.id) {
            <kit-option [value]="item.id">{{ item.label }}</kit-option>
          }
        </kit-card>
      </ion-radio-group>
    } @else {
      <kit-card>
        @for (entry of entries(); track entry.id) {
          <kit-option
            [id]="'checkbox-ownership-' + entry.id"
            [checked]="entry.checked"
            (checkedChange)="onCheckboxChange(entry, $event)"
          >
            {{ entry.label }}
          </kit-option>
        }
      </kit-card>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OwnershipSelectorComponent {
  /** The owners that are selected when the element is first shown. */
  readonly ownership = input.required<Ownership>();
  readonly hasOwnRadioItems = input(false);
  readonly radioItems = input<readonly OwnershipOption[]>([]);

  private readonly manipulation = inject(WealthItemManipulationService);
  private readonly translate = inject(TranslateService);
  private readonly state = inject(Store).selectSignal(selectWealthState);

  /**
   * Compares the first share only, since an option stands for one person. Each option therefore
   * needs at least one share, or this throws.
   */
  protected readonly selectedRadioOwnership = computed(() => {
    const owner = this.ownership().shares[0]?.customerId;
    return this.radioItems().find(({ ownership }) => ownership.shares[0].customerId === owner)?.id;
  });

  /** `untracked` keeps the customer's choice if the view changes meanwhile. */
  protected readonly entries = linkedSignal(() => {
    // Read outside `untracked`, so a new `ownership` input rebuilds the rows and drops the ticks
    // made so far.
    const { shares } = this.ownership();
    return untracked(() => this.toEntries(shares));
  });

  protected onRadioChange(id: string): void {
    const option = this.radioItems().find((item) => item.id === id);
    if (option) this.manipulation.ownershipChanged(option.ownership);
  }

  protected onCheckboxChange(changed: OwnerEntry, checked: boolean): void {
    // Entries are matched by identity, so `changed` must come from the current list. Copying an
    // entry keeps its share objects, which `divide` compares by reference.
    this.entries.update((entries) => entries.map((entry) => (entry === changed ? { ...entry, checked } : entry)));
    const owners = this.entries().flatMap((entry) => (entry.checked ? entry.shares : []));
    // Compares with the input, not with the previous choice. From the shares 0.7, 0.2 and 0.1,
    // removing the first owner gives 0.5 and 0.5, and ticking him again gives back 0.7, 0.2 and
    // 0.1. With no box ticked the list of shares is empty, which the drawer does not accept as
    // valid.
    this.manipulation.ownershipChanged(divide(owners, this.ownership()));
  }

  private toEntries(shares: readonly OwnerShare[]): OwnerEntry[] {
    const customers = customersOf(this.state());
    const toEntry = (id: string, label: string, owned: OwnerShare[], other: OwnerShare): OwnerEntry => ({
      id,
      label,
      checked: owned.length > 0,
      shares: owned.length ? owned : [other],
    });
    // Takes in shares without a customer id as well as those of customers outside the current
    // view, so no owner is lost from the rows.
    const outside = shares.filter(({ customerId }) => !customers.some(({ id }) => id === customerId));
    return [
      ...customers.map(({ id, name }) =>
        toEntry(
          id,
          name,
          shares.filter(({ customerId }) => customerId === id),
          { customerId: id, share: 0 },
        ),
      ),
      toEntry('other', this.translate.instant('wealth.my-finances.ownership.somebody-else') as string, outside, {
        share: 0,
      }),
    ];
  }
}
