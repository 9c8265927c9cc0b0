import type { MouseEvent } from 'react';
import { Config } from '#settings/Config';
import { labels } from './labels';

/** The first and the last month that a calendar shows. */
export interface CalendarBounds {
  min: Date;
  max: Date;
}

interface YearMonthFormProps {
  /** Any day of the month shown. */
  date: Date;
  bounds: CalendarBounds;
  /** Gets the first day of the chosen month. */
  onChange: (date: Date) => void;
}

const stop = (event: MouseEvent) => event.stopPropagation();

/** The caption of a calendar: a choice of month and year. */
export function YearMonthForm({ bounds, date, onChange }: YearMonthFormProps) {
  const [year, month] = [date.getFullYear(), date.getMonth()];
  const firstYear = bounds.min.getFullYear();
  const years = Array.from({ length: bounds.max.getFullYear() - firstYear + 1 }, (_, index) => firstYear + index);
  return (
    <form className="DayPicker-Caption">
      <select
        name="month"
        aria-label={labels.month}
        value={month}
        onMouseDown={stop}
        onChange={(event) => onChange(new Date(year, Number(event.target.value), 1))}
      >
        {Config.MONTHS.map((name, index) => (
          <option key={name} value={index}>
            {name.toLowerCase()}
          </option>
        ))}
      </select>
      <select
        name="year"
        aria-label={labels.year}
        value={year}
        onMouseDown={stop}
        onChange={(event) => onChange(new Date(Number(event.target.value), month, 1))}
      >
        {years.map((value) => (
          <option key={value}>{value}</option>
        ))}
      </select>
    </form>
  );
}
