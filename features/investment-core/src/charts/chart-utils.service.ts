import { Injectable } from '@angular/core';
import type { StockChartData } from '../shared';
import type { ChartLegend, ChartSeries } from './chart-series';

@Injectable({ providedIn: 'root' })
export class ChartUtilsService {
  mapChartData({ securityRates: { id, name, rates } }: StockChartData): ChartSeries[] {
    const data = rates.map(({ epochMilli, rate, percentage }) => ({ x: epochMilli, y: rate, rate, percentage }));
    return [{ label: 'main', id, name, data }];
  }

  datasetsAsLegends(_series: readonly ChartSeries[]): ChartLegend[] {
    return [];
  }
}
