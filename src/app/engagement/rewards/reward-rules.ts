import type { Params } from '@angular/router';
import { type ComponentData, componentEntry } from '@app/core/api/component-data/component-data';
import type { ListPage } from '@app/core/base/async/paged-list';
import type { MicroComponentResponse } from '@wire/component-data';
import type { RewardOffer } from '@wire/rewards';

/** The page's two variants, by their module type: plain partner offers, or the on-arrival programme. */
type RewardsVariant = 'uvo-rewards' | 'zesora-rewards';

export const SECTIONS = ['Community', 'Events', 'Rewards'] as const;
export type RewardsSection = (typeof SECTIONS)[number];

/** The only country in which the programme runs. */
export const PROGRAMME_COUNTRY = 'AU';

export const isUvoVariant = ({ moduleType }: ComponentData): boolean => moduleType === 'uvo-rewards';

/** What the page does for a query. `isInbox` is set, to either value, by a message that opens the page. */
export function rewardsEntry(
  { type, isInbox, fromPop }: Params,
  countryCode: string | null,
): RewardsVariant | 'gate' {
  if (type === 'uvo-reward') return 'uvo-rewards';
  if (isInbox === 'true' || isInbox === 'false') return 'gate';
  return fromPop === 'true' || countryCode !== PROGRAMME_COUNTRY ? 'zesora-rewards' : 'gate';
}

export interface OffersPage extends ListPage<RewardOffer> {
  community?: RewardOffer;
  events?: RewardOffer;
  /** An empty list needs no apology. */
  hidesEmptyText: boolean;
}

/** The Uvo variant falls back on the programme's offers. The page count comes from the block that has the offers. */
export function offersPage(
  answer: MicroComponentResponse | null,
  data: ComponentData,
  pageNo: number,
): OffersPage {
  const programme = componentEntry(answer, data.moduleName, 'kestrin-rewards');
  const uvo = isUvoVariant(data) ? componentEntry(answer, data.moduleName, 'uvo-rewards') : undefined;
  const block = uvo?.offers ? uvo : programme;
  return {
    items: block?.offers ?? [],
    hasMore: pageNo < (block?.totalNumberofPages ?? 1),
    community: programme?.community_coupon_list,
    events: programme?.events_coupon_list,
    hidesEmptyText: uvo?.tanvo_app_present ?? false,
  };
}

/** Every URL contains the empty string, so an empty setting has to match none. */
export const isLinkOfApp = (url: string, linkDomain: string): boolean =>
  linkDomain !== '' && url.includes(linkDomain);
