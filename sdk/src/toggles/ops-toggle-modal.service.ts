import { inject, Injectable, Injector } from '@angular/core';
import { Overlays } from '@tx-q7700/kit';
import { defer, EMPTY, from, map, type Observable, of, take } from 'rxjs';
import { tabStorage } from '../device/safe-storage';
import { SDK_DIFFERENCES } from '../majors/differences';
import { OpsToggleModalComponent } from './ops-toggle-modal.component';
import type { OpsToggleCheck, OpsToggleStatus } from './ops-toggle-status';

/**
 * Shows the notice about problems with a feature. If the feature still works, the notice appears only once per browser
 * tab.
 */
@Injectable({ providedIn: 'root' })
export class OpsToggleModalService {
  /** A key in the tab's storage, shared by all applications on the page. */
  static readonly SESSIONSTORAGE_MODAL_SHOWN = 'ops.toggle.modal.shown';

  /** For `Overlays`, which is injected only when there is a notice to show. */
  private readonly injector = inject(Injector);
  private readonly shown = inject(SDK_DIFFERENCES).sharesShownNotices ? new TabMemory() : new Set<string>();

  /**
   * Emits once: when the notice is closed, or at once if it was shown before. If the customer can't close the notice,
   * it closes when `open$` emits.
   */
  showOpsToggle({
    featureKey,
    featureStatus,
    blockingModalDismissible = true,
    open$ = EMPTY,
  }: OpsToggleCheck & { featureStatus: OpsToggleStatus; open$?: Observable<unknown> }): Observable<{
    modalShown: boolean;
  }> {
    return defer(() => {
      if (!featureStatus.blocking) {
        if (this.shown.has(featureKey)) return of({ modalShown: false });
        this.shown.add(featureKey);
      }
      const notice = this.injector.get(Overlays).showModal({
        component: OpsToggleModalComponent,
        flavor: 'compact',
        componentProps: { featureKey, featureStatus, blockingModalDismissible },
      });
      if (featureStatus.blocking && !blockingModalDismissible) open$.pipe(take(1)).subscribe(() => void notice.close());
      return from(notice.closed).pipe(map(() => ({ modalShown: true })));
    });
  }

  /** Forgets which notices were shown. */
  clearSession(): void {
    this.shown.clear();
  }
}

/** The keys whose notices were shown in this browser tab. */
class TabMemory {
  has(key: string): boolean {
    return this.read().includes(key);
  }

  add(key: string): void {
    tabStorage.setItem(OpsToggleModalService.SESSIONSTORAGE_MODAL_SHOWN, JSON.stringify([...this.read(), key]));
  }

  clear(): void {
    tabStorage.removeItem(OpsToggleModalService.SESSIONSTORAGE_MODAL_SHOWN);
  }

  private read(): string[] {
    try {
      const keys: unknown = JSON.parse(tabStorage.getItem(OpsToggleModalService.SESSIONSTORAGE_MODAL_SHOWN) ?? '[]');
      return Array.isArray(keys) ? keys : [];
    } catch {
      return [];
    }
  }
}
