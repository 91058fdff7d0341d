type Method = (options: never) => unknown;
type Listener = (data: unknown) => void;

/** What the app's native bridge library looks for on a phone. */
declare global {
  interface Window {
    CapacitorCustomPlatform?: { name: string };
    Capacitor?: object;
  }
}

const plugins = new Map<string, Plugin>();

/** One plugin of the phone: its methods, and the events that the app can listen to. */
export class Plugin {
  private readonly listeners = new Map<string, { event: string; listener: Listener }>();

  constructor(
    readonly name: string,
    readonly methods: Record<string, Method>,
  ) {
    plugins.set(name, this);
  }

  emit(event: string, data: unknown = {}): void {
    for (const each of this.listeners.values()) if (each.event === event) each.listener(data);
  }

  listen(event: string, listener: Listener): string {
    const id = crypto.randomUUID();
    this.listeners.set(id, { event, listener });
    return id;
  }

  forget(id: string): void {
    this.listeners.delete(id);
  }
}

/** Stands in the page before the app asks whether this is a phone. */
export function installBridge(platform: 'ios' | 'android'): void {
  const callbacks = ['addListener', 'removeListener'].map((name) => ({ name, rtype: 'callback' }));
  window.CapacitorCustomPlatform = { name: platform };
  window.Capacitor = {
    PluginHeaders: [...plugins.values()].map(({ name, methods }) => ({
      name,
      methods: [...callbacks, ...Object.keys(methods).map((method) => ({ name: method, rtype: 'promise' }))],
    })),
    nativePromise: async (name: string, method: string, options: never) => plugins.get(name)?.methods[method](options),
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
