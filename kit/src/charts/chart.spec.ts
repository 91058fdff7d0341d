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
