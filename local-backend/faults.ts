/** Sets `window.markupRan` if any part of it is ever executed. It starts by breaking out of an attribute. */
export const MARKUP =
  `"'><img src="data:," onerror="markupRan=1"><script>markupRan=1</script>` +
  `<iframe srcdoc="<script>top.markupRan=1</script>"></iframe><a href="javascript:markupRan=1">spoiled</a>`;
const SCRIPT_URL = 'javascript:top.markupRan=1';

/**
 * Fields that decide what is drawn: ids, types, states and flags. With these spoiled most content is never drawn, so
 * each fault comes a second time with them intact.
 */
const STEERING =
  /(^|_)u?id$|Ids?$|[tT]ype$|[sS]tatus$|Code$|_code$|^is[A-Z_]|Flag$|_present$|^inLock$|^landingStageName$|^(component|api)-name$|[mM]apping_?[fF]ield$|^tabDisplayName$|^tabName$|^role$/;

type Leaf = string | number | boolean | null;

function mapLeaves(value: unknown, change: (leaf: Leaf, key: string) => unknown, key = ''): unknown {
  if (Array.isArray(value)) return value.map((item) => mapLeaves(item, change, key));
  if (value === undefined) return value;
  if (typeof value !== 'object' || value === null) return change(value as Leaf, key);
  return Object.fromEntries(Object.entries(value).map(([name, one]) => [name, mapLeaves(one, change, name)]));
}

function withoutItems(value: unknown): unknown {
  if (Array.isArray(value)) return [];
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(Object.entries(value).map(([name, one]) => [name, withoutItems(one)]));
}

function withMarkup(leaf: Leaf): Leaf {
  if (typeof leaf !== 'string') return leaf;
  return /^https?:/.test(leaf) ? SCRIPT_URL : leaf + MARKUP;
}

const sparingSteering = (change: (leaf: Leaf) => Leaf) => (leaf: Leaf, key: string) =>
  STEERING.test(key) ? leaf : change(leaf);

/** How each fault changes the body of a good response. */
export const SPOILERS = {
  'empty objects': () => ({}),
  'empty lists': withoutItems,
  'null leaves': (body) => mapLeaves(body, () => null),
  'null content': (body) =>
    mapLeaves(
      body,
      sparingSteering(() => null),
    ),
  'markup everywhere': (body) => mapLeaves(body, withMarkup),
  'markup in content': (body) => mapLeaves(body, sparingSteering(withMarkup)),
} satisfies Record<string, (body: unknown) => unknown>;

export type FaultName = 'status 500' | 'aborted' | keyof typeof SPOILERS;
export const FAULTS = ['status 500', 'aborted', ...Object.keys(SPOILERS)] as FaultName[];

/** Goes wrong in every response, until it is cleared. */
export interface Fault {
  name: FaultName;
  /** The operations that still work, by the end of their path. */
  spared?: string[];
}
