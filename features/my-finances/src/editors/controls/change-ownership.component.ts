/*
 * Names the owners from the shares and the customers of the current view, and lets the drawer edit
 * them unless the item is read-only or leaves no choice. The drawer works directly on the
 * manipulation service, so this class remembers the owners from before and publishes them again if
 * the drawer ends without a save.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  LOCALE_ID,
} from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { KitAvatar, KitCard, KitIcon, KitItem, KitSectionHeader, Overlays } from '@tx-q7700/kit';
import { type Ownership, selectWealthState } from '../../contract';
import { WealthItemManipulationService } from '../wealth-item-manipulation.service';
import { ChangeOwnershipDrawerComponent } from './change-ownership-drawer.component';
import { customersOf, type OwnershipConfig } from './owners';

/** Shows who owns an item, and opens a drawer to change the owners. */
@Component({
  selector: 'my-finances-change-ownership',
  imports: [KitAvatar, KitCard, KitIcon, KitItem, KitSectionHeader, TranslatePipe],
  template: `
    <kit-section-header
      id="read-only-value-header"
      [title]="'wealth.my-finances.add-item-modal.ownership-label' | translate"
    />
    <kit-card>
      <kit-item
        id="change-ownership"
        [selectable]="canEditOwnership()"
        [disclosure]="canEditOwnership() ? 'arrow-more' : undefined"
        (click)="openDrawer()"
      >
        @if (numberOfOwners(); as count) {
          <kit-avatar slot="start">
            <kit-icon [name]="count === 1 ? 'person-outline' : ''" [customName]="count === 1 ? '' : 'common'" />
          </kit-avatar>
        }
        @if (readOnly()) {
          @for (owner of ownerList(); track $index) {
            <div>{{ owner }}</div>
          }
        } @else {
          {{ summary() }}
        }
      </kit-item>
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChangeOwnershipComponent {
  readonly ownership = input.required<Ownership>();
  readonly ownershipConfig = input<OwnershipConfig>();
  readonly readOnly = input(false, { transform: booleanAttribute });

  private readonly overlays = inject(Overlays);
  private readonly manipulation = inject(WealthItemManipulationService);
  private readonly translate = inject(TranslateService);
  private readonly locale = inject(LOCALE_ID);
  private readonly state = inject(Store).selectSignal(selectWealthState);

  protected readonly numberOfOwners = computed(() => this.ownership().shares.length);
  protected readonly ownerList = computed(() => this.nameOwners('wealth.my-finances.ownership.somebody-else'));
  /**
   * Joins the names as the locale demands, for example "Anna Holm and Bo Holm" in English.
   * Outsiders get a wording that fits inside a sentence, while `ownerList` puts each name on its
   * own line.
   */
  protected readonly summary = computed(() =>
    new Intl.ListFormat(this.locale).format(this.nameOwners('wealth.my-finances.ownership.somebody-else-in-sentence')),
  );
  /**
   * Radio items need at least two entries to offer a choice. With the default checkboxes there is
   * always "somebody else" besides the customer, so no count is needed.
   */
  protected readonly canEditOwnership = computed(() => {
    const config = this.ownershipConfig();
    return !this.readOnly() && !(config?.hasOwnRadioItems && config.radioItems.length < 2);
  });

  /**
   * Keeps the order of the shares. A share without a customer id, or with an id that is not in the
   * current view, gets the text for outsiders, so two such shares give it twice.
   */
  private nameOwners(outsider: string): string[] {
    const customers = customersOf(this.state());
    return this.ownership().shares.map(
      ({ customerId }) =>
        customers.find(({ id }) => id === customerId)?.name ?? (this.translate.instant(outsider) as string),
    );
  }

  protected async openDrawer(): Promise<void> {
    if (!this.canEditOwnership()) return;
    // Read before the drawer opens, because the input may follow the published choices and hold
    // the new owners by the time the drawer closes.
    const ownership = this.ownership();
    const isSaved = await this.overlays.showModal<boolean>({
      component: ChangeOwnershipDrawerComponent,
      componentProps: { ownership, ownershipConfig: this.ownershipConfig() },
      flavor: 'drawer',
    }).willClose;
    // The drawer publishes each choice at once, so restore the old owners if the customer did not save.
    if (!isSaved) this.manipulation.ownershipChanged(ownership);
  }
}
