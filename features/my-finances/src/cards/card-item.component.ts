import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitFlag, KitIcon, KitItem } from '@tx-q7700/kit';
import { BrolantaLogoComponent } from '@tx-q7700/mortgage';
import { WealthSumUtil } from '../base';
import type { WealthItem, WealthMessage } from '../contract';
import { WealthItemEditorService } from '../editors/wealth-item-editor.service';
import { adaptWealthItem } from './wealth-item-adapter';

/** The row of an item in the card of its category. Opens the item's editor or its details. */
@Component({
  selector: 'my-finances-card-item',
  imports: [AmountPipe, BrolantaLogoComponent, DatePipe, KitAvatar, KitFlag, KitIcon, KitItem, TranslatePipe],
  templateUrl: './card-item.component.html',
  styles: `
    app-brolanta-logo {
      margin-top: 2px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardItemComponent {
  private readonly editor = inject(WealthItemEditorService);

  readonly wealthItem = input.required<WealthItem>();
  readonly messages = input<readonly WealthMessage[]>([]);
  readonly manipulationAllowed = input(true);

  protected readonly wealthItemAdapter = computed(() => adaptWealthItem(this.wealthItem(), this.messages()));
  /** If the customer has moved the item to another category, its row shows the icon of the original one. */
  protected readonly showIcon = computed(() => {
    const { category, defaultCategory = category } = this.wealthItem();
    return category !== defaultCategory;
  });

  protected onEditButtonClick(): void {
    const item = this.wealthItem();
    void this.editor.open(item, WealthSumUtil.getIsDebt(item), this.manipulationAllowed());
  }
}
