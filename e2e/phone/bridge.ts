import type { Page } from '@playwright/test';
import { hasCordovaAction, type NativePlugin } from './native-sources';

export type Options = Record<string, unknown>;
/** The native side of a method. It rejects the call by throwing, with a `code` where the plugin has one. */
export type Answer = (options: Options) => unknown;

interface CapacitorMessage {
  type?: undefined;
  callbackId: string;
  pluginId: string;
  methodName: string;
  options: Options;
}

type Message =
  | CapacitorMessage
  | { type: 'cordova'; service: string; action: string; actionArgs: unknown[] }
  | { type: 'js.error' };

/** The native end of the bridge: checks each call against the plugin's source, records it and answers it. */
export class Bridge {
  /** What a real phone would refuse or ignore. */
  readonly faults: string[] = [];
  /** By "Plugin.method". A method without one resolves with nothing. */
  readonly answers: Record<string, Answer> = {};
  private readonly calls: { name: string; options: unknown }[] = [];
  private listeners: CapacitorMessage[] = [];

  constructor(
    private readonly page: Page,
    private readonly plugins: Map<string, NativePlugin>,
  ) {}

  async connect(): Promise<void> {
    await this.page.exposeFunction('toNative', (json: string) => this.receive(JSON.parse(json) as Message));
    await this.page.exposeFunction('reportFault', (text: string) => this.faults.push(text));
    this.page.on('request', (request) => {
      if (request.isNavigationRequest() && request.frame() === this.page.mainFrame()) this.listeners = [];
    });
  }

  /** The options of each call of "Plugin.method"; for a Cordova action, its first argument. */
  callsOf(name: string): unknown[] {
    return this.calls.filter((call) => call.name === name).map(({ options }) => options);
  }

  async emit(plugin: string, event: string, data: object): Promise<void> {
    for (const listener of this.listeners)
      if (listener.pluginId === plugin && listener.options['eventName'] === event)
        await this.reply(listener, { success: true, save: true, data });
  }

  private async receive(message: Message): Promise<void> {
    if (message.type === 'js.error') return;
    if (message.type === 'cordova') {
      const name = `${message.service}.${message.action}`;
      if (!hasCordovaAction(message.service, message.action)) this.faults.push(`There is no action ${name}`);
      this.calls.push({ name, options: message.actionArgs[0] });
      return;
    }
    const { pluginId, methodName, options } = message;
    const name = `${pluginId}.${methodName}`;
    this.faults.push(...this.faultsOf(message).map((fault) => `${name}: ${fault}`));
    this.calls.push({ name, options });
    if (methodName === 'addListener') this.listeners.push(message);
    else if (methodName === 'removeListener')
      this.listeners = this.listeners.filter(({ callbackId }) => callbackId !== options['callbackId']);
    else await this.reply(message, await this.resultOf(name, options));
  }

  private faultsOf({ pluginId, methodName, options }: CapacitorMessage): string[] {
    const method = this.plugins.get(pluginId)?.get(methodName);
    if (!method) return ['there is no such method'];
    if (typeof options !== 'object' || Array.isArray(options)) return ['the options are no object'];
    const keys = Object.keys(options);
    return [
      ...keys.filter((key) => !method.options.has(key)).map((key) => `"${key}" is never read`),
      ...method.required.filter((key) => !keys.includes(key)).map((key) => `"${key}" is missing`),
    ];
  }

  private async resultOf(name: string, options: Options): Promise<object> {
    try {
      return { success: true, data: await this.answers[name]?.(options) };
    } catch (error) {
      const { message, code } = error as Error & { code?: string };
      return { success: false, error: { message, code } };
    }
  }

  private async reply({ callbackId, pluginId, methodName }: CapacitorMessage, result: object): Promise<void> {
    const data = JSON.stringify({ callbackId, pluginId, methodName, ...result });
    // The page may have been reloaded or closed since the call.
    await this.page.evaluate(`androidBridge.onmessage(${JSON.stringify({ data })})`).catch(() => undefined);
  }
}
