/*
 * Draws an avatar, a title, an optional subtitle and, for a partner mortgage, a logo. Three
 * computed signals feed the template and read the same inputs: the item decides as soon as there
 * is one, and the separate inputs fill in before that. The subtitle's block is nested in that of
 * the title, so an empty title hides the subtitle as well.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { KitAvatar, KitIcon } from '@tx-q7700/kit';
import { BrolantaLogoComponent } from '@tx-q7700/mortgage';
import type { UnsavedWealthItem, WealthCategory } from '../contract';
import { getCategoryIcon } from './categories';
import { WealthItemDisplayUtil } from './wealth-item-display.util';

/** The icon and the title at the top of an item's editor or details. */
@Component({
  selector: 'my-finances-wealth-item-modal-header',
  imports: [BrolantaLogoComponent, KitAvatar, KitIcon],
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      justify-items: center;
      gap: 4px;
      overflow-wrap: anywhere;
      text-align: center;
    }
    kit-avatar {
      margin-bottom: 8px;
    }
    app-brolanta-logo {
      margin-top: 4px;
    }
  `,
  template: `
    <kit-avatar size="lg" themeColor="white">
      @if (icon(); as icon) {
        <kit-icon [name]="icon.name" [customName]="icon.customName" />
      }
    </kit-avatar>
    @if (texts().title; as title) {
      <h2 id="wealth-item-header-title">{{ title }}</h2>
      @if (texts().subtitle; as subtitle) {
        <p id="wealth-item-subtitle" class="kit-muted">{{ subtitle }}</p>
      }
    }
    @if (isPartnerMortgage()) {
      <app-brolanta-logo id="wealth-item-bq-logo" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WealthItemModalHeaderComponent {
  readonly wealthItem = input<UnsavedWealthItem | null>();
  /** This and the next two inputs are used while there is no item yet. */
  readonly category = input<WealthCategory>();
  readonly title = input<string>();
  readonly subtitle = input<string>();

  /**
   * The category input also steps in for an item that has no category. With no category at all the
   * result is undefined, and the avatar is drawn without an icon.
   */
  protected readonly icon = computed(() => {
    const category = this.wealthItem()?.category ?? this.category();
    return category && getCategoryIcon(category);
  });
  /**
   * An item replaces both inputs together. If it has no subtitle, the subtitle input is not used
   * in its place. An item of an unsupported class makes `getTitle` throw, and so this signal too.
   */
  protected readonly texts = computed(() => {
    const item = this.wealthItem();
    if (!item) return { title: this.title(), subtitle: this.subtitle() };
    return { title: WealthItemDisplayUtil.getTitle(item), subtitle: WealthItemDisplayUtil.getSubtitle(item) };
  });
  protected readonly isPartnerMortgage = computed(() => {
    const item = this.wealthItem();
    return !!item && WealthItemDisplayUtil.isPartnerMortgage(item);
  });
}
