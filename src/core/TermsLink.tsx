import type { MouseEvent } from 'react';
import { ActionsTypes } from '#actions/ActionsTypes';
import { ActionVO } from '#actions/ActionVO';
import { AppController } from '#actions/AppController';
import { productPage } from '#texts/productPage';

/** Leads to the terms of the service from the label of a box, which stays as it is. */
export function TermsLink({ children }: { children: string }) {
  const showTerms = (event: MouseEvent) => {
    event.preventDefault();
    AppController.handleAction(new ActionVO(ActionsTypes.APP_HELP_TERMS));
  };
  return (
    <a href={productPage('regulamin')} onClick={showTerms}>
      {children}
    </a>
  );
}
