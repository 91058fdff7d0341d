/*
 * Takes the current choice and what it may be changed to as signal inputs, and hands a new choice
 * back through a callback input instead of an output. The interval types, the selected type and
 * the callback must be bound; the option and the start date may be missing, and no dates are
 * disabled by default.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { TransferIntervalOption, TransferIntervalType, WireDateMilli } from '../transfer-data/contract';

export interface TransferIntervalSelection {
  readonly selectedIntervalType: TransferIntervalType;
  readonly selectedIntervalOption?: TransferIntervalOption;
  readonly startDate?: WireDateMilli;
}

/** How often a transfer repeats, and from when on. */
@Component({
  selector: 'tmq-transfer-interval-selection',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class TransferIntervalSelectionComponent {
  readonly intervalTypes = input.required<readonly TransferIntervalType[]>();
  readonly selectedIntervalType = input.required<TransferIntervalType>();
  readonly selectedIntervalOption = input<TransferIntervalOption>();
  readonly startDate = input<WireDateMilli>();
  readonly disabledDates = input<readonly WireDateMilli[]>([]);
  /** Called with the choice, before the drawer closes. */
  readonly onWillClose = input.required<(selection: TransferIntervalSelection) => void>();
}
