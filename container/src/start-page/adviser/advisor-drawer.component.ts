/*
 * Dispatches a request for the adviser through loadInView and derives from the store what to
 * render. The stored adviser and the loading flag feed one computed value, and the template shows
 * a card if it is set and a placeholder if not. When the card emits openLink, the drawer closes
 * its own modal.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitPlaceholder, KitTitle, loadInView, ModalRef } from '@tx-q7700/kit';
import { AdvisorComponent } from './advisor.component';
import { AdvisorService } from './advisor.service';
import { AdvisorActions, selectAdvisor, selectIsAdvisorLoading } from './contract';

/** Shows whom the customer can call or write to: his adviser or, if he has none, the bank. */
@Component({
  selector: 'tmq-advisor-drawer',
  imports: [AdvisorComponent, KitPlaceholder, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'advisor-drawer.title' | translate }}</kit-title>
    @if (shown(); as advisor) {
      <tmq-advisor [advisor]="advisor" (openLink)="modal.close()" />
    } @else {
      <kit-placeholder avatar [count]="1" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AdvisorDrawerComponent {
  private readonly store = inject(Store);
  private readonly generalContact = inject(AdvisorService).getGeneralContact();
  private readonly advisor = this.store.selectSignal(selectAdvisor);
  private readonly isLoading = this.store.selectSignal(selectIsAdvisorLoading);

  protected readonly modal = inject(ModalRef);
  /**
   * A stored adviser wins even while a new request runs, so the card doesn't flicker. Without one,
   * loading gives undefined and thus the placeholder; after a null answer or a failure, the
   * general contact appears.
   */
  protected readonly shown = computed(() => this.advisor() ?? (this.isLoading() ? undefined : this.generalContact));

  constructor() {
    loadInView(() => this.store.dispatch(AdvisorActions.getAdvisor()));
  }
}
