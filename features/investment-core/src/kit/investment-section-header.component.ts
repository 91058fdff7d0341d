import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

@Component({
  selector: 'cx3-investment-section-header',
  template: '{{ title() }} <ng-content />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvestmentSectionHeaderComponent {
  readonly title = input<string>();
  readonly titleSize = input('n');
  readonly customSubtitle = input<string>();
  readonly allItemsCount = input<number>();
  readonly allItemsCountTranslateKey = input<string>();
  /** Of the text that explains the section. */
  readonly modal = input<string>();
  readonly openInformationModal = output<string>();
}
