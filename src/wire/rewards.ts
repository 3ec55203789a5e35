/*
 * Describes the pages of reward offers for two widgets and the title for a third. Both pages are
 * built from the same paging members and offer schema, and the declaration at the end ties each
 * widget name to its answer type.
 */
import { list, optional, record, text, Type, type Static } from './record';

export const RewardOffer = record({
  offerBanner: optional(text),
  companyLogo: optional(text),
  offerTitle: optional(text),
  /** The card's button. */
  getRewardLabel: optional(text),
  /** The popup's button, which opens `ctaUrl`. */
  ctaLabel: optional(text),
  ctaUrl: optional(text),
  /** HTML. */
  offerDescription: optional(record({ content: optional(text) })),
});
export type RewardOffer = Static<typeof RewardOffer>;

/**
 * Both members may be missing. The small "of" in totalNumberofPages belongs to the field's name:
 * the closed records reject the spelling totalNumberOfPages.
 */
const page = { offers: optional(list(RewardOffer)), totalNumberofPages: optional(Type.Number()) };

export const KestrinRewards = record({
  ...page,
  // One offer each, despite the names.
  community_coupon_list: optional(RewardOffer),
  events_coupon_list: optional(RewardOffer),
});
export type KestrinRewards = Static<typeof KestrinRewards>;

export const UvoRewards = record({ ...page, tanvo_app_present: optional(Type.Boolean()) });
export type UvoRewards = Static<typeof UvoRewards>;

export const RewardsTitle = record({ headerTitle: text });
export type RewardsTitle = Static<typeof RewardsTitle>;

declare module './widget-answers' {
  interface WidgetAnswers {
    'rewards/title': RewardsTitle;
    'kestrin-rewards': KestrinRewards;
    'uvo-rewards': UvoRewards;
  }
}
