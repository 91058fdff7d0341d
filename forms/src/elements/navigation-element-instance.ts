/*
 * Turns button presses into navigation events. Components call `forward()` or `back()`, and
 * subscribers of `events$` receive the direction, not a target page.
 */
import { type Observable, Subject } from 'rxjs';
import type { PageElementContext } from '../dynamic-form-registry.service';
import type { PageElementEvent, PageElementInstance, PageElementModel } from '../models';

/** The state of an element with buttons to the next or previous page. */
export class NavigationElementInstance implements PageElementInstance {
  /**
   * A plain `Subject` keeps nothing: an event sent before anyone subscribes is lost, and a late
   * subscriber does not get old presses again.
   */
  private readonly events = new Subject<PageElementEvent>();
  readonly events$ = this.events.asObservable();
  readonly model: PageElementModel;
  readonly forwardEnabled$: Observable<boolean>;

  constructor({ model, pageValidity$ }: Pick<PageElementContext, 'model' | 'pageValidity$'>) {
    this.model = model;
    this.forwardEnabled$ = pageValidity$;
  }

  /**
   * Sends the event without checking `forwardEnabled$`; a component that depends on validity has
   * to read that stream itself.
   */
  forward(): void {
    this.events.next({ type: 'navigation', navigation: 'forward' });
  }

  back(): void {
    this.events.next({ type: 'navigation', navigation: 'back' });
  }
}
