import { Component, type RefObject } from 'react';
import type { DisabledDays } from '#ui/Calendar';
import { PopupManager } from '#ui/PopupManager';
import { DataFormatter } from '#util/DataFormatter';
import { UIDUtil } from '#util/UIDUtil';
import { CalendarAction } from '../CalendarAction';
import type { DateBounds } from '../readTypedDate';
import { CALENDARS, showCalendar } from '../showCalendar';

interface FormFieldDatePickerExtensionProps {
  /** A date as it is stored, like the one that `onChange` is given. */
  value?: string | null;
  bounds?: DateBounds;
  disabledDays?: DisabledDays | null;
  /** The element that the calendar opens at. */
  inputRef: RefObject<HTMLElement | null>;
  onChange: (value: string) => void;
}

/** The calendar of an input for a date. */
export class FormFieldDatePickerExtension extends Component<FormFieldDatePickerExtensionProps> {
  readonly popoverUid = CALENDARS + UIDUtil.createUID2();

  override componentWillUnmount(): void {
    PopupManager.instance?.removeOverlay(this.popoverUid);
  }

  readonly renderCalendar = (): void => {
    const { bounds, disabledDays, inputRef, value } = this.props;
    showCalendar(this.popoverUid, inputRef.current, {
      value: DataFormatter.fromDatabaseDate(value),
      bounds,
      disabledDays: disabledDays ?? { before: bounds?.min, after: bounds?.max },
      onClose: this.datePickerClose,
    });
  };

  /** Only a day that was picked counts. */
  readonly datePickerClose = (commit: boolean, date: Date | null): void => {
    if (commit && date) this.props.onChange(DataFormatter.toDatabaseDate(date)!);
  };

  override render() {
    return (
      <div className="FormFieldDatePickerExtension">
        <CalendarAction uid={this.popoverUid} onOpen={this.renderCalendar} />
      </div>
    );
  }
}
