import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

/**
 * Three circles inside each other: the whole investment, its sustainable part, and the share of that part which meets
 * the taxonomy. The areas have the right proportions.
 */
@Component({
  selector: 'tmq-oip-taxonomy-chart',
  template: `
    @let radius = mainCircleRadius();
    <svg aria-hidden="true" [attr.width]="2 * radius" [attr.height]="2 * radius">
      <circle class="total" [attr.cx]="radius" [attr.cy]="radius" [attr.r]="radius" />
      <circle class="si" [attr.cx]="radius" [attr.cy]="2 * radius - siRadius()" [attr.r]="siRadius()" />
      <circle
        class="taxonomy"
        [attr.cx]="radius"
        [attr.cy]="2 * radius - taxonomyRadius()"
        [attr.r]="taxonomyRadius()"
      />
    </svg>
  `,
  styles: `
    :host,
    svg {
      display: block;
    }
    svg {
      max-width: 100%;
    }
    .total {
      fill: #d1d1d1;
    }
    .si {
      fill: #20af63;
    }
    .taxonomy {
      fill: #146d3d;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TaxonomyChartComponent {
  readonly mainCircleRadius = input.required<number>();
  /** In percent of the sustainable part. Undefined until the customer has chosen. */
  readonly taxonomyPercentage = input<number>();
  readonly siPercentage = input.required<number>();

  protected readonly siRadius = computed(() => radiusOf(this.siPercentage(), this.mainCircleRadius()));
  protected readonly taxonomyRadius = computed(() => radiusOf(this.taxonomyPercentage(), this.siRadius()));
}

/** Returns the radius of a circle that covers this percentage of the outer circle's area. */
const radiusOf = (percentage = 0, outer: number) => outer * Math.sqrt(Math.min(Math.max(percentage, 0), 100) / 100);
