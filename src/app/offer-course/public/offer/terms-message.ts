import type { BusinessProcessMessage } from '@wire/enquiry';

type Fields = Record<string, unknown>;

/**
 * The message that asks for an offer when only the terms were left to accept. A member of `defaults` gives way to the
 * one of the same name at the top level of the template; `fixed` members always count.
 */
export function termsMessage(
  template: BusinessProcessMessage,
  defaults: Fields,
  fixed: Fields,
): BusinessProcessMessage {
  const eventType = 'OrlixApp-Student-OIP-Initiated';
  const own = Object.entries(defaults).map(([name, value]) => [name, (template as Fields)[name] || value]);
  return {
    ...template,
    processName: 'Course Enquiry',
    eventType,
    messageBody: {
      ...template.messageBody,
      ...Object.fromEntries(own),
      ...fixed,
      eventType,
      marketingCampaign: '',
      marketingContent: '',
      marketingTerm: '',
    },
  };
}
