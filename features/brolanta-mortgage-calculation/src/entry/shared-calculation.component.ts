import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** A calculation that the adviser has sent, as text; the content of a modal. */
@Component({
  selector: 'app-shared-calculation',
  template: `
    @if (sharedCalculationInput(); as text) {
      <p>{{ text }}</p>
    }
  `,
  styles: `
    p {
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SharedCalculationComponent {
  readonly sharedCalculationInput = input<string>();
}
