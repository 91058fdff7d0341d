import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type {
  TransferDateType,
  TransferEditModes,
  TransferIntervalType,
  WireDateMilli,
} from '../transfer-data/contract';

/** All that makes up a transfer, and the button that sends it. */
@Component({ selector: 'tmq-transfer', changeDetection: ChangeDetectionStrategy.OnPush, template: '' })
export class TransferComponent {
  readonly editModes = input<TransferEditModes>();
  readonly editable = input(true);
  readonly confirmEnabled = input(false);
  readonly transferDateType = input<TransferDateType>('date');
  readonly selectedTransferIntervalType = input<TransferIntervalType>();
  /** Of a transfer that repeats. */
  readonly startDate = input<WireDateMilli>();

  readonly sourceAccountClicked = output<void>();
  readonly destinationAccountClicked = output<void>();
  readonly dateClicked = output<void>();
  readonly selectIntervalClicked = output<void>();
  readonly confirmClicked = output<void>();
}
