import type { FocusEvent, KeyboardEvent, ReactElement, ReactNode } from 'react';
import { ValidationUtil } from '#checks/ValidationUtil';
import type { DisabledDays } from '#ui/Calendar';
import { PopupManager } from '#ui/PopupManager';
import { now } from '#util/clock';
import { DataFormatter } from '#util/DataFormatter';
import { BaseField, type BaseFieldProps } from './BaseField';
import { CalendarAction } from './CalendarAction';
import { FieldAction } from './FieldAction';
import { FieldTypes } from './FieldTypes';
import { ParsedField } from './ParsedField';
import { readTypedDate, toStoredDate } from './readTypedDate';
import { CALENDARS, showCalendar } from './showCalendar';

interface DateInputFieldProps extends BaseFieldProps {
  /** Days that the calendar does not offer. */
  disabledDays?: 'beforeToday' | 'afterToday' | null;
  showTodayAction?: boolean;
  /** The day that the calendar opens at and marks in place of the field's own. */
  calendarValue?: Date | null;
}

/** A field for a date, typed or picked from a calendar. The record holds it as "YYYY-MM-DD", or null. */
export class DateInputField extends ParsedField<DateInputFieldProps> {
  static override defaultProps: Partial<DateInputFieldProps> = {
    ...BaseField.defaultProps,
    type: FieldTypes.DATA,
    format: DataFormatter.DEFAULT_DATE_FORMAT,
    showTodayAction: true,
  };

  override dispose(): void {
    super.dispose();
    this._removeCalendar();
  }

  protected override _read(text: string): string | null {
    const date = readTypedDate(text, this.props.format);
    return date && this._toValue(date);
  }

  protected override _refuse(text: string): string | null {
    if (!text.trim() || this._read(text)) return null;
    // Nothing is wrong with the way in which it is written.
    if (/^(\d\d?\D\d\d?\D\d{4}|\d{4}\D\d\d?\D\d\d?)$/.test(text.trim())) {
      return 'Taka data jest niemożliwa. Sprawdź dzień, miesiąc i rok';
    }
    return ValidationUtil.validateDate(text, this.fieldDef)[0] ?? null;
  }

  private _toValue(date: Date): string | null {
    return toStoredDate(date, this.props.bounds);
  }

  override _formatValue(value: any): string {
    return DataFormatter.formatInputValue(value, this.props.format);
  }

  override onFocusOut(event?: FocusEvent): void {
    const calendar = PopupManager.instance?.popoverContainersDict[this.popoverUid]?.popoverNode;
    if (calendar?.contains(event?.relatedTarget as Node | null)) {
      this.commitInput();
      return;
    }
    this._removeCalendar();
    super.onFocusOut(event);
  }

  override checkKeyDown(event: KeyboardEvent): void {
    if (event.key === 'ArrowDown' && !this.popOpen) {
      event.preventDefault();
      this.renderCalendar();
    } else {
      super.checkKeyDown(event);
    }
  }

  // The calendar

  get popoverUid(): string {
    return CALENDARS + this.uid;
  }

  get popOpen(): boolean {
    return PopupManager.instance?.hasOverlay(this.popoverUid) ?? false;
  }

  /** Opens the calendar and closes that of any other field. */
  renderCalendar(): void {
    const { bounds, calendarValue, format } = this.props;
    showCalendar(this.popoverUid, this.fieldContentRef.current, {
      value: calendarValue ?? DataFormatter.parseDate(this.getInputText(), format),
      bounds,
      disabledDays: this._getDisabledDays(),
      onClose: this.datePickerClose,
    });
  }

  private _removeCalendar(): void {
    PopupManager.instance?.removeOverlay(this.popoverUid);
  }

  private _getDisabledDays(): DisabledDays {
    switch (this.props.disabledDays) {
      case 'beforeToday':
        return { before: now() };
      case 'afterToday':
        return { after: now() };
      default:
        return { before: this.props.bounds!.min, after: this.props.bounds!.max };
    }
  }

  readonly datePickerClose = (commit: boolean, date: Date | null): void => {
    const value = commit && date && this._toValue(date);
    if (value && (this.isEdited || this.getFormattedValue() !== this._formatValue(value))) this._take(value);
  };

  readonly getToday = (): void => {
    this._take(this._toValue(now()));
  };

  override renderActions(): ReactElement<any>[] {
    const { showActionsInField, showTodayAction } = this.props;
    const actions = showActionsInField ? [] : super.renderActions();
    if (!this.isFocused) return actions;
    if (showTodayAction && !showActionsInField) {
      actions.unshift(
        <FieldAction key="today" className="TodayAction" mouseOnly onPress={this.getToday}>
          Dziś
        </FieldAction>,
      );
    }
    return [<CalendarAction key="calendar" uid={this.popoverUid} onOpen={() => this.renderCalendar()} />, ...actions];
  }

  override renderContent(): ReactNode {
    return this._renderInput({ 'data-testid': `dateInputField_${this.fieldName}` });
  }
}
