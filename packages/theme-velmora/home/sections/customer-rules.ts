import {wholeNumber} from '#/corvana-core/settings/readings';

/** A rule that is not given holds. */
export interface CustomerRules {
  isLoggedin?: unknown;
  selectedTab?: string;
  email?: string;
  /** Joined by commas, as `excludetag` is. */
  tag?: string;
  isAndForTag?: unknown;
  excludetag?: string;
  isAndForExcludeTag?: unknown;
  numberOfOrders?: string;
  firstName?: string;
}

interface Shopper {
  isLoggedin: boolean;
  selectedTab?: string | null;
  /** Absent for a guest, and until the store has answered. */
  customer?: {email?: string | null; firstName?: string | null; tags?: string[]; numberOfOrders?: string | number} | null;
}

function carries(tags: string[], listed: string, needsAll: unknown): boolean {
  const wanted = String(listed).split(',');
  const isCarried = (tag: string) => tags.includes(tag.trim());
  return needsAll ? wanted.every(isCarried) : wanted.some(isCarried);
}

/** The first character is the operator, and all but ">" mean "fewer than": stored pages rely on that. */
function hasOrders(count: string | number | null | undefined, rule: string): boolean {
  if (count === undefined || count === null) return true;
  const limit = wholeNumber(rule.slice(1));
  return rule.startsWith('>') ? Number(count) > limit : Number(count) < limit;
}

export function meetsRules(rules: CustomerRules, {isLoggedin, selectedTab, customer}: Shopper): boolean {
  const tags = customer?.tags ?? [];
  return (
    (rules.isLoggedin === undefined || rules.isLoggedin === isLoggedin) &&
    (!rules.selectedTab || rules.selectedTab === selectedTab) &&
    (!rules.email || rules.email === customer?.email) &&
    (!rules.tag || carries(tags, rules.tag, rules.isAndForTag)) &&
    (!rules.excludetag || !carries(tags, rules.excludetag, rules.isAndForExcludeTag)) &&
    (!rules.numberOfOrders || hasOrders(customer?.numberOfOrders, String(rules.numberOfOrders))) &&
    (!rules.firstName || String(rules.firstName).toLowerCase() === customer?.firstName?.toLowerCase())
  );
}
