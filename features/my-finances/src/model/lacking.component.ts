import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { KitLacking } from '@tx-q7700/kit';
import { CATEGORIES, getCategoryTitleKey, WealthItemDisplayUtil, WealthSumUtil } from '../base';
import {
  ClassTypeEnum,
  selectWealthState,
  type WealthCategory,
  type WealthItem,
  type WealthMessage,
} from '../contract';
import { ValueDebtUtil } from './value-debt.util';

/** Shown below the sum of all categories, or of one: names the items and categories that are missing from the sum. */
@Component({
  selector: 'my-finances-lacking',
  imports: [KitLacking],
  template: '<kit-lacking [names]="names()" />',
  host: { '[hidden]': '!names().length' },
  styles: `
    :host:not([hidden]) {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LackingComponent {
  private readonly translate = inject(TranslateService);
  private readonly state = inject(Store).selectSignal(selectWealthState);

  readonly category = input<WealthCategory>();
  /** Charts leave out the whole category if it has an error. */
  readonly isBelowChart = input(false);

  protected readonly names = computed(() => {
    const { items, messages } = this.state().wealth;
    const categories = CATEGORIES.filter((each) => each === (this.category() ?? each));
    const names = categories.flatMap((category) => {
      const missing = WealthSumUtil.missingFromSum(items[category], messages);
      const notices = messages.filter((message) => message.category === category);
      const isLeftOut = this.isBelowChart() && ValueDebtUtil.hasError(notices);
      const counted = isLeftOut
        ? []
        : WealthSumUtil.itemsIncludedInSum(items[category], messages).filter((item) => !missing.includes(item));
      const title = this.text(getCategoryTitleKey(category));
      const rest = counted.length ? this.text('wealth.my-finances.part-of', { category: title }) : title;
      const hasMortgages = counted.some(({ classType }) => classType === ClassTypeEnum.MORTGAGE_WEALTH_ITEM);
      return [
        ...missing.map((item) => nameOf(item) || rest),
        ...notices
          .filter(isDataMissing)
          .map(({ messageCode }) =>
            messageCode === 'MORTGAGE_UNAVAILABLE'
              ? this.text(hasMortgages ? 'wealth.my-finances.some-mortgages' : 'wealth.my-finances.mortgages')
              : rest,
          ),
      ];
    });
    return [...new Set(names)];
  });

  private text(key: string, values?: object): string {
    return this.translate.instant(key, values) as string;
  }
}

/** The name of a pension company alone would be unclear, so the name of the pension follows it. */
const nameOf = (item: WealthItem) =>
  item.classType === ClassTypeEnum.PENSION_WEALTH_ITEM
    ? [WealthItemDisplayUtil.getTitle(item), WealthItemDisplayUtil.getSubtitle(item)].filter(Boolean).join(' ')
    : WealthItemDisplayUtil.getDescription(item);

/** True if some data of a category could not be loaded. */
export const isDataMissing = ({ type, messageCode }: WealthMessage) =>
  type === 'ERROR' || !!messageCode?.endsWith('_UNAVAILABLE');
