import { Component, type ErrorInfo, type ReactNode } from 'react';

interface ErrorBoundaryProps {
  /** An error that is known already: shown instead of the children. */
  error?: Error | null;
  errorDetails?: string | null;
  /** Where the children stand, for the box and the log. */
  errorLocation?: string;
  /** Called with a fault of the children; nothing is then drawn in their place. */
  onError?: (error: unknown) => void;
  children?: ReactNode;
}

/** Keeps a fault of its children from taking down what stands around them: a box with the error takes their place. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, { failure: unknown }> {
  override state = { failure: null as unknown };

  static getDerivedStateFromError(failure: unknown): { failure: unknown } {
    return { failure: failure ?? 'error' };
  }

  override componentDidCatch(error: unknown, info: ErrorInfo): void {
    const { errorLocation, onError } = this.props;
    console.error('ErrorBoundary:', errorLocation ?? '', error, info.componentStack);
    onError?.(error);
  }

  override render(): ReactNode {
    const { children, error, errorDetails, errorLocation, onError } = this.props;
    const { failure } = this.state;
    const text = errorDetails || error?.message || (failure && ((failure as Error).message || String(failure)));
    if (!text) return children;
    if (onError) return null;
    return (
      <div className="ErrorBoundary">
        {errorLocation && <div>INFO: {errorLocation}</div>}
        {String(text)}
      </div>
    );
  }
}
