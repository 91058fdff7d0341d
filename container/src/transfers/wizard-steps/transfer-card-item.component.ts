import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';

/** One choice of a payment, which opens where it can be changed. */
@Component({ selector: 'tmq-transfer-card-item', changeDetection: ChangeDetectionStrategy.OnPush, template: '' })
export class TransferCardItemComponent {
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly avatar = input<string>();
  readonly startTopLabel = input<string | null>();
  readonly startBottomLabel = input<string | null>();
  readonly endTopLabel = input<string | null>();
  readonly endBottomLabel = input<string | null>();
  readonly testId = input<string>();
  /** The bottom label warns. */
  readonly isHighlighted = input(false, { transform: booleanAttribute });
  readonly itemClick = output<void>();
}
