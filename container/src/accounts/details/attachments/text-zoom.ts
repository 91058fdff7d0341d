import { registerPlugin } from '@capacitor/core';

const TextZoom = registerPlugin<{ get(): Promise<{ value: number }> }>('TextZoom');

/** The factor by which the phone enlarges texts; 1 if it is unknown. */
export async function readTextZoom(): Promise<number> {
  const answer = await TextZoom.get().catch(() => undefined);
  return answer?.value || 1;
}
