import { ChangeDetectionStrategy, ChangeDetectorRef, Component, inject, input, type OnInit } from '@angular/core';
import { Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { KEYBOARD_PLUGIN } from '@tx-q7700/corvelle-sdk';
import { type DismissAnswer, KitLoading, KitTitle, ModalRef } from '@tx-q7700/kit';
import { CardDisputeTelemetryService } from '../card-dispute-telemetry.service';
import { DestinationType } from '../destination';
import { CardDisputeIntroductionComponent } from '../introduction/introduction.component';
import { WebsiteLinkComponent } from '../introduction/website-link.component';
import { hasAnswers, QuestionnaireComponent } from '../questionnaire/questionnaire.component';
import { CategoriesComponent } from '../steps/categories.component';
import { TransactionStepComponent } from '../steps/transaction-step.component';
import { changeView, clearStore, fetchTransactionDetails } from '../store/actions';
import { selectView } from '../store/selectors';
import { DisputeCompletedStateComponent } from './dispute-completed-state.component';
import { DisputeFailedStateComponent } from './dispute-failed-state.component';
import { DisputeUnknownStateComponent } from './dispute-unknown-state.component';
import { GenericErrorComponent } from './generic-error.component';
import { InformativeScreenComponent } from './informative-screen.component';
import { PageNotFoundComponent } from './page-not-found.component';

/** The views in which the customer may lose choices or answers if he closes the modal. */
const UNFINISHED: readonly unknown[] = [
  DestinationType.INTRODUCTION,
  DestinationType.CATEGORY,
  DestinationType.SUBCATEGORY,
  DestinationType.TRANSACTIONS,
  DestinationType.QUESTION,
];

/** The modal of a dispute. It shows one view at a time, usually the one that the bank returned last. */
@Component({
  selector: 'card-dispute-view-controller',
  imports: [
    CardDisputeIntroductionComponent,
    CategoriesComponent,
    DisputeCompletedStateComponent,
    DisputeFailedStateComponent,
    DisputeUnknownStateComponent,
    GenericErrorComponent,
    InformativeScreenComponent,
    KitLoading,
    KitTitle,
    PageNotFoundComponent,
    QuestionnaireComponent,
    TransactionStepComponent,
    TranslatePipe,
    WebsiteLinkComponent,
  ],
  host: { class: 'kit-stack' },
  templateUrl: './view-controller.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ViewControllerComponent implements OnInit {
  private readonly modal = inject(ModalRef);
  private readonly store = inject(Store);
  private readonly telemetry = inject(CardDisputeTelemetryService);

  private readonly translate = inject(TranslateService);

  readonly publicId = input.required<string>();
  readonly transactionId = input.required<string>();
  readonly menigaTransactionId = input<string>();

  protected readonly Destination = DestinationType;
  protected readonly view = this.store.selectSignal(selectView);

  constructor() {
    const platform = inject(Platform);
    if (platform.is('hybrid') && platform.is('ios'))
      void inject(KEYBOARD_PLUGIN).setAccessoryBarVisible({ isVisible: true });
    this.modal.canDismiss = () => this.canDismiss();
    const changes = inject(ChangeDetectorRef);
    void this.modal.willClose.then(() => {
      changes.detach(); // keeps the view unchanged while the modal closes
      this.telemetry.trackUserAction({
        type: 'cx2_card_dispute_close_modal',
        activeViewOnModalClose: this.view().currentView ?? 'Current view is null',
      });
      this.store.dispatch(clearStore());
    });
  }

  ngOnInit(): void {
    this.store.dispatch(changeView({ nextView: DestinationType.INTRODUCTION }));
    this.store.dispatch(fetchTransactionDetails({ publicId: this.publicId(), transactionId: this.transactionId() }));
  }

  private canDismiss(): DismissAnswer {
    const { currentView, hasChosen } = this.view();
    if (!UNFINISHED.includes(currentView) || !(hasChosen || hasAnswers(this.modal))) return true;
    const text = (key: string) => this.translate.instant(key) as string;
    return {
      title: text('card-dispute.leave.title'),
      message: text('card-dispute.leave.message'),
      okBtn: text('card-dispute.leave.ok'),
      cancelBtn: text('card-dispute.leave.cancel'),
    };
  }
}
