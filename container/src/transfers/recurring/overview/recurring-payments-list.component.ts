/*
 * Takes rows as a stream and supplies what is needed to group them: getSortOrder gives a row its
 * group key, and getSectionName turns that key into a translated heading. A selected row goes out
 * whole through selectItem, so the parent finds the numbers for the address on it.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitBadge, KitCard, KitIcon, KitItem, KitSectionHeader, sections } from '@tx-q7700/kit';
import type { Observable } from 'rxjs';
import type { RecurringPaymentListItem } from './recurring-payments-overview-mapper.service';

/**
 * The keys are the sortOrder values of the mapper as text; a new kind of row needs an entry here.
 */
const SECTION_NAMES: Readonly<Record<string, string>> = {
  0: 'recurring-payments.list.transfers',
  1: 'recurring-payments.list.payment-services',
  2: 'recurring-payments.list.loans',
};

/** Lists recurring payments by type, each type with a heading. Types without payments are left out. */
@Component({
  selector: 'tmq-recurring-payments-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AmountPipe, AsyncPipe, KitAvatar, KitBadge, KitCard, KitIcon, KitItem, KitSectionHeader],
  host: { class: 'kit-stack', '[attr.title]': 'null' },
  templateUrl: './recurring-payments-list.component.html',
  styles: `
    :host:empty {
      display: none;
    }
  `,
})
export class RecurringPaymentsListComponent {
  private readonly translate = inject(TranslateService);

  readonly items$ = input.required<Observable<readonly RecurringPaymentListItem[]>>();
  readonly title = input('');
  readonly selectItem = output<RecurringPaymentListItem>();

  /**
   * A template can only reach members of its component, hence the field for an imported function.
   */
  protected readonly sections = sections;

  /**
   * Text, to match SECTION_NAMES: sortOrder 1 gives '1', the heading for payment services.
   */
  readonly getSortOrder = ({ sortOrder }: RecurringPaymentListItem): string => `${sortOrder}`;

  /**
   * An unknown key gives an empty heading.
   */
  getSectionName(key: string): string {
    const name = SECTION_NAMES[key];
    return name ? (this.translate.instant(name) as string) : '';
  }

  protected onItemSelect(item: RecurringPaymentListItem): void {
    this.selectItem.emit(item);
  }
}
