import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type Day, isWeekend, KitCalendar, KitCard, KitIcon, KitItem, KitTitle, ModalRef } from '@tx-q7700/kit';
import type { Observable } from 'rxjs';

interface FileTypeItem {
  readonly name: string;
  readonly details$: Observable<string>;
  readonly isSelected: boolean;
}

/** Lets the customer choose the file type. */
@Component({
  selector: 'tmq-export-transactions-file-type',
  imports: [AsyncPipe, KitCard, KitIcon, KitItem, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'micro.transactions.menu.actionsheet.export.filetype' | translate }}</kit-title>
    <kit-card>
      @for (item of fileTypeItems(); track item.name) {
        <kit-item selectable [selected]="item.isSelected" (click)="pick(item)">
          <h3>{{ item.name }}</h3>
          <p>{{ item.details$ | async }}</p>
          @if (item.isSelected) {
            <kit-icon slot="end" name="checkmark-selected" />
          }
        </kit-item>
      }
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExportFileTypeDialogComponent {
  private readonly modal = inject(ModalRef, { optional: true });

  readonly fileTypeItems = input.required<readonly FileTypeItem[]>();
  readonly onFiletypePicked = input.required<(name: string) => void>();

  protected pick({ name }: FileTypeItem): void {
    this.onFiletypePicked()(name);
    void this.modal?.close();
  }
}

/** Lets the customer choose the first or the last day to export. */
@Component({
  selector: 'tmq-export-transactions-date',
  imports: [AsyncPipe, KitCalendar, KitCard, KitTitle],
  template: `
    <kit-title>{{ titleText$() | async }}</kit-title>
    <kit-card hasPadding>
      <kit-calendar
        [day]="selectedDate()"
        [min]="minDate()"
        [max]="maxDate()"
        [dayEnabled]="isWorkday"
        (dayChange)="pick($event)"
      />
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExportDateDialogComponent {
  private readonly modal = inject(ModalRef, { optional: true });

  readonly titleText$ = input.required<Observable<string>>();
  readonly minDate = input<Day>();
  readonly maxDate = input<Day>();
  readonly selectedDate = input<Day>();
  readonly onDateSelected = input.required<(day: Day) => void>();

  protected readonly isWorkday = (day: Day): boolean => !isWeekend(day);

  protected pick(day: Day | undefined): void {
    if (!day) return;
    this.onDateSelected()(day);
    void this.modal?.close();
  }
}
