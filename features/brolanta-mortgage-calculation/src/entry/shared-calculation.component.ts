import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Content of the modal with a calculation that the adviser has shared, as text. */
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
