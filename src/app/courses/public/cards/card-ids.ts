const SUFFIXES = {
  tag: 'tivrelTag',
  heart: 'shortlist',
  title: 'title',
  institution: 'institutionName',
  place: 'city',
  rank: 'ranking',
  noRank: 'noRanking',
  fee: 'currency',
  level: 'studyLevel',
  Scholarship: 'Scholarship',
  Accommodation: 'Accommodation',
  Internship: 'Internship',
  check: 'checkIfYoucan',
  decision: 'getDecision',
  pending: 'pendingDecision',
  view: 'viewOffer',
};

type CardPart = keyof typeof SUFFIXES;
export type IdSuffixes = Partial<Record<CardPart, string>>;
type CardIds = (part: CardPart) => string | null;

export const NO_IDS: CardIds = () => null;

/** The element ids of one card, by which UI automation finds its parts. Each list has its own prefix, some their own suffixes. */
export const cardIds = (prefix: string, suffixes: IdSuffixes = {}): CardIds =>
  prefix ? (part) => `${prefix}-${suffixes[part] ?? SUFFIXES[part]}` : NO_IDS;
