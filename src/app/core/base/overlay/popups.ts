import { inject, Injectable, type InputSignalWithTransform, type Type } from '@angular/core';
import type { AlertController } from '@ionic/angular/alert-controller';
import { BehaviorSubject } from 'rxjs';
import { SharedOverlay } from './loading-overlay';
import { OverlayControllers } from './overlay-controllers';
import { escapeHtml } from '../labels/text-pipes';

/** Marks the popup's own result, as opposed to a close by Back, by a lost network or by a tap outside. */
const RESULT = 'result';

/* eslint-disable @typescript-eslint/no-explicit-any -- input signals are invariant, so only `any` matches all */
/** The signal inputs of a component, by name. */
export type InputsOf<Component> = {
  [
    Name in keyof Component as Component[Name] extends InputSignalWithTransform<any, any> ? Name : never
  ]?: Component[Name] extends InputSignalWithTransform<any, infer Value> ? Value : never;
};
/* eslint-enable @typescript-eslint/no-explicit-any */

/** What a component passes to its `closeWith`; undefined for one that has no result. */
type ResultOf<Component> = Component extends { closeWith: CloseModal<infer Result> } ? Result : undefined;

type CloseModal<Result> = (result?: Result) => Promise<void>;

/** A modal with a result declares `readonly closeWith = injectClose<Result>()`: `openModal` takes its type from there. */
export function injectClose<Result>(): CloseModal<Result> {
  const popups = inject(Popups);
  return (result) => popups.closeModal(result);
}

export interface ModalOptions<Component = unknown> {
  /** The popup's accessible name. */
  label: string;
  inputs?: [keyof InputsOf<Component>] extends [never] ? never : InputsOf<Component>;
  cssClass?: string | string[];
  /** Whether a tap outside closes it; defaults to true. */
  backdropDismiss?: boolean;
  /** Whether the bell of the home page hides while it is open. */
  hidesBell?: boolean;
}

interface AlertButton {
  text: string;
  /** The alert's main button. */
  main?: boolean;
  cssClass?: string;
  /** false keeps the alert open. */
  handler?: () => void | boolean | Promise<void | boolean>;
}

export interface AlertContent {
  header?: string;
  message: string;
  cssClass?: string;
  buttons: AlertButton[];
  backdropDismiss?: boolean;
}

type AlertOptions = Parameters<AlertController['create']>[0] & object;

interface Confirmation {
  message: string;
  yes: string;
  no: string;
  /** Which button is the main one; "yes" by default. */
  main?: 'yes' | 'no';
  cssClass?: string;
}

interface OpenModal {
  component: Type<unknown>;
  inputs: string | undefined;
  shown: Promise<{ result: Promise<unknown> }>;
}

/** "X" only closes an alert, so it stays a quiet text button. */
const lookOfOther = (text: string): string => (text.trim().toUpperCase() === 'X' ? '' : 'uvo-secondary');

@Injectable({ providedIn: 'root' })
export class Popups {
  private readonly controllers = inject(OverlayControllers);
  private readonly overlay = inject(SharedOverlay);

  /** The modals that are open or opening. */
  private readonly open = new Set<OpenModal>();
  /** Resolves when the alert that closed last has faded out. */
  private alertGone: Promise<unknown> = Promise.resolve();

  /** true while a popup hides the bell. */
  readonly belliconVisiblity = new BehaviorSubject(false);

  /** The popup's own result, or undefined for every other way of closing. */
  async openModal<Component>(
    component: Type<Component>,
    options: ModalOptions<NoInfer<Component>>,
  ): Promise<ResultOf<Component> | undefined> {
    return (await this.showModal(component, options)).result;
  }

  /**
   * Like `openModal`, but resolves as soon as the popup is open. A double tap opens one popup, and both callers get
   * its result.
   */
  async showModal<Component>(
    component: Type<Component>,
    options: ModalOptions<NoInfer<Component>>,
  ): Promise<{ result: Promise<ResultOf<Component> | undefined> }> {
    type T = ResultOf<Component>;
    const inputs = JSON.stringify(options.inputs);
    const same = [...this.open].find((one) => one.component === component && one.inputs === inputs);
    if (same) return same.shown as Promise<{ result: Promise<T | undefined> }>;
    const forget = () => this.open.delete(entry);
    const shown = this.present<T>(component, options, forget);
    const entry = { component, inputs, shown };
    this.open.add(entry);
    shown.catch(forget);
    return shown;
  }

