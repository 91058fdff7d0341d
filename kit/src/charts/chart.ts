import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  DOCUMENT,
  effect,
  type ElementRef,
  EventEmitter,
  HostAttributeToken,
  inject,
  input,
  LOCALE_ID,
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
import type {} from 'chartjs-plugin-zoom';
import { da } from 'date-fns/locale/da';
import { KitButton } from '../display';
import { wording } from '../page/wording';
import { themeValue } from '../theme';
import { ChartTable } from './chart-table';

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

/** Each line has its own dash pattern, so that customers can tell the lines apart without colours. */
const DASHES = [[], [2, 4], [8, 4], [12, 4, 2, 4]];
let charts = 0;

const resized = new WeakSet<Chart>();
/**
 * Chart.js applies a new size only at its next drawing. During an animation it may then overwrite a newer size, so this
 * compares the chart with its parent after drawing and resizes it again.
 */
const fitToPlace: Plugin = {
  id: 'kitFitToPlace',
  resize: (chart) => void resized.add(chart),
  afterRender(chart) {
    // Measures only after a resize, because measuring forces the browser to lay out the page.
    if (!resized.delete(chart)) return;
    const { clientWidth = 0, clientHeight = 0 } = chart.canvas.parentElement ?? {};
    const isOff = Math.abs(clientWidth - chart.width) > 1 || Math.abs(clientHeight - chart.height) > 1;
    // On a covered page the parent has no width: the chart keeps its size.
    if (clientWidth && isOff) chart.resize();
  },
};

/**
 * A chart in the colours and fonts of the theme. `aria-label` is its name, and screen readers get its values as a
 * table. Set `aria-hidden` if a text beside the chart gives the same values. If `pointSelect` is used, arrow keys
 * select points, too. With `options.plugins.zoom` the customer can zoom, and a button resets the zoom.
 */
@Component({
  selector: 'kit-chart',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ChartTable, KitButton],
  host: {
    class: 'kit-chart',
    role: 'figure',
    '[style.--kit-chart-height]': 'height()',
    '[id]': 'id',
  },
  template: `
    <kit-chart-table
      #table
      [data]="isPicture ? noData : (readableData() ?? data())"
      [options]="options()"
      [valueFormat]="valueFormat()"
    />
    <div
      class="kit-chart-canvas"
      [attr.role]="pointSelect.observed ? 'slider' : null"
      [attr.tabindex]="pointSelect.observed ? 0 : null"
      [attr.aria-labelledby]="pointSelect.observed ? id : null"
      [attr.aria-valuemin]="pointSelect.observed ? 1 : null"
      [attr.aria-valuemax]="pointSelect.observed ? count() : null"
      [attr.aria-valuenow]="pointSelect.observed ? selected() + 1 : null"
      [attr.aria-valuetext]="pointSelect.observed ? table.textOf(selected()) : null"
      (keydown)="onKey($event)"
    >
      <canvas #canvas aria-hidden="true"></canvas>
    </div>
    @if (isZoomed()) {
      <!--
        Pressing the button must not take the focus from the chart: content above could then shrink and move the button
        away from the mouse.
      -->
      <button
        kitButton
        type="button"
        attentionLevel="3"
        size="sm"
        class="kit-chart-reset"
        (mousedown)="$event.preventDefault()"
        (click)="resetZoom()"
      >
        {{ resetText }}
      </button>
    }
  `,
})
export class KitChart {
  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');
  protected readonly isPicture = inject(new HostAttributeToken('aria-hidden'), { optional: true }) === 'true';
  protected readonly noData: ChartData = { datasets: [] };
  private readonly document = inject(DOCUMENT);
  private readonly zone = inject(NgZone);
  /** Danish month names for a time axis; the default is English. */
  private readonly adapters = inject(LOCALE_ID).startsWith('da') ? { date: { locale: da } } : {};

  readonly type = input<ChartType>('bar');
  readonly data = input.required<ChartData>();
  /** Replaces `data` for screen readers and arrow keys, if `data` doesn't fit into one table. */
  readonly readableData = input<ChartData>();
  readonly options: InputSignal<ChartOptions | undefined> = input<ChartOptions>();
  readonly annotations = input<readonly AnnotationOptions[]>([]);
  readonly plugins: InputSignal<readonly Plugin[]> = input<readonly Plugin[]>([]);
  /** Formats a value for screen readers, for example with its currency. */
  readonly valueFormat = input<(value: number) => string>();
  /** A CSS length. */
  readonly height = input<string>();
  /** The point from which the arrow keys start. The page itself has to highlight it. */
  readonly selectedIndex = input<number>();
  // Not an `output`: only an `EventEmitter` shows whether it has listeners.
  @Output() readonly pointSelect = new EventEmitter<PointSelectEvent>();

