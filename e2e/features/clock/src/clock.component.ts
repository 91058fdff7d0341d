import { ChangeDetectionStrategy, Component, VERSION } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton } from '@tx-q7700/kit';

@Component({
  selector: 'clock-root',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, TranslatePipe],
  template: `<p>{{ 'clock.title' | translate }} {{ framework }}</p>
    <button kitButton>Stil uret</button>`,
})
export class ClockComponent {
  protected readonly framework = VERSION.full;
}
