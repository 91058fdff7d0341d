/*
 * Shows a static page with two router links, to the planner route and to the other page, which
 * have fixed ids for clicking in a test.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { KitPage } from '@tx-q7700/kit';

@Component({
  selector: 'e2e-home-page',
  imports: [KitPage, RouterLink],
  template: `
    <kit-page title="Hjem">
      <p class="page">hjem</p>
      <a id="to-planner" routerLink="/e2e/planner">planer</a>
      <a id="to-other" routerLink="/e2e/other">andet</a>
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HomePageComponent {}
