import { Component, createRef, type KeyboardEvent, type ReactNode } from 'react';
import { Config } from '#settings/Config';
import { now } from '#util/clock';
import { DateUtil } from '#util/DateUtil';

/** Days that cannot be chosen. */
export interface DisabledDays {
  /** All days before this one. */
  before?: Date;
  /** All days after this one. */
  after?: Date;
}

interface CalendarProps {
  /** Any day of the month shown. */
  month: Date;
  selected?: Date | null;
  disabledDays?: DisabledDays | null;
  onSelect: (day: Date) => void;
  /** The keyboard has left the month shown. */
  onMonthChange: (month: Date) => void;
}

/** Where the keys lead from a day. */
const KEYS: Record<string, (day: Date) => Date> = {
  ArrowLeft: (day) => DateUtil.addDays(day, -1),
  ArrowRight: (day) => DateUtil.addDays(day, 1),
  ArrowUp: (day) => DateUtil.addDays(day, -7),
  ArrowDown: (day) => DateUtil.addDays(day, 7),
  PageUp: (day) => DateUtil.getPreviousMonth(day),
  PageDown: (day) => DateUtil.getPreviousMonth(day, -1),
};

const WEEKS = [0, 1, 2, 3, 4, 5];
const WEEKDAYS = [1, 2, 3, 4, 5, 6, 7];

/** One month, Monday first. Always six weeks high, so that nothing moves when the month changes. */
export class Calendar extends Component<CalendarProps, { focused: Date | null }> {
  override state = { focused: null as Date | null };
  private readonly _table = createRef<HTMLTableElement>();
  private _moved = false;

  /** Gives the keyboard to the day that stands out. */
  focus(): void {
    this._table.current?.querySelector<HTMLElement>('[tabindex="0"]')?.focus({ preventScroll: true });
  }

  override componentDidUpdate(): void {
    if (this._moved) this.focus();
    this._moved = false;
  }

  override render(): ReactNode {
    return (
      // biome-ignore lint/a11y/noNoninteractiveElementToInteractiveRole: days are chosen in it
      <table className="DayPicker-Month" role="grid" ref={this._table}>
        <thead>
          <tr>
            {WEEKDAYS.map((weekday) => (
              <th key={weekday} className="DayPicker-Weekday" scope="col">
                {Config.WEEKDAYS_SHORT[weekday % 7]}
              </th>
            ))}
          </tr>
        </thead>
        <tbody>
          {WEEKS.map((week) => (
            <tr key={week}>{WEEKDAYS.map((weekday) => this._renderDay(week * 7 + weekday))}</tr>
          ))}
        </tbody>
      </table>
    );
  }

  /** The day of a cell; the cells count from 1. */
  private _renderDay(cell: number): ReactNode {
    const { disabledDays, month, onSelect, selected } = this.props;
    const first = new Date(month.getFullYear(), month.getMonth(), 1);
    const day = DateUtil.addDays(first, cell - (first.getDay() || 7));
    const isSelected = DateUtil.areEqualDays(day, selected);
    const isDisabled = isBefore(day, disabledDays?.before) || isBefore(disabledDays?.after, day);
    const classes = [
      'DayPicker-Day',
      day.getMonth() !== month.getMonth() && 'DayPicker-Day--outside',
      DateUtil.areEqualDays(day, now()) && 'DayPicker-Day--today',
      isSelected && 'DayPicker-Day--selected',
      isDisabled && 'DayPicker-Day--disabled',
    ];
    return (
      // biome-ignore lint/a11y/useAriaPropsSupportedByRole: a cell of a grid can be selected
      <td
        key={cell}
        className={classes.filter(Boolean).join(' ')}
        tabIndex={DateUtil.areEqualDays(day, this._getFocusedDay()) ? 0 : -1}
        aria-label={day.toLocaleDateString('pl', { dateStyle: 'long' })}
        aria-selected={isSelected}
        aria-disabled={isDisabled}
        onClick={() => !isDisabled && onSelect(day)}
        onKeyDown={this._handleKeyDown}
      >
        {day.getDate()}
      </td>
    );
  }

  /** The one day that Tab leads to: the last one visited, else the chosen one, today or the first of the month. */
  private _getFocusedDay(): Date {
    const { month, selected } = this.props;
    const isShown = (day?: Date | null) => day?.getMonth() === month.getMonth() && day.getFullYear() === month.getFullYear();
    return [this.state.focused, selected, now()].find(isShown) ?? new Date(month.getFullYear(), month.getMonth(), 1);
  }

  private readonly _handleKeyDown = (event: KeyboardEvent<HTMLElement>): void => {
    const isPress = event.key === 'Enter' || event.key === ' ';
    if (!isPress && !Object.hasOwn(KEYS, event.key)) return;
    event.preventDefault();
    if (isPress) {
      event.currentTarget.click();
      return;
    }
    const focused = KEYS[event.key](this._getFocusedDay());
    this._moved = true;
    this.setState({ focused });
    if (focused.getMonth() !== this.props.month.getMonth()) this.props.onMonthChange(focused);
  };
}

/** Whether a day lies before another one, whatever the time of day. */
function isBefore(day?: Date, other?: Date): boolean {
  return Boolean(day && other && day < other && !DateUtil.areEqualDays(day, other));
}
