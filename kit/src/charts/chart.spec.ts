import { TestBed } from '@angular/core/testing';
import { expect, test } from 'vitest';
import { KitChart } from './chart';

test('where nothing is drawn, a chart only holds what it is given', async () => {
  const fixture = TestBed.createComponent(KitChart);
  fixture.componentRef.setInput('data', { labels: ['a'], datasets: [{ data: [1] }] });
  await fixture.whenStable();
  const chosen: unknown[] = [];
  fixture.componentInstance.pointSelect.subscribe((point) => chosen.push(point));
  fixture.componentInstance.pointSelect.emit({ datasetIndex: 0, index: 0 });
  expect([fixture.componentInstance.chart(), chosen]).toEqual([undefined, [{ datasetIndex: 0, index: 0 }]]);
});

test('points that can be selected are reached by arrow key', async () => {
  const fixture = TestBed.createComponent(KitChart);
  const chart = fixture.nativeElement as HTMLElement;
  const press = async (key: string) => {
    chart.dispatchEvent(new KeyboardEvent('keydown', { key }));
    await fixture.whenStable();
  };
  fixture.componentRef.setInput('data', { labels: ['Maj', 'Jun', 'Jul'], datasets: [{ data: [1, 2, 3] }] });
  await fixture.whenStable();
  expect(chart.role).toBe('img');

  const chosen: number[] = [];
  fixture.componentInstance.pointSelect.subscribe(({ index }) => chosen.push(index));
  for (const key of ['ArrowRight', 'ArrowLeft', 'Home', 'ArrowLeft']) await press(key);
  expect(chosen).toEqual([1, 0]);
  expect([chart.role, chart.ariaValueText]).toEqual(['slider', 'Maj']);
});
