import { Component, type PropsWithChildren } from 'react'
import { guarded } from '../analytics/crashLog'
import { Sentry } from '../native/Sentry'
import { ErrorPage } from './ErrorPage'

/** Shows an error screen instead of a blank one when a child throws during render. */
export class ErrorBoundary extends Component<PropsWithChildren, { hasCrashed: boolean }> {
  state = { hasCrashed: false }

  static getDerivedStateFromError = () => ({ hasCrashed: true })

  componentDidCatch(error: unknown) {
    void guarded('reportCrash', () => Sentry.captureException(error))
  }

  render() {
    if (!this.state.hasCrashed) return this.props.children
    return <ErrorPage trouble="crashed" onTryAgain={() => this.setState({ hasCrashed: false })} />
  }
}
