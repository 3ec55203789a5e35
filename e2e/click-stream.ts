/** The events sent to the backend, as [page, event type]. */
export const reported = (requests: { body: unknown }[]) =>
  requests.map(({ body }) => {
    const { event } = body as {
      event: { Record: { Data: { eventMessage: { uvoorlixmobileapp_json: Record<string, string> } } } };
    };
    const { pageName, eventType } = event.Record.Data.eventMessage.uvoorlixmobileapp_json;
    return [pageName, eventType];
  });
