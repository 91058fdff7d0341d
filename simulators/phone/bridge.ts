type Listener = (data: unknown) => void;

/** The operations of a plugin, without those for listeners, which the bridge handles. */
type Operations<P> = {
  [K in keyof P as K extends 'addListener' | 'removeAllListeners' ? never : K]: P[K] extends (
    ...options: infer O
  ) => Promise<infer R>
    ? (...options: O) => R | Promise<R>
    : never;
};

/** The global objects by which the app's Capacitor library recognises a phone. */
declare global {
  interface Window {
    CapacitorCustomPlatform?: { name: string };
    Capacitor?: object;
  }
}

const plugins = new Map<string, Plugin<object>>();

/** A plugin of the phone: its operations, and its events. */
export class Plugin<P> {
  private readonly listeners = new Map<string, { event: string; listener: Listener }>();
  private readonly unheard = new Map<string, unknown>();

  constructor(
    readonly name: string,
    readonly operations: Operations<P>,
  ) {
    plugins.set(name, this as Plugin<object>);
  }

  /** Sends an event to all listeners. With `waits`, the event is kept for the first listener if there is none yet. */
  emit(event: string, data: unknown = {}, waits = false): void {
    const listening = [...this.listeners.values()].filter((each) => each.event === event);
    if (waits && !listening.length) this.unheard.set(event, data);
    for (const { listener } of listening) listener(data);
  }

  listen(event: string, listener: Listener): string {
    const id = crypto.randomUUID();
    this.listeners.set(id, { event, listener });
    if (this.unheard.has(event)) listener(this.unheard.get(event));
    this.unheard.delete(event);
    return id;
  }

  forget(id: string): void {
    this.listeners.delete(id);
  }
}

/** Must run before the app checks whether it runs on a phone. */
export function installBridge(platform: 'ios' | 'android'): void {
  const callbacks = ['addListener', 'removeListener'].map((name) => ({ name, rtype: 'callback' }));
  window.CapacitorCustomPlatform = { name: platform };
  window.Capacitor = {
    PluginHeaders: [...plugins.values()].map(({ name, operations }) => ({
      name,
      methods: [...callbacks, ...Object.keys(operations).map((operation) => ({ name: operation, rtype: 'promise' }))],
    })),
    nativePromise: async (name: string, operation: string, options: unknown) =>
      (plugins.get(name)?.operations as Record<string, (options: unknown) => unknown>)[operation](options),
    nativeCallback(
      name: string,
      method: string,
      options: { eventName: string; callbackId: string },
      listener: Listener,
    ) {
      const plugin = plugins.get(name);
      if (method === 'addListener') return Promise.resolve(plugin?.listen(options.eventName, listener));
      plugin?.forget(options.callbackId);
      return Promise.resolve();
    },
  };
}