  private async present<T>(
    component: Type<unknown>,
    {
      label,
      inputs,
      cssClass,
      backdropDismiss = true,
      hidesBell = false,
    }: Omit<ModalOptions, 'inputs'> & { inputs?: object },
    forget: () => void,
  ): Promise<{ result: Promise<T | undefined> }> {
    if (hidesBell) this.belliconVisiblity.next(true);
    const modals = await this.controllers.modals();
    const modal = await modals.create({
      component,
      componentProps: inputs,
      cssClass,
      backdropDismiss,
      htmlAttributes: { 'aria-label': label },
    });
    const closed = this.overlay.makeWay();
    void modal.onWillDismiss().then(() => {
      forget();
      closed();
    });
    const result = modal.onDidDismiss<T>().then(({ data, role }) => {
      if (hidesBell) this.belliconVisiblity.next(false);
      return role === RESULT ? data : undefined;
    });
    await modal.present();
    return { result };
  }

  /** Closes the open modal from within it. One with a result uses `injectClose` instead. */
  async closeModal(result?: unknown): Promise<void> {
    // The second tap of a double tap may find it closed.
    const top = await (await this.controllers.modals()).getTop();
    // Only the last popup makes the page readable for screen readers again, and Ionic still counts one that fades out.
    await this.alertGone;
    await top?.dismiss(result, RESULT);
  }

  async showAlert({
    header,
    message,
    cssClass,
    buttons,
    backdropDismiss = true,
  }: AlertContent): Promise<void> {
    await this.openAlert({
      header,
      message,
      cssClass,
      backdropDismiss,
      buttons: buttons.map(({ main, cssClass: own = '', ...button }) => ({
        ...button,
        cssClass: `${own} ${main ? 'uvo-main' : lookOfOther(button.text)}`.trim(),
      })),
    });
  }

  /** Asks a yes/no question. Resolves with undefined when Back or a lost network closes it. */
  async confirm({ message, yes, no, main = 'yes', cssClass }: Confirmation): Promise<boolean | undefined> {
    const button = (role: 'yes' | 'no', text: string) => ({
      text,
      role,
      cssClass: role === main ? 'uvo-main' : 'uvo-secondary',
    });
    const buttons = [button('yes', yes), button('no', no)];
    const alert = await this.openAlert({ message, cssClass, backdropDismiss: false, buttons });
    // Taps already reach the page while the alert fades out, and its answer must come before them.
    const { role } = await alert.closing;
    return role === 'yes' || role === 'no' ? role === 'yes' : undefined;
  }

  private async openAlert({ message, ...options }: AlertOptions & { message: string }) {
    const alerts = await this.controllers.alerts();
    const alert = await alerts.create({
      ...options,
      message: escapeHtml(message),
      htmlAttributes: { 'aria-label': options.header || message },
    });
    const closed = this.overlay.makeWay();
    const gone = alert.onDidDismiss();
    const closing = alert.onWillDismiss().then((event) => {
      this.alertGone = gone;
      closed();
      return event;
    });
    await alert.present();
    return { closing };
  }

  /** Unlike `isModalOpen` it answers at once, and counts a modal that is still opening. */
  get hasModal(): boolean {
    return this.open.size > 0;
  }

  async isModalOpen(): Promise<boolean> {
    return Boolean(await (await this.controllers.modals()).getTop());
  }

  /** Closes every popup, the topmost first, where another page opens: they would cover it. */
  async closeAll(): Promise<void> {
    while (await this.closeTop());
  }

  /**
   * Closes the topmost popup: a popover, else an alert, else a modal. Resolves with false if there is none, and only
   * when it is gone, also if it was already fading out.
   */
  async closeTop(): Promise<boolean> {
    // Ionic can't close a modal that is still opening.
    await Promise.allSettled([...this.open].map(({ shown }) => shown));
    const [popovers, alerts, modals] = await Promise.all([
      this.controllers.popovers(),
      this.controllers.alerts(),
      this.controllers.modals(),
    ]);
    const top = (await popovers.getTop()) ?? (await alerts.getTop()) ?? (await modals.getTop());
    await top?.dismiss('closeByBackButton');
    return top !== undefined;
  }
}
