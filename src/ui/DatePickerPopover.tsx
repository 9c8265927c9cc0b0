import { createRef, type MouseEvent, type ReactNode } from 'react';
import { Icons } from '#settings/Icons';
import { S } from '#settings/S';
import { now } from '#util/clock';
import { DateUtil } from '#util/DateUtil';
import { Calendar, type DisabledDays } from './Calendar';
import { Icon } from './Icon';
import { labels } from './labels';
import { Popover } from './Popover';
import { UIComponentUtil } from './UIComponentUtil';
import { type CalendarBounds, YearMonthForm } from './YearMonthForm';

interface DatePickerPopoverProps {
  value?: Date | null;
  bounds?: Partial<CalendarBounds> | null;
  disabledDays?: DisabledDays | null;
}

/** The calendar under a date field: a press on a day hands that day to the field and closes the calendar. */
export class DatePickerPopover extends Popover<DatePickerPopoverProps, { month: Date }> {
  private readonly _calendar = createRef<Calendar>();
  /** The field that the user types in while the calendar is open. */
  private _field: Element | null = null;

  override getInitialState() {
    const day = this.props.value ?? now();
    const { max, min } = this._getBounds();
    const month = new Date(Math.min(Math.max(+day, +min), +max));
    return { ...super.getInitialState(), data: day, month };
  }

  override componentDidMount(): void {
    super.componentDidMount();
    this._field = document.activeElement;
    this._field?.addEventListener('keydown', this._enterCalendar);
  }

  override dispose(): void {
    super.dispose();
    this._field?.removeEventListener('keydown', this._enterCalendar);
  }

  override renderChildren(): ReactNode {
    const { disabledDays, value } = this.props;
    const { month } = this.state;
    return (
      // biome-ignore lint/a11y: only keeps the focus in the field
      <div onMouseDown={keepFocus}>
        <div style={{ display: 'flex', alignItems: 'center' }}>
          {this._renderArrow(-1, Icons.ARROW_DROPLEFT, labels.previousMonth)}
          <YearMonthForm date={month} bounds={this._getBounds()} onChange={(shown) => this.setState({ month: shown })} />
          {this._renderArrow(1, Icons.ARROW_DROPRIGHT, labels.nextMonth)}
        </div>
        <Calendar
          ref={this._calendar}
          {...{ month, disabledDays }}
          selected={value}
          onSelect={this._choose}
          onMonthChange={this._showMonth}
        />
      </div>
    );
  }

  private _renderArrow(step: number, icon: string, label: string): ReactNode {
    return (
      <Icon
        className="DayPicker-NavButton"
        size={S.iconSizeSmall}
        icon={icon}
        aria-label={label}
        onClickInterval={0}
        onClick={() => this._showMonth(DateUtil.getPreviousMonth(this.state.month, -step))}
      />
    );
  }

  private _getBounds(): CalendarBounds {
    const { max, min } = this.props.bounds ?? {};
    return { min: min ?? new Date(1900, 0, 1), max: max ?? new Date(now().getFullYear() + 3, 11, 1) };
  }

  private readonly _showMonth = (month: Date): void => {
    const { max, min } = this._getBounds();
    const isForward = month > this.state.month;
    if (isForward ? monthNumber(month) <= monthNumber(max) : monthNumber(month) >= monthNumber(min)) this.setState({ month });
  };

  private readonly _choose = (day: Date): void => {
    UIComponentUtil.mergeState(this, { data: day });
    this.commit();
  };

  /** The arrow down leads from the field into the calendar. */
  private readonly _enterCalendar = (event: Event): void => {
    if ((event as KeyboardEvent).key !== 'ArrowDown') return;
    event.preventDefault();
    this._calendar.current?.focus();
  };
}

/** Months since the year 0. */
function monthNumber(date: Date): number {
  return date.getFullYear() * 12 + date.getMonth();
}

function keepFocus(event: MouseEvent): void {
  event.preventDefault();
}
