import type { ParamMap } from '@angular/router';

/** The first error of a response with status 503. */
interface Unavailable {
  type?: unknown;
  message?: unknown;
}

const text = (value: unknown): string => (typeof value === 'string' ? value : '');

function unavailable(data: string | null): Unavailable {
  try {
    return (JSON.parse(data ?? '') as Unavailable | null) ?? {};
  } catch {
    return {};
  }
}

/** The version check passes its texts; a failed request passes the backend's error as JSON. */
export function maintenanceText(params: ParamMap): { title: string; message: string } {
  const message = (params.get('msg1') ?? '') + (params.get('msg2') ?? '');
  const reason = unavailable(params.get('data'));
  return {
    title: params.get('pageTitle') ?? text(reason.type),
    message: message || text(reason.message),
  };
}
