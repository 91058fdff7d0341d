import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { SelectedDestination, TransferDateType, TransferKind } from '../transfer-data/contract';

/** Where the money goes: an own account, another one or a bill. Puts the choice into the store, then closes its drawer. */
@Component({ selector: 'tmq-select-destination', changeDetection: ChangeDetectionStrategy.OnPush, template: '' })
export class SelectDestinationComponent {
  /** What is chosen already. */
  readonly destinationModel = input<SelectedDestination | null>();
  readonly transferDateType = input<TransferDateType>('date');
  readonly initiallySelectedDestinationSegment = input<TransferKind>();
  /** All of them unless given. */
  readonly supportedTypes = input<readonly TransferKind[]>();
}
