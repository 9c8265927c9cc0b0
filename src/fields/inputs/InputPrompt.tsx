interface InputPromptProps {
  prompt?: string | null;
  baseClassName?: string;
  className?: string;
}

/** A hint that lies over an empty input. */
export function InputPrompt({ baseClassName = 'kavel-inputs', className, prompt }: InputPromptProps) {
  if (!prompt) return null;
  return <span className={[`${baseClassName}-InputPrompt`, className].filter(Boolean).join(' ')}>{prompt}</span>;
}
