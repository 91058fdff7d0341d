/*
 * Renders two micro-frontend elements and a button that calls the planner API. A click acquires
 * the API, waits for one total and then subscribes to its ticks. Each answer is appended to one
 * signal, which the template prints as a list.
 */
import { ChangeDetectionStrategy, Component, CUSTOM_ELEMENTS_SCHEMA, inject, NgZone, signal } from '@angular/core';
import { ApiAcquisitionService, ApiIdentifier, MicroFrontendDirective } from '@tx-q7700/corvelle-sdk';
import { KitPage } from '@tx-q7700/kit';
import type { Observable } from 'rxjs';

const PLANNER_API = new ApiIdentifier<{ total(): Promise<number>; ticks(): Observable<number> }>('planner');

/**
 * The custom elements schema lets the template use the `e2e-mf` tags, which no import declares.
 */
@Component({
  selector: 'e2e-other-page',
  imports: [KitPage, MicroFrontendDirective],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: `
    <kit-page title="Andet" defaultBackHref="/e2e">
      <p class="page">andet</p>
      <e2e-mf-planner-card cvxMicroFrontend />
      <e2e-mf-clock cvxMicroFrontend />
      <button id="api" (click)="callApi()">api</button>
      <p id="answers">{{ answers().join(', ') }}</p>
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OtherPageComponent {
  private readonly apis = inject(ApiAcquisitionService);
  protected readonly answers = signal<readonly string[]>([]);

  protected async callApi(): Promise<void> {
    // The zone is read when the answer arrives, so a total of 3 appears as "total 3 inside" if
    // Angular's zone is active then.
    const add = (text: string) =>
      this.answers.update((all) => [...all, `${text} ${NgZone.isInAngularZone() ? 'inside' : 'outside'}`]);
    const api = await this.apis.getApi(PLANNER_API);
    add(`total ${await api.total()}`);
    api.ticks().subscribe((tick) => add(`tick ${tick}`));
  }
}
