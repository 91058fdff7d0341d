/*
 * Shows one Danish word in a kit page, which the route `late` imports when it is opened.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { KitPage } from '@tx-q7700/kit';

@Component({
  selector: 'planner-late',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitPage],
  template: `<kit-page title="Sen" defaultBackHref="/"><p class="page">sen</p></kit-page>`,
})
export class LatePage {}
