import { AppRouter } from '#routing/AppRouter';
import { ViewComponent } from '#ui/ViewComponent';
import type { BaseKreatorController } from './BaseKreatorController';

interface ZelvoLoaderProgressBarProps {
  wizard: Pick<BaseKreatorController, 'allMenuSteps'> | null;
  /** The server computes. */
  loading: boolean;
}

/** Shows how far on the way the open page is, and runs while the server computes. */
export class ZelvoLoaderProgressBar extends ViewComponent<ZelvoLoaderProgressBarProps, { percent: number }> {
  /** The one page that is no step, the sending, follows the last of them. */
  override getInitialState() {
    return { percent: 100 };
  }

  /** On a route that is no step the bar stays where it was. */
  override _updateProps({ wizard }: ZelvoLoaderProgressBarProps): void {
    const steps = wizard?.allMenuSteps ?? [];
    const index = steps.findIndex(({ url }) => url === AppRouter.currentRoute);
    if (index >= 0) this.setState({ percent: Math.round(((index + 1) / steps.length) * 100) });
  }

  override render() {
    const { loading } = this.props;
    const { percent } = this.state;
    return (
      <>
        <div className={loading ? 'section-overlay loading' : 'section-overlay'} />
        <div className="spoken" role="status">
          {loading && 'Trwa przeliczanie'}
        </div>
        <div className="progress-bar-wrapper">
          <div className="zelvo-loader-progress-bar">
            <div
              className="progress"
              role="progressbar"
              aria-label="Postęp wypełniania"
              aria-valuenow={loading ? undefined : percent}
              aria-valuetext={loading ? 'Trwa przeliczanie' : undefined}
            >
              <div className="steps-progress-bar" style={{ width: `${percent}%` }} />
              {loading && <div className="generate-progress-bar" />}
            </div>
          </div>
        </div>
      </>
    );
  }
}
