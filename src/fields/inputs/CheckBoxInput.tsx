/*
 * Draws a native checkbox, which takes the input, beside a styled twin hidden from assistive
 * technology; a change commits at once.
 */
import type { ReactNode } from 'react';
import { Checkbox } from '#ui/Checkbox';
import { BaseInput } from './BaseInput';

/** A box to tick, with its label beside it. */
export class CheckBoxInput extends BaseInput {
  protected override renderInput(): ReactNode {
    const { id, ...props } = this.inputProps;
    const { label } = this.props;
    // Null or undefined counts as unticked, so the input stays controlled.
    const checked = Boolean(this.state.value);
    return (
      <>
        <input {...props} id={id} type="checkbox" checked={checked} onChange={() => this.onCommit(!checked)} />
        <Checkbox checked={checked} role="none" aria-hidden />
        {label && <label htmlFor={id}>{label}</label>}
      </>
    );
  }
}
