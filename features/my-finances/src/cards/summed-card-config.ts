/*
 * Holds what a summary line displays, filled in steps. The constructor fixes the icon, then the
 * setters derive the number of items, the subtitle and the badge colour, each overwriting what an
 * earlier call has set.
 */
import type { Amount } from '@tx-q7700/corvelle-sdk';
import type { ThemeColor } from '@tx-q7700/kit';
import { getCategoryIcon } from '../base/categories';
import { WealthItemDisplayUtil } from '../base/wealth-item-display.util';
import type { WealthCategory, WealthItem } from '../contract/wealth-items';

/** The icon, badge and subtitle of a summary line. */
export class SummedCardConfig {
  readonly icon: { iconName: string; isCustomIcon: boolean };
  hideSubtitleOnExpand = true;
  badgeTheme?: ThemeColor;
  numberOfWealthItems = 0;
  subtitle?: string;
  subtitleAmount?: Amount;

  constructor(category: WealthCategory, isDebtLine: boolean) {
    // A debt line ignores the icon of its category. A custom name wins over a plain one, so debts
    // get { iconName: 'fees', isCustomIcon: true }.
    const { name, customName } = isDebtLine ? { name: '', customName: 'fees' } : getCategoryIcon(category);
    this.icon = { iconName: customName || name, isCustomIcon: !!customName };
  }

  setBadgeColorIfTrue(condition: boolean, theme: ThemeColor): void {
    // A false condition also clears a colour that was set before.
    this.badgeTheme = condition ? theme : undefined;
  }

  /** A single item is named in the subtitle. For several items, the line shows their number. */
  setValuesFromWealthItems(items: readonly WealthItem[]): void {
    this.numberOfWealthItems = items.length;
    // Also resets the subtitle's amount and `hideSubtitleOnExpand`, so a subtitle of one's own
    // must be set after this call.
    this.setSubtitle(items.length === 1 ? WealthItemDisplayUtil.getDescription(items[0]) : undefined);
  }

  setSubtitle(subtitle?: string, subtitleAmount?: Amount, hideSubtitleOnExpand = true): void {
    this.subtitle = subtitle;
    this.subtitleAmount = subtitleAmount;
    this.hideSubtitleOnExpand = hideSubtitleOnExpand;
  }
}
