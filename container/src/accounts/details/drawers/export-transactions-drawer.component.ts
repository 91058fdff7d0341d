import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { DateOnlyPipe } from '@tx-q7700/corvelle-sdk';
import {
  addMonths,
  type Day,
  KitButton,
  KitCard,
  KitFooter,
  KitItem,
  KitSpinner,
  KitTitle,
  ModalRef,
  Overlays,
  today,
} from '@tx-q7700/kit';
import { firstValueFrom } from 'rxjs';
import { GeneralErrorHandlerService } from '../../../core';
import { getCategoryEntities, getSelectedAccount, type TransactionSearchInput } from '../../contract';
import { getEarliestDay } from '../../list/search/earliest-day';
import { SearchDescriptionService } from '../../list/search/search-description.service';
import { ExportFormat, ExportTransactionsService } from '../../requests/export-transactions.service';
import { isDefaultShadowAccount } from '../../store/initial-load.service';
import { getSearchInput } from '../../store/selectors';
import { inOrder } from '../../store/transaction-search.effects';
import { ExportDateDialogComponent, ExportFileTypeDialogComponent } from './export-dialogs.component';
import { FileHandoverService } from './file-handover.service';

const DEFAULT_MONTHS = 3;
const DETAILS: Record<ExportFormat, string> = {
  PDF: 'micro.transactions.menu.actionsheet.export.filetype-details.PDF',
  CSV: 'micro.transactions.menu.actionsheet.export.filetype-details.CSV',
  XLSX: 'micro.transactions.menu.actionsheet.export.filetype-details.XLSX',
};

/** Exports the account's transactions as a file. After a search, only those found by it. */
@Component({
  selector: 'tmq-export-transactions',
  imports: [DateOnlyPipe, KitButton, KitCard, KitFooter, KitItem, KitSpinner, KitTitle, TranslatePipe],
  templateUrl: './export-transactions-drawer.component.html',
  styles: `
    /* As high as the three rows that the spinner replaces. */
    div {
      display: grid;
      place-content: center;
      min-height: 12rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExportTransactionsDrawerComponent {
  private readonly descriptions = inject(SearchDescriptionService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly errors = inject(GeneralErrorHandlerService);
  private readonly exports = inject(ExportTransactionsService);
  private readonly files = inject(FileHandoverService);
  private readonly modal = inject(ModalRef, { optional: true });
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  private readonly account = this.store.selectSignal(getSelectedAccount);
  private readonly searchInput = this.store.selectSignal(getSearchInput);

  private readonly categories = this.store.selectSignal(getCategoryEntities);
  /** Without the period, because the drawer shows it in rows of its own. */
  protected readonly searchedFor = computed(() =>
    this.descriptions.describe({ ...inOrder(this.searchInput()), periodFrom: null, periodTo: null }, this.categories()),
  );

  protected readonly format = signal(ExportFormat.PDF);
  private readonly period = periodOf(this.searchInput());
  protected readonly from = signal(this.period[0]);
  protected readonly to = signal(this.period[1]);
  protected readonly isGenerating = signal(false);

  protected chooseFormat(): void {
    this.overlays.showModal({
      component: ExportFileTypeDialogComponent,
      flavor: 'drawer',
      componentProps: {
        fileTypeItems: Object.values(ExportFormat).map((name) => ({
          name,
          details$: this.translate.stream(DETAILS[name]),
          isSelected: name === this.format(),
        })),
        onFiletypePicked: (name: ExportFormat) => this.format.set(name),
      },
    });
  }

  protected chooseFrom(): void {
    this.chooseDay(
      'micro.transactions.menu.actionsheet.export.date-from',
      this.from(),
      { minDate: getEarliestDay(), maxDate: this.to() },
      (day) => this.from.set(day),
    );
  }

  protected chooseTo(): void {
    this.chooseDay(
      'micro.transactions.menu.actionsheet.export.date-to',
      this.to(),
      { minDate: this.from(), maxDate: today() },
      (day) => this.to.set(day),
    );
  }

  protected async generate(): Promise<void> {
    const account = this.account();
    if (!account || this.isGenerating()) return;
    this.isGenerating.set(true);
    const searchInput = inOrder({ ...this.searchInput(), periodFrom: this.from(), periodTo: this.to() });
    const request = [{ publicid: account.publicId, searchInput }, isDefaultShadowAccount(account)] as const;
    const format = this.format();
    const file$ = {
      [ExportFormat.PDF]: () => this.exports.generatePdf(...request),
      [ExportFormat.CSV]: () => this.exports.generateCsv(...request),
      [ExportFormat.XLSX]: () => this.exports.generateXlsx(...request),
    }[format]();
    try {
      const name = `${account.name} ${this.from()} ${this.to()}`.replace(/[\\/:*?"<>|]/g, '-');
      const file = await firstValueFrom(file$.pipe(takeUntilDestroyed(this.destroyRef)), { defaultValue: undefined });
      if (!file) return; // the customer has closed the drawer
      await this.files.handOver(file, `${name}.${format.toLowerCase()}`);
      void this.modal?.close();
    } catch {
      this.errors.showGeneralToast();
    } finally {
      this.isGenerating.set(false);
    }
  }

  private chooseDay(
    title: string,
    selectedDate: Day,
    limits: { minDate: Day; maxDate: Day },
    onDateSelected: (day: Day) => void,
  ): void {
    this.overlays.showModal({
      component: ExportDateDialogComponent,
      flavor: 'drawer',
      componentProps: { titleText$: this.translate.stream(title), selectedDate, ...limits, onDateSelected },
    });
  }
}

/** The period of the search. A search may have no first day, or its two days may be swapped. */
function periodOf({ periodFrom, periodTo }: TransactionSearchInput): [from: Day, to: Day] {
  const to = periodTo ?? today();
  const from = periodFrom ?? addMonths(to, -DEFAULT_MONTHS);
  return from > to ? [to, from] : [from, to];
}
