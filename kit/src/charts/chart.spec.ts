/*
 * Tests the parts of the chart that work without a drawing: its events, keyboard use and table. No
 * canvas context is expected here, so the Chart.js instance stays undefined. Each test sets the
 * required `data` before it waits for rendering, because reading it unset throws.
 */
import { TestBed } from '@angular/core/testing';
import { expect, test } from 'vitest';
import { KitChart } from './chart';

test('has no Chart.js instance without a canvas, but still emits selected points', async () => {
  const fixture = TestBed.createComponent(KitChart);
  fixture.componentRef.setInput('data', { labels: ['a'], datasets: [{ data: [1] }] });
  await fixture.whenStable();
  const chosen: unknown[] = [];
  fixture.componentInstance.pointSelect.subscribe((point) => chosen.push(point));
  fixture.componentInstance.pointSelect.emit({ datasetIndex: 0, index: 0 });
  expect([fixture.componentInstance.chart(), chosen]).toEqual([undefined, [{ datasetIndex: 0, index: 0 }]]);
});

test('points can be selected by arrow keys if `pointSelect` has a listener', async () => {
  const fixture = TestBed.createComponent(KitChart);
  const chart = (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>('.kit-chart-canvas')!;
  const press = async (key: string) => {
    chart.dispatchEvent(new KeyboardEvent('keydown', { key }));
    await fixture.whenStable();
  };
  fixture.componentRef.setInput('data', { labels: ['Maj', 'Jun', 'Jul'], datasets: [{ data: [1, 2, 3] }] });
  await fixture.whenStable();
  // Without a listener the chart is only a picture, not a slider.
  expect(chart.role).toBe(null);

  const chosen: number[] = [];
  fixture.componentInstance.pointSelect.subscribe(({ index }) => chosen.push(index));
  // Starts at the last index, 2. ArrowRight stays there and emits nothing, ArrowLeft gives 1, Home
  // gives 0, and the second ArrowLeft is held at 0, again without an event.
  for (const key of ['ArrowRight', 'ArrowLeft', 'Home', 'ArrowLeft']) await press(key);
  expect(chosen).toEqual([1, 0]);
  expect([chart.role, chart.ariaValueText]).toEqual(['slider', 'Maj: 1']);
});

test('shows its values in a table for screen readers', async () => {
  const fixture = TestBed.createComponent(KitChart);
  // A function, so that each call reads the rows as they are after the latest rendering.
  const cells = () =>
    [...(fixture.nativeElement as HTMLElement).querySelectorAll('tr')].map((row) =>
      [...row.cells].map(({ textContent }) => textContent.trim()),
    );
  fixture.componentRef.setInput('data', {
    labels: ['Maj', 'Jun'],
    datasets: [
      { label: 'Ind', data: [1.5, null] },
      { label: 'Ud', data: [2, 3] },
    ],
  });
  await fixture.whenStable();
  // The empty first cell stands above the month names. The null becomes a dash, so the columns
  // stay aligned.
  expect(cells()).toEqual([
    ['', 'Ind', 'Ud'],
    ['Maj', '1.5', '2'],
    ['Jun', '–', '3'],
  ]);

  // Without dataset names there is no header, so all 30 rows are points. The first label also
  // checks that an x of 0 counts as a place and isn't replaced by the row number 1.
  fixture.componentRef.setInput('data', {
    datasets: [{ data: Array.from({ length: 1000 }, (_, x) => ({ x, y: x })) }],
  });
  await fixture.whenStable();
  expect([cells().length, cells()[0], cells().at(-1)]).toEqual([30, ['0', '0'], ['999', '999']]);
});
