/*
 * Asks `PortalService` during initialization whether a portal of the given name is configured, and
 * then inserts the main template, the `else` template or nothing at its place in the page.
 */
import { Directive, inject, input, type OnInit, TemplateRef, ViewContainerRef } from '@angular/core';
import { PortalService } from './portal.service';

/** Shows its template if the portal exists: `*tmqIfPortalAvailable="'name'; else other"`. Checks only once. */
@Directive({ selector: '[tmqIfPortalAvailable]' })
export class PortalAvailableDirective implements OnInit {
  private readonly portals = inject(PortalService);
  private readonly template = inject(TemplateRef);
  private readonly place = inject(ViewContainerRef);

  readonly tmqIfPortalAvailable = input.required<string>();
  readonly tmqIfPortalAvailableElse = input<TemplateRef<unknown>>();

  /**
   * Runs here and not in the constructor, where reading the required input would throw.
   */
  ngOnInit(): void {
    const isAvailable = this.portals.isPortalAvailable(this.tmqIfPortalAvailable());
    const template = isAvailable ? this.template : this.tmqIfPortalAvailableElse();
    if (template) this.place.createEmbeddedView(template);
  }
}
