/*
 * Renders a card with one row per payment, from a stream that the parent passes in. The async pipe
 * subscribes to it, and neither heading nor card shows before it emits a list. An empty list is
 * truthy, so it still gives the heading and an empty card.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitCard, KitIcon, KitItem, KitSectionHeader } from '@tx-q7700/kit';
import type { Observable } from 'rxjs';
import type { BsPaymentItem } from '../contract';

/** The latest payments of a direct debit agreement. */
@Component({
  selector: 'tmq-bs-payments',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AmountPipe, AsyncPipe, KitAvatar, KitCard, KitIcon, KitItem, KitSectionHeader, TranslatePipe],
  template: `
    @if (payments$() | async; as payments) {
      <kit-section-header [title]="'recurring-payments.bs-payments.header' | translate" />
      <kit-card>
        @for (payment of payments; track $index) {
          <kit-item>
            <kit-avatar slot="start"><kit-icon [customName]="payment.avatar" /></kit-avatar>
            <h3>{{ creditorName() }}</h3>
            <p>{{ payment.date }}</p>
            @if (payment.amount; as amount) {
              <span slot="end" class="kit-amount">{{ amount | amount }}</span>
            }
          </kit-item>
        }
      </kit-card>
    }
  `,
})
export class BsPaymentsComponent {
  /**
   * Null and undefined both hide the whole block.
   */
  readonly payments$ = input.required<Observable<readonly BsPaymentItem[] | null | undefined>>();
  /**
   * Repeated in each row; the payment itself supplies the avatar, the date and perhaps an amount.
   */
  readonly creditorName = input('');
}
