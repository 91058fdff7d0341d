import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Platform } from '@ionic/angular';
import { Actions, ofType } from '@ngrx/effects';
import { TranslatePipe } from '@ngx-translate/core';
import { ScreenOrientationService } from '@tx-q7700/corvelle-sdk';
import { KitFlag, ModalRef } from '@tx-q7700/kit';
import { delay, filter, take } from 'rxjs';
import { FeatureHintComponent } from '../../../start-page';
import { TransactionsListActions } from '../../contract';

@Component({
  selector: 'tmq-swipe-balance-toggle-feature-hint',
  imports: [FeatureHintComponent, TranslatePipe],
  template: `
    <tmq-feature-hint
      title="micro.transactions.swipe-to-balance-feature-hint.title"
      iconUrl="assets/icons/micro/transactions/swipe-right.svg"
    >
      {{ 'micro.transactions.swipe-to-balance-feature-hint.body.first-part' | translate }}
      <b>{{ 'micro.transactions.swipe-to-balance-feature-hint.body.last-part' | translate }}</b>
    </tmq-feature-hint>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SwipeBalanceToggleFeatureHintComponent {}

@Component({
  selector: 'tmq-uncertain-category-feature-hint',
  imports: [FeatureHintComponent, KitFlag, TranslatePipe],
  template: `
    <tmq-feature-hint title="micro.transactions.transaction-details.uncertain-category-feature-hint.title">
      <kit-flag slot="icon" themeColor="warning" size="sm">
        {{ 'micro.transactions.uncertain-category.flag' | translate }}
      </kit-flag>
      {{ 'micro.transactions.transaction-details.uncertain-category-feature-hint.body.first-part' | translate }}
      <b>{{ 'micro.transactions.transaction-details.uncertain-category-feature-hint.body.second-part' | translate }}</b>
      {{ 'micro.transactions.transaction-details.uncertain-category-feature-hint.body.third-part' | translate }}
    </tmq-feature-hint>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UncertainCategoryFeatureHintComponent {}

/** Closes by itself when the customer turns the phone. */
@Component({
  selector: 'tmq-rotate-device-feature-hint',
  imports: [FeatureHintComponent, TranslatePipe],
  template: `
    <tmq-feature-hint
      title="micro.transactions.transaction-details.rotate-feature-hint.title"
      iconUrl="assets/icons/general/rotate-device.svg"
    >
      <b>{{ 'micro.transactions.transaction-details.rotate-feature-hint.body.first-part' | translate }}</b>
      {{ 'micro.transactions.transaction-details.rotate-feature-hint.body.last-part' | translate }}
    </tmq-feature-hint>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RotateDeviceFeatureHintComponent {
  constructor() {
    const modal = inject(ModalRef, { optional: true });
    const orientation = inject(ScreenOrientationService);
    if (!orientation.isOrientationLockSupported) return;
    orientation.orientation$
      .pipe(filter(ScreenOrientationService.isOrientationLandscape), take(1), delay(500), takeUntilDestroyed())
      .subscribe(() => void modal?.close());
  }
}

/** Closes by itself when the customer selects transactions. */
@Component({
  selector: 'tmq-multiselect-feature-hint',
  imports: [FeatureHintComponent, TranslatePipe],
  template: `
    <tmq-feature-hint
      title="micro.transactions.transaction-list.multiselect-feature-hint.title"
      iconUrl="assets/icons/micro/transactions/more_click_anim.svg"
    >
      {{ 'micro.transactions.transaction-list.multiselect-feature-hint.body.shared' | translate }}<br />
      {{
        (isHybrid
          ? 'micro.transactions.transaction-list.multiselect-feature-hint.body.device'
          : 'micro.transactions.transaction-list.multiselect-feature-hint.body.web'
        ) | translate
      }}
    </tmq-feature-hint>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MultiselectFeatureHintComponent {
  protected readonly isHybrid = inject(Platform).is('hybrid');

  constructor() {
    const modal = inject(ModalRef, { optional: true });
    inject(Actions)
      .pipe(ofType(TransactionsListActions.editTransactions), take(1), takeUntilDestroyed())
      .subscribe(() => void modal?.close());
  }
}

@Component({
  selector: 'tmq-transaction-list-edit-view-feature-hint',
  imports: [FeatureHintComponent, TranslatePipe],
  template: `
    <tmq-feature-hint title="micro.transactions.edit-list-view-feature-hint.title">
      {{ 'micro.transactions.edit-list-view-feature-hint.text' | translate }}
    </tmq-feature-hint>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionListEditViewFeatureHintComponent {}
