/*
 * Provides the adapter of the page and has its cards fetched. The request goes through the adapter
 * into the store, and the answer isn't returned here: the adapter reads it from the store and
 * turns it into the view model.
 */
import { AsyncPipe, NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IfFeatureEnabledDirective } from '@tx-q7700/corvelle-sdk';
import {
  KitButton,
  KitCard,
  KitEmptyState,
  KitFailed,
  KitPage,
  KitPlaceholder,
  KitSectionHeader,
  loadInView,
} from '@tx-q7700/kit';
import { AccountListCardComponent } from '../account-list/account-list-card.component';
import { EmptyStateInsightsCardComponent } from '../insights/empty-state-insights-card.component';
import { hasApplication } from '../served-by-application';
import { ComponentLoaderDirective } from './component-loader.directive';
import { FeedbackButtonComponent } from './feedback-button.component';
import { OverviewAdapter } from './overview.adapter';

/** The page after the login: the accounts, and the cards that the bank has chosen for this customer. */
@Component({
  selector: 'tmq-overview',
  imports: [
    AccountListCardComponent,
    AsyncPipe,
    ComponentLoaderDirective,
    EmptyStateInsightsCardComponent,
    FeedbackButtonComponent,
    IfFeatureEnabledDirective,
    KitButton,
    KitCard,
    KitEmptyState,
    KitFailed,
    KitPage,
    KitPlaceholder,
    KitSectionHeader,
    NgTemplateOutlet,
    TranslatePipe,
  ],
  providers: [OverviewAdapter],
  templateUrl: './overview.component.html',
  styleUrl: './overview.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OverviewComponent {
  /**
   * Comes from this component's own providers, so each page has its own adapter. This matters
   * because the adapter remembers whether the accounts came first, and a new page must decide that
   * again.
   */
  protected readonly adapter = inject(OverviewAdapter);
  protected readonly canGiveFeedback = hasApplication('cx1-mf-contact');

  constructor() {
    // Only dispatches an action, so there is no result to wait for and no error to handle here.
    loadInView(() => this.adapter.fetchCards());
  }
}

/**
 * Adds no inputs or state, and only places the page in its template.
 */
@Component({
  selector: 'tmq-overview-container',
  imports: [OverviewComponent],
  template: '<tmq-overview />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OverviewContainerComponent {}
