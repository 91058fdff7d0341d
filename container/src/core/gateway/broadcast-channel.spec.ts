import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { expect, test } from 'vitest';
import { BroadcastChannelService } from './broadcast-channel.service';

test('hears from other windows, and only what it asked for', async () => {
  const service = TestBed.inject(BroadcastChannelService);
  service.initialize('sign id');
  const other = new BroadcastChannel('sign id');
  const done = firstValueFrom(service.messagesOfType('signStatus'));
  for (const message of [null, { type: 'SignStatus' }, { type: 'signStatus', payload: 'done' }])
    other.postMessage(message);
  expect(await done).toEqual({ type: 'signStatus', payload: 'done' });
  [other, service.broadcastChannel!].forEach((channel) => channel.close());
});
