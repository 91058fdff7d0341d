import { registerPlugin } from '@capacitor/core';

const TextZoom = registerPlugin<{ get(): Promise<{ value: number }> }>('TextZoom');

/** By how much the phone enlarges texts; 1 when it doesn't tell. */
export async function readTextZoom(): Promise<number> {
  const answer = await TextZoom.get().catch(() => undefined);
  return answer?.value || 1;
}
