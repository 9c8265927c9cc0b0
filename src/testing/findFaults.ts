import axe from 'axe-core';

/** What a check for accessibility finds, once everything has faded in. */
export async function findFaults(selector = 'body'): Promise<string[]> {
  await new Promise((resolve) => setTimeout(resolve, 100));
  const passing = document.getAnimations().filter((animation) => animation.effect?.getTiming().iterations !== Infinity);
  await Promise.all(passing.map((animation) => animation.finished));
  // Regions and the order of headings are the business of whole pages.
  const rules = { region: { enabled: false } };
  const { violations } = await axe.run(selector, { rules });
  return violations.flatMap(({ id, nodes }) => nodes.map((node) => `${id}: ${node.html}`));
}
