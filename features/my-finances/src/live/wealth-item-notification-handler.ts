import { inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { STATIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { selectWealthState, WealthStateActions } from '../contract';
import { WealthItemManipulationService } from '../editors/wealth-item-manipulation.service';
import { WeaTelemetry } from './wea-telemetry';

/** A message that another user has changed something. */
export interface AsyncClientNotification {
  type: string;
  /** Identifies the change in telemetry. */
  corrId: string;
  /** If two entries have the same key, the first one counts. */
  payload?: { key: string; value: string }[];
}

/** Converts messages about changed wealth items into store actions. */
@Injectable({ providedIn: 'root' })
export class WealthItemNotificationHandler {
  private readonly store = inject(Store);
  private readonly telemetry = inject(WeaTelemetry);
  private readonly isAdvisor = inject(STATIC_MODULE_PROPS).role === 'advisor';
  private readonly state = this.store.selectSignal(selectWealthState);
  private readonly openedItemId = toSignal(inject(WealthItemManipulationService).getWealthItemIdObservable());

  /** Throws an error if the notification is malformed. */
  onwealthItemManipulation({ type, corrId, payload = [] }: AsyncClientNotification): void {
    const valueOf = (name: string) => payload.find(({ key }) => key === name)?.value;
    const [event, wealthItemId] = [valueOf('event'), valueOf('wealthItemId')];
    if (!wealthItemId || (event !== 'CREATE' && event !== 'UPDATE' && event !== 'DELETE'))
      throw new Error(
        `Received async client notification of type ${type} with wealth item event ${event} and id ${wealthItemId} in payload.`,
      );

    const { currentView, allWealthItems } = this.state();
    // An adviser gets changes only while the customer allows the bank to see his finances.
    if (this.isAdvisor && currentView?.hasActiveBankConsent !== true) return;
    this.telemetry.logAction('webpubsub_wealthitem_notification_handled', {
      corrId,
      notificationType: type,
      event,
      wealthItemId,
    });

    if (event === 'CREATE')
      return this.store.dispatch(WealthStateActions.addWealthItem({ createdItemId: wealthItemId }));
    if (event === 'UPDATE')
      return this.store.dispatch(WealthStateActions.updateWealthItem({ updatedItemId: wealthItemId }));
    const wealthItem = allWealthItems.find(({ id }) => id === wealthItemId);
    if (wealthItem) this.store.dispatch(WealthStateActions.removeWealthItem({ wealthItem }));
    if (wealthItemId === this.openedItemId())
      this.telemetry.logAction('other_user_deleted_opened_item', { wealthItemId });
  }
}
