import { Pipe, type PipeTransform } from '@angular/core';
import type { ServerAttentionLevel } from '../contract';

/** "LEVEL2" is 2; a button without a level, or with an unknown one, is a quiet one. */
@Pipe({ name: 'attentionLevel' })
export class AttentionLevelPipe implements PipeTransform {
  transform(level?: ServerAttentionLevel | null): number {
    return Number(/^LEVEL([1-4])$/.exec(level ?? '')?.[1] ?? 3);
  }
}
