/*
 * Asks in two steps how the phone should be taken back. Both dialogs hang on the one question
 * field of the rebate state, so at most one is open: 'how' offers persuading or paying, and paying
 * leads on to 'sure'. Only the confirmation there starts the payment, while persuading starts from
 * the first dialog. If the companion has already agreed, the same steps run with texts that name
 * no price.
 */
import { useAuth } from '@/core/auth';
import { portraitOf } from '@/core/companion-media';
import type { FocusDialogueOpenRequest } from '@/core/events';
import { useT } from '@/core/texts/use-texts';
import { Avatar, Button, ButtonRow, Dialog, Text } from '@/ui';
import { pay, persuade } from './take-back';
import { useRebate, useRebateState } from './use-rebate';

/** Leads back to the talk; null where there is none. */
type GoTalk = ((request: FocusDialogueOpenRequest) => void) | null;

/** The way to the own phone: a word with the companion, or a price. */
export function TakeBackDialogs({ goTalk }: { goTalk: GoTalk }) {
  const t = useT();
  // The whole object is needed because persuade and pay take it, not just its state.
  const rebate = useRebate();
  const { name, params, state } = rebate;
  const question = useRebateState((now) => now.question);
  const isFree = useRebateState((now) => now.isFree);
  const price = useRebateState((now) => now.price);
  // While this is set, the action buttons of both dialogs are busy or disabled, which keeps a
  // second attempt from starting.
  const takingBack = useRebateState((now) => now.takingBack);
  // Without a user this is NaN, which the text below shows as 0.
  const balance = Number(useAuth().user?.zorbelEndorphin);
  // Only hides the dialog; a persuasion or payment already running goes on.
  const close = () => state.setState({ question: null });
  return (
    <>
      <Dialog
        visible={question === 'how'}
        title={t('要回手机')}
        message={
          isFree
            ? t('角色已经同意，这次不扣内啡肽了。')
            : t('可以说服{{var0}}拿回，或者直接消耗 {{var1}} 内啡肽。', {
                var0: name,
                var1: price,
              })
        }
        onClose={close}
        buttons={
          <ButtonRow>
            <Button
              kind="second"
              label={isFree ? t('拿回手机') : t('直接拿回')}
              disabled={takingBack}
              onPress={() => state.setState({ question: 'sure' })}
            />
            <Button
              label={t('说服')}
              busy={takingBack}
              onPress={() => void persuade(rebate, goTalk)}
            />
          </ButtonRow>
        }
      >
        <Text kind="caption" tone="secondary">
          {t('当前内啡肽：{{var0}}', { var0: Number.isFinite(balance) ? balance : 0 })}
        </Text>
      </Dialog>
      <Dialog
        visible={question === 'sure'}
        picture={<Avatar name={name} picture={portraitOf(params.agent)} size={64} />}
        title={t('拿回手机？')}
        message={
          isFree
            ? t('角色已经同意，这次不会消耗内啡肽。')
            : t('这会消耗 {{var0}} 内啡肽。', { var0: price })
        }
        onClose={close}
        buttons={
          <ButtonRow>
            <Button kind="second" label={t('取消')} disabled={takingBack} onPress={close} />
            <Button label={t('确认')} busy={takingBack} onPress={() => void pay(rebate)} />
          </ButtonRow>
        }
      />
    </>
  );
}
