/*
 * Shows the title and sections of a `TextDrawer` in a modal with the drawer look, and then reports
 * the user action to telemetry.
 */
import { inject, Injectable } from '@angular/core';
import { Overlays } from '@tx-q7700/kit';
import type { TextDrawer } from '../contract';
import { ProfilingTelemetryService } from '../engine/profiling-telemetry.service';
import { PageDrawerComponent } from './page-drawer.component';

/** Opens a drawer with more information from the server. */
@Injectable({ providedIn: 'root' })
export class TextDrawerService {
  private readonly overlays = inject(Overlays);
  private readonly telemetry = inject(ProfilingTelemetryService);

  open({ title, sections }: TextDrawer, customHeight: string): void {
    this.overlays.showModal({
      component: PageDrawerComponent,
      componentProps: { title, sections },
      flavor: 'drawer',
      size: 'small',
      customHeight,
    });
    // The result of `showModal` isn't awaited, so the event is sent when the drawer is requested
    // and not when the customer closes it.
    this.telemetry.trackUserAction('inp_open_text_drawer');
  }
}
