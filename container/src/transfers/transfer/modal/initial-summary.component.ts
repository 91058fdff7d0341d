/*
 * Renders two rows, the paying account and the still empty destination, above a footer button, and
 * keeps no state of its own. Values arrive through inputs and taps leave as outputs, so the parent
 * decides what opens next. The footer shows a disabled transfer button until showContinueButton is
 * true, then an active button that asks for the destination.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitFooter } from '@tx-q7700/kit';
import type { ShownAccount } from '../contract';
import { TransferCardItemComponent } from './transfer-card-item.component';

/** Shown until a destination is chosen: the account that pays, and a button to choose the destination. */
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
  /** True when an amount has been entered, so that the recipient is the next step. */
  readonly showContinueButton = input(false);
  /** True while the keyboard is open: the button is smaller then. */
  readonly snapFooterToKeyBoard = input(false);
  /**
   * While this is undefined, the template's && passes undefined on as the label and the amount
   * pipe doesn't run. With an account, the balance is formatted with its foreign currency option.
   */
  readonly selectedSource = input<Pick<ShownAccount, 'balance'>>();
  readonly sourceAccountName = input<string>();
  /**
   * Emitted by the first row, which stays clickable even when no account name is given.
   */
  readonly sourceAccountClicked = output<void>();
  /**
   * Emitted from two places, the destination row and the active footer button, so one handler in
   * the parent serves both.
   */
  readonly selectDestinationClicked = output<void>();
}
