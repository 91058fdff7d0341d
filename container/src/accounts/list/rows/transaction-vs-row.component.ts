import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonCheckbox } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, FormatNumberPipe, IfFeatureEnabledDirective } from '@tx-q7700/corvelle-sdk';
import { KitIcon, KitItem } from '@tx-q7700/kit';
import type { TransactionRow } from '../../contract';
import { type BalanceToggle, BalancedButtonComponent } from './balanced-button.component';
import { TransactionVsAvatarComponent } from './transaction-avatar.component';

/** What a transaction's row shows. */
@Component({
  selector: 'tmq-transaction-vs-row',
  imports: [
    AmountPipe,
    BalancedButtonComponent,
    FormatNumberPipe,
    IfFeatureEnabledDirective,
    IonCheckbox,
    KitIcon,
    KitItem,
    TransactionVsAvatarComponent,
    TranslatePipe,
  ],
  templateUrl: './transaction-vs-row.component.html',
  styleUrl: './transaction-vs-row.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionVsRowComponent {
  readonly row = input.required<TransactionRow>();
  readonly isChecked = input(false);
  readonly balanceToggle = output<BalanceToggle>();

  protected weightOf(weight: string | undefined): number | undefined {
    return weight ? Number(weight) : undefined;
  }
}
