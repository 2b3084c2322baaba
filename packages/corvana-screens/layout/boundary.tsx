import {Component, type ReactNode} from 'react';

interface Props {
  /** For the log: 'The page "home"'. */
  name: string;
  /** Drawn after a failure; `again` draws the children anew. */
  instead(again: () => void): ReactNode;
  children: ReactNode;
}

/** Keeps a view that fails from taking down what stands around it. It is a class because only classes can catch that. */
export class Boundary extends Component<Props, {failed: boolean}> {
  override state = {failed: false};

  static getDerivedStateFromError() {
    return {failed: true};
  }

  override componentDidCatch(error: unknown) {
    console.error(`${this.props.name} could not be drawn:`, error);
  }

  override render(): ReactNode {
    return this.state.failed ? this.props.instead(() => this.setState({failed: false})) : this.props.children;
  }
}
