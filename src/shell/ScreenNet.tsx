/*
 * Catches what a screen throws while it is drawn and shows a page with a retry button in its
 * place. The flag in the state chooses between the two; a retry clears it, and the children are
 * mounted anew, without their former state.
 */
import { Component, type ReactNode } from 'react';
import { useT } from '@/core/texts/use-texts';
import { Empty } from '@/ui';
import { PlainPage } from './PlainPage';

interface ScreenNetProps {
  children: ReactNode;
}

/** A screen that breaks takes nothing else along: one turns back, or tries again. */
export class ScreenNet extends Component<ScreenNetProps, { isBroken: boolean }> {
  override state = { isBroken: false };

  /**
   * React calls this for errors from drawing and effects below, not for those in event handlers or
   * promises.
   */
  static getDerivedStateFromError = () => ({ isBroken: true });

  override render() {
    if (!this.state.isBroken) return this.props.children;
    return <BrokenScreen onRetry={() => this.setState({ isBroken: false })} />;
  }
}

function BrokenScreen({ onRetry }: { onRetry: () => void }) {
  const t = useT();
  return (
    <PlainPage>
      <Empty text={t('加载失败')} action={{ label: t('重试'), onPress: onRetry }} />
    </PlainPage>
  );
}
