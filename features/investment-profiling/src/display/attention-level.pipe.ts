import { Pipe, type PipeTransform } from '@angular/core';
import type { ServerAttentionLevel } from '../contract';

/** Turns "LEVEL2" into 2. A missing or unknown level becomes 3. */
@Pipe({ name: 'attentionLevel' })
export class AttentionLevelPipe implements PipeTransform {
  transform(level?: ServerAttentionLevel | null): number {
    return Number(/^LEVEL([1-4])$/.exec(level ?? '')?.[1] ?? 3);
  }
}
