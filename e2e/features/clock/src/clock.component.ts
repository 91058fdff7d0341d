/*
 * Shows a dial, a translated title and a button that asks the planner application for a total and
 * a stream of ticks. Each answer is added to a signal, which the template joins into one line.
 */
import { ChangeDetectionStrategy, Component, inject, NgZone, signal, VERSION } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ApiAcquisitionService, ApiIdentifier } from '@tx-q7700/corvelle-sdk';
import { STATIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { KitButton } from '@tx-q7700/kit';
import type { Observable } from 'rxjs';

/**
 * The planner registers its API under this same name. The type parameter isn't checked at run
 * time.
 */
const PLANNER_API = new ApiIdentifier<{ total(): Promise<number>; ticks(): Observable<number> }>('planner');

@Component({
  selector: 'clock-root',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, TranslatePipe],
  template: `<img id="dial" [src]="dial" alt="" />
    <p>{{ 'clock.title' | translate }} {{ framework }}</p>
    <button kitButton (click)="ask()">Stil uret</button>
    <p id="clock-answers">{{ answers().join(', ') }}</p>`,
})
export class ClockComponent {
  private readonly apis = inject(ApiAcquisitionService);
  protected readonly dial = `${inject(STATIC_MODULE_PROPS).deployUrl}assets/dial.svg`;
  protected readonly framework = VERSION.full;
  protected readonly answers = signal<readonly string[]>([]);

  /** Calls another application, and shows whether its answers arrive inside the Angular zone. */
  protected async ask(): Promise<void> {
    // Reads the zone at the moment an answer arrives. Makes a new array, because a signal ignores
    // an unchanged reference.
    const add = (text: string) =>
      this.answers.update((all) => [...all, `${text} ${NgZone.isInAngularZone() ? 'inside' : 'outside'}`]);
    try {
      const planner = await this.apis.getApi(PLANNER_API);
      add(`total ${await planner.total()}`);
      planner.ticks().subscribe((tick) => add(`tick ${tick}`));
    } catch {
      add('no answer');
    }
  }
}
