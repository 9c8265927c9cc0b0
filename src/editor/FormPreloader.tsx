import { ProgressCircular } from '#ui/ProgressCircular';

/** Fills the room of a form that is on its way. */
export function FormPreloader({ message }: { message: string }) {
  return (
    <div className="FormPreloader" role="status">
      <ProgressCircular />
      {message}
    </div>
  );
}
