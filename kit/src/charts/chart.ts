import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  DOCUMENT,
  type ElementRef,
  EventEmitter,
  inject,
  input,
  type InputSignal,
  linkedSignal,
  NgZone,
  Output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import {
  ArcElement,
  BarController,
  BarElement,
  CategoryScale,
  Chart,
  type ChartData,
  type ChartOptions,
  type ChartType,
  DoughnutController,
  Filler,
  LinearScale,
  LineController,
  LineElement,
  type Plugin,
  PointElement,
  TimeScale,
} from 'chart.js';
import { merge } from 'chart.js/helpers';
import 'chartjs-adapter-date-fns';
import annotation, { type AnnotationOptions } from 'chartjs-plugin-annotation';
import { themeValue } from '../theme';

Chart.register(
  ArcElement,
  BarController,
  BarElement,
  CategoryScale,
  DoughnutController,
  Filler,
  LinearScale,
  LineController,
  LineElement,
  PointElement,
  TimeScale,
  annotation,
);

export interface PointSelectEvent {
  datasetIndex: number;
  index: number;
}

const STEPS: Readonly<Record<string, number>> = { ArrowLeft: -1, ArrowRight: 1, Home: -Infinity, End: Infinity };

/** A chart in the look of the theme; `aria-label` describes it. Where points can be selected, arrow keys do it too. */
@Component({
  selector: 'kit-chart',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    class: 'kit-chart',
    '[style.--kit-chart-height]': 'height()',
    '[attr.role]': 'pointSelect.observed ? "slider" : "img"',
    '[attr.tabindex]': 'pointSelect.observed ? 0 : null',
    '[attr.aria-valuemin]': 'pointSelect.observed ? 1 : null',
    '[attr.aria-valuemax]': 'pointSelect.observed ? count() : null',
    '[attr.aria-valuenow]': 'pointSelect.observed ? selected() + 1 : null',
    '[attr.aria-valuetext]': 'pointSelect.observed ? data().labels?.[selected()] : null',
    '(keydown)': 'onKey($event)',
  },
  template: `<canvas #canvas></canvas>`,
})
export class KitChart {
  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');
  private readonly document = inject(DOCUMENT);
  private readonly zone = inject(NgZone);

  readonly type = input<ChartType>('bar');
  readonly data = input.required<ChartData>();
  readonly options: InputSignal<ChartOptions | undefined> = input<ChartOptions>();
  readonly annotations = input<readonly AnnotationOptions[]>([]);
  readonly plugins: InputSignal<readonly Plugin[]> = input<readonly Plugin[]>([]);
  /** A CSS length. */
  readonly height = input<string>();
  // An `output` cannot tell whether anybody listens.
  @Output() readonly pointSelect = new EventEmitter<PointSelectEvent>();

  protected readonly count = computed(() => Math.max(0, ...this.data().datasets.map(({ data }) => data.length)));
  /** The last one is the latest, and the one that pages begin with. */
  protected readonly selected = linkedSignal(() => this.count() - 1);

  private readonly instance = signal<Chart | undefined>(undefined);
  /** None while the page draws nothing, as in unit tests. */
  readonly chart = this.instance.asReadonly();

  constructor() {
    // Another kind, or other plugins, make a new chart; everything else changes the one that stands.
    afterRenderEffect({
      write: (onCleanup) => {
        const [type, plugins] = [this.type(), [...this.plugins()]];
        if (!this.canvas().nativeElement.getContext('2d')) return;
        const chart = untracked(() => this.zone.runOutsideAngular(() => this.create(type, plugins)));
        this.instance.set(chart);
        onCleanup(() => {
          chart.destroy();
          this.instance.set(undefined);
        });
      },
    });
    afterRenderEffect({
      write: () => {
        const chart = this.instance();
        if (!chart) return;
        Object.assign(chart, { data: this.createData(), options: this.createOptions() });
        this.zone.runOutsideAngular(() => chart.update());
      },
    });
    inject(DestroyRef).onDestroy(() => this.instance()?.destroy());
  }

  private create(type: ChartType, plugins: Plugin[]): Chart {
    const [data, options] = [this.createData(), this.createOptions()];
    return new Chart(this.canvas().nativeElement, { type, data, options, plugins });
  }

  /** Colours in the theme's order where the page gives none. */
  private createData(): ChartData {
    const { datasets, ...data } = this.data();
    return {
      ...data,
      datasets: datasets.map((dataset, index) => {
        if (this.type() === 'doughnut') {
          const colors = dataset.data.map((_, part) => this.color(part));
          return { backgroundColor: colors, borderColor: themeValue(this.document, 'white'), ...dataset };
        }
        const color = dataset.borderColor ?? this.color(index);
        return { backgroundColor: color, borderColor: color, ...dataset };
      }) as ChartData['datasets'],
    };
  }

  private createOptions(): ChartOptions {
    const text = themeValue(this.document, 'text-color-semi-dark');
    // As large as the smallest text, which follows the customer's text size.
    const textSize = parseFloat(getComputedStyle(this.document.documentElement).fontSize);
    const font = { family: getComputedStyle(this.document.body).fontFamily, size: 0.75 * textSize };
    const scale = {
      grid: { display: false },
      border: { display: false },
      ticks: { color: text, font, maxTicksLimit: 6, maxRotation: 0 },
    };
    const defaults: ChartOptions = {
      maintainAspectRatio: false,
      font,
      animation: matchMedia('(prefers-reduced-motion: reduce)').matches ? false : { duration: 200 },
      plugins: { legend: { display: false }, tooltip: { enabled: false } },
      scales: this.type() === 'doughnut' ? {} : { x: scale, y: scale },
      onClick: (event, _elements, chart) => this.select(chart, event.native as MouseEvent),
    };
    const annotations = { plugins: { annotation: { annotations: [...this.annotations()] } } };
    return merge({}, [defaults, this.options() ?? {}, annotations]) as ChartOptions;
  }

  /** A tap anywhere in a column means that column. */
  private select(chart: Chart, event: MouseEvent): void {
    const isRound = this.type() === 'doughnut';
    const [point] = chart.getElementsAtEventForMode(event, isRound ? 'nearest' : 'index', { intersect: isRound }, true);
    if (point) this.zone.run(() => this.report(point.index, point.datasetIndex));
  }

  protected onKey(event: KeyboardEvent): void {
    const step = STEPS[event.key];
    if (!step || !this.pointSelect.observed) return;
    event.preventDefault();
    const index = Math.min(Math.max(this.selected() + step, 0), this.count() - 1);
    if (index !== this.selected()) this.report(index);
  }

  private report(index: number, datasetIndex = 0): void {
    this.selected.set(index);
    this.pointSelect.emit({ datasetIndex, index });
  }

  private color(index: number): string {
    return themeValue(this.document, `chart-${index + 1}`) || themeValue(this.document, 'chart-rest');
  }
}
