/*
 * Collects a component's subscriptions so that they end together with it.
 */
import { Directive, type OnDestroy } from '@angular/core';
import type { Subscription } from 'rxjs';

/** Unsubscribes when the component is destroyed. */
@Directive()
export abstract class SubscriptionBaseComponent implements OnDestroy {
  protected readonly subscriptions: Subscription[] = [];

  /**
   * A subclass with its own `ngOnDestroy` must call this one too, or its subscriptions stay open.
   */
  ngOnDestroy(): void {
    for (const subscription of this.subscriptions) subscription.unsubscribe();
  }
}
