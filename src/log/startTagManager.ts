import { Config } from '#settings/Config';
import { deployment } from '#settings/deployment';
import { host } from '#settings/host';

/** Loads the tag manager's script for the installation's container; without one no outside code is loaded. */
export function startTagManager(): void {
  const { formsContainer, script, ...analytics } = deployment.analytics;
  const container = (!Config.isZelvo() && formsContainer) || analytics.container;
  if (!container || !host.dataLayer) return;
  host.dataLayer.push({ 'gtm.start': Date.now(), event: 'gtm.js' });
  const element = document.createElement('script');
  element.async = true;
  element.src = `${script}?id=${encodeURIComponent(container)}`;
  document.head.prepend(element);
}
