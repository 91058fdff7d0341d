/*
 * Shows the first stage of a transfer from its inputs alone and passes presses on as outputs,
 * keeping no state of its own. The upper card asks for another source account; the lower one and
 * the continue button both ask for a destination. The footer has two forms: once
 * showContinueButton is true it offers the way on, in a smaller size beside a keyboard, and before
 * that it holds a transfer button that is disabled.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitFooter } from '@tx-q7700/kit';
import type { ShownAccount } from '../transfer-data/contract';
import { TransferCardItemComponent } from '../wizard-steps/transfer-card-item.component';

/** Where the money comes from, and the way to where it goes: nothing can be sent yet. */
@Component({
  selector: 'tmq-initial-summary',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AmountPipe, KitButton, KitCard, KitFooter, TransferCardItemComponent, TranslatePipe],
  template: `
    <kit-card>
      <tmq-transfer-card-item
        testId="button-select-source-account"
        avatar="upload"
        [startTopLabel]="'transfer.summary.from-account-name' | translate"
        [startBottomLabel]="sourceAccountName()"
        [endTopLabel]="selectedSource() && (selectedSource()!.balance | amount: 'showForeignCurrency')"
        (itemClick)="sourceAccountClicked.emit()"
      />
      <tmq-transfer-card-item
        testId="button-select-destination"
        avatar="download"
        [startTopLabel]="'transfer.summary.destination-account-name' | translate"
        [startBottomLabel]="'transfer.select-destination.entry' | translate"
        (itemClick)="selectDestinationClicked.emit()"
      />
    </kit-card>
    <kit-footer>
      @if (showContinueButton()) {
        <button
          kitButton
          data-testid="button-continue"
          [size]="snapFooterToKeyBoard() ? 'md' : 'lg'"
          (click)="selectDestinationClicked.emit()"
        >
          {{ 'transfer.select-destination.entry' | translate }}
        </button>
      } @else {
        <button kitButton size="lg" disabled>{{ 'transfer.transfer-button' | translate }}</button>
      }
    </kit-footer>
  `,
})
export class InitialSummaryComponent {
  /** The amount is there: the recipient comes next. */
  readonly showContinueButton = input(false);
  /** The footer shares the screen with a keyboard. */
  readonly snapFooterToKeyBoard = input(false);
  /**
   * Only the balance is needed. While no account is selected the label for it stays undefined, and
   * the amount pipe is not called.
   */
  readonly selectedSource = input<Pick<ShownAccount, 'balance'>>();
  readonly sourceAccountName = input<string>();
  readonly sourceAccountClicked = output<void>();
  /**
   * Comes from the destination card as well as from the continue button, so the parent handles
   * both in one place.
   */
  readonly selectDestinationClicked = output<void>();
}
