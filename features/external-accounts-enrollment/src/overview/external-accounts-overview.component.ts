/*
 * Joins the provider list and the empty state into one view, fed by a view model from its parent.
 * Data comes in as an observable and the customer's wishes go out as outputs, so the component
 * needs no access to the store. It announces its own start, on which the shell begins the consent
 * check and the loading.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, type OnInit, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState, KitIcon, KitLoadingOverlay, KitTitle } from '@tx-q7700/kit';
import type { Observable } from 'rxjs';
import type { ExternalAccountsViewModel } from '../store/external-accounts.store';
import { EnrolledProviderListComponent } from './enrolled-provider-list.component';
import { ExternalAccountsEmptyStateComponent } from './external-accounts-empty-state.component';
import type { ExternalAccountProvider } from './provider.service';

@Component({
  selector: 'app-external-accounts-overview',
  imports: [
    AsyncPipe,
    EnrolledProviderListComponent,
    ExternalAccountsEmptyStateComponent,
    KitButton,
    KitEmptyState,
    KitIcon,
    KitLoadingOverlay,
    KitTitle,
    TranslatePipe,
  ],
  templateUrl: './external-accounts-overview.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExternalAccountsOverviewComponent implements OnInit {
  /**
   * A signal that holds an observable: call it first, then subscribe to the result. The shell
   * binds one store selection for its whole lifetime.
   */
  readonly viewModel$ = input.required<Observable<ExternalAccountsViewModel>>();
  readonly componentInitialization = output();
  /** Emits whether the customer has already given his consent. */
  readonly beginEnrollment = output<boolean>();
  /**
   * This output and the two below hand on the full provider, and the shell picks the fields that
   * its actions need.
   */
  readonly addNewAccounts = output<ExternalAccountProvider>();
  readonly renewLogin = output<ExternalAccountProvider>();
  readonly removeProvider = output<ExternalAccountProvider>();

  ngOnInit(): void {
    // Emitted here and not in a constructor, since the parent's listener isn't attached until the
    // component has been created.
    this.componentInitialization.emit();
  }
}