  protected readonly id = `kit-chart-${++charts}`;
  protected readonly resetText = wording('Vis det hele', 'Show all');
  protected readonly isZoomed = signal(false);
  protected readonly count = computed(() =>
    Math.max(0, ...(this.readableData() ?? this.data()).datasets.map(({ data }) => data.length)),
  );
  /** Starts with the last point, which is the latest. */
  protected readonly selected = linkedSignal(() => this.selectedIndex() ?? this.count() - 1);

  private readonly instance = signal<Chart | undefined>(undefined);
  /** The Chart.js instance. Undefined if there is no canvas, as in unit tests. */
  readonly chart = this.instance.asReadonly();

  private readonly look = computed(() => ({ data: this.createData(), options: this.createOptions() }));
  /** The data and options with which the chart was created. They are drawn already and need no update. */
  private firstLook?: object;

  private readonly canZoom = computed(() => !!this.options()?.plugins?.zoom);
  private readonly zoomPlugin = signal<Plugin | undefined>(undefined);

  constructor() {
    // The zoom plugin is loaded only for charts that use it.
    effect(() => {
      if (!this.canZoom()) return;
      import('chartjs-plugin-zoom').then(
        (module) => this.zoomPlugin.set(module.default),
        () => this.zoomPlugin.set({ id: 'none' }), // the chart is shown without zoom
      );
    });
    // A new type or other plugins need a new chart. All other changes update the existing one.
    afterRenderEffect({
      write: (onCleanup) => {
        const [type, plugins, zoom] = [this.type(), [...this.plugins()], this.canZoom() && this.zoomPlugin()];
        if (zoom) plugins.push(zoom);
        if (zoom === undefined || !this.canvas().nativeElement.getContext('2d')) return;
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
        const look = this.look();
        this.isZoomed.set(false);
        if (look === this.firstLook && chart.attached) return;
        Object.assign(chart, look);
        this.zone.runOutsideAngular(() => chart.update());
      },
    });
    inject(DestroyRef).onDestroy(() => this.instance()?.destroy());
  }

  protected resetZoom(): void {
    this.chart()?.resetZoom();
    this.isZoomed.set(false);
  }

  private create(type: ChartType, plugins: Plugin[]): Chart {
    const look = (this.firstLook = this.look());
    return new Chart(this.canvas().nativeElement, { type, ...look, plugins: [fitToPlace, ...plugins] });
  }

  /** Adds the theme's colours to datasets without their own. */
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
        const line = this.type() === 'line' ? { borderDash: DASHES[index % DASHES.length] } : {};
        return { backgroundColor: color, borderColor: color, ...line, ...dataset };
      }) as ChartData['datasets'],
    };
  }

  private createOptions(): ChartOptions {
    const text = themeValue(this.document, 'text-color-semi-dark');
    // The size of the smallest text, which follows the customer's text size.
    const textSize = parseFloat(getComputedStyle(this.document.documentElement).fontSize);
    const font = { family: getComputedStyle(this.document.body).fontFamily, size: 0.75 * textSize };
    const scale = {
      adapters: this.adapters,
      grid: { display: false },
      border: { display: false },
      ticks: { color: text, font, maxTicksLimit: 6, maxRotation: 0 },
    };
    const defaults: ChartOptions = {
      maintainAspectRatio: false,
      font,
      animation: { duration: 200 },
      plugins: {
        legend: { display: false, labels: { color: text, font } },
        tooltip: { enabled: false, titleFont: font, bodyFont: font },
      },
      scales: this.type() === 'doughnut' ? {} : { x: scale, y: scale },
      onClick: (event, _elements, chart) => this.select(chart, event.native as MouseEvent),
    };
    const annotations = { plugins: { annotation: { annotations: [...this.annotations()] } } };
    const options = merge({}, [defaults, this.options() ?? {}, annotations]) as ChartOptions;
    if (matchMedia('(prefers-reduced-motion: reduce)').matches) options.animation = false;
    const zoom = options.plugins?.zoom?.zoom;
    if (zoom) {
      const { onZoomComplete } = zoom;
      zoom.onZoomComplete = (context) => {
        this.zone.run(() => this.isZoomed.set(context.chart.isZoomedOrPanned()));
        onZoomComplete?.(context);
      };
    }
    return options;
  }

  /** A press anywhere in a column selects that column (in a horizontal bar chart: the row). */
  private select(chart: Chart, event: MouseEvent): void {
    const isRound = this.type() === 'doughnut';
    const place = isRound ? { intersect: true } : { axis: chart.options.indexAxis ?? 'x', intersect: false };
    const [point] = chart.getElementsAtEventForMode(event, isRound ? 'nearest' : 'index', place, true);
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
