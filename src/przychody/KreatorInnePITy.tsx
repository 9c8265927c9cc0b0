import type { ReactNode } from 'react';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import { Config } from '#settings/Config';
import { T } from '#texts/T';
import { OtherIncomesMenu } from './OtherIncomesMenu';

/** A menu of the rarer kinds of income; the page of the chosen one takes its place. */
export class KreatorInnePITy extends BaseKreatorPage {
  override renderForwardButton = false;
  override backButtonLabel = T.goBack;
  override showBackButtonIcon = true;

  przychodyAdd(kind: string): void {
    const { kreator } = this;
    const { type } = this.props;
    this.close();
    // The popup has to be gone before the next one comes.
    setTimeout(() => kreator.przychodyAdd(type!, kind), Config.IS_IOS ? 200 : 20);
  }

  override renderContent(): ReactNode {
    return <OtherIncomesMenu dane={this.dane} type={this.props.type!} onChoose={(kind) => this.przychodyAdd(kind)} />;
  }
}
