import type { Page } from '@playwright/test';

export type PushScript = Record<string, (event: unknown) => void> & { appComponentReference?: unknown };

export const APP = 'pathora://app.uvo.example/';
export const push = (path: string, data: Record<string, string> = {}) => ({ url: APP + path, data });
export const inbox = (path: string, data: Record<string, string> = {}) => ({
  type: 'inbox',
  data: { inbox_message_url: APP + path, ...data },
});
export type Message = ReturnType<typeof push> | ReturnType<typeof inbox>;

/** The push SDK's callback for a message that is shown ("present") or tapped ("click"). */
export const tell = (page: Page, type: 'present' | 'click', message: Message) =>
  page.evaluate((event) => (window as unknown as PushScript)['onMessageResponse']?.(event), {
    response: { type },
    message,
  });
