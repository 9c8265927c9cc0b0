import type { ReactNode } from 'react';
import type { SimpleCollection } from '#data/SimpleCollection';
import { Config } from '#settings/Config';
import { deployment } from '#settings/deployment';
import { T } from '#texts/T';
import { Dialog } from '#ui/Dialog';
import { HelpIcon } from '#ui/HelpIcon';
import { InlineNotifyItem } from '#ui/InlineNotifyItem';

interface InformacjeObliczPITYProps {
  dane: SimpleCollection<{ title: string; text: string }>;
  /** The address of the article on such a tax: that on the scale unless it says otherwise. */
  article?: string;
}

/** Shows how the tax was computed. */
export class InformacjeObliczPITY extends Dialog<InformacjeObliczPITYProps> {
  static override defaultProps = { ...Dialog.defaultProps, hasFooter: false };

  override _getTitle(): string {
    return Config.isTablet() ? 'Jak przeprowadzamy obliczenia w Programie Zelvo' : 'Obliczenia';
  }

  override renderContent(): ReactNode {
    const { article = T.linkWiecejOPodatkach, dane } = this.props;
    return (
      <>
        {dane.map(({ text, title }) => (
          <InlineNotifyItem key={title} content={`${title}: ${text}`} />
        ))}
        <HelpIcon external url={article} label="Więcej o podatkach" title={`Czytaj na ${deployment.sites.zelvoName}`} />
      </>
    );
  }
}
