/*
 * Draws a PDF page on a canvas while it is near the visible area, and frees the picture when it
 * moves away. An observer switches between the two, and both share the current render task. The
 * text for screen readers is read while drawing and outlives the picture.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import type { PDFPageProxy, RenderTask } from 'pdfjs-dist';

/**
 * Shows one page in the full width. Draws it only near the visible area, because phones have little memory for
 * pictures.
 */
@Component({
  selector: 'cvx-pdf-page',
  host: { role: 'img', '[attr.aria-label]': 'text()', '[style.aspect-ratio]': 'ratio()' },
  template: '<canvas #canvas></canvas>',
  styles: `
    :host {
      background: white;
      display: block;
      overflow: hidden; /* else an empty canvas stretches the page */
    }
    canvas {
      display: block;
      width: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PdfPageComponent {
  readonly page = input.required<PDFPageProxy>();

  /** The text of the page, for screen readers. */
  protected readonly text = signal('');
  /**
   * Gives the host its height even while the canvas is empty, so the document keeps its length:
   * 600 by 800 gives 0.75.
   */
  protected readonly ratio = computed(() => {
    const { width, height } = this.page().getViewport({ scale: 1 });
    return width / height;
  });
  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');
  private drawing?: RenderTask;

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const observer = new IntersectionObserver(([{ isIntersecting }]) => (isIntersecting ? this.draw() : this.clear()), {
      rootMargin: '100%',
    });
    // The observer's callback needs the canvas, which exists only after the first render.
    afterNextRender(() => observer.observe(element));
    inject(DestroyRef).onDestroy(() => {
      observer.disconnect();
      this.clear();
    });
  }

  private draw(): void {
    this.clear();
    const canvas = this.canvas().nativeElement;
    const page = this.page();
    // One canvas pixel for each device pixel: 400 CSS pixels at a ratio of 2 and a page width of
    // 600 give 800 / 600 = 1.33.
    const scale = (canvas.clientWidth * devicePixelRatio) / page.getViewport({ scale: 1 }).width;
    const viewport = page.getViewport({ scale });
    canvas.width = viewport.width;
    canvas.height = viewport.height;
    this.drawing = page.render({ canvas, viewport });
    // The drawing also rejects if the page is cleared meanwhile.
    this.drawing.promise.catch(() => undefined);
    if (!this.text()) void this.readText();
  }

  private clear(): void {
    this.drawing?.cancel();
    // A width of 0 drops the pixels. The CSS width stays, so the next drawing can still measure
    // it.
    this.canvas().nativeElement.width = 0;
  }

  private async readText(): Promise<void> {
    const { items } = await this.page().getTextContent();
    this.text.set(items.map((item) => ('str' in item ? item.str : '')).join(' '));
  }
}
