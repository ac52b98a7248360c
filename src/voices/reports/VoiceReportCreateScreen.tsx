/*
 * Collects a report about a voice and stores it on the device. The fields live in this screen's
 * state until submitting, which checks them, translates the reasons and hands everything to the
 * report store. Success leads back to the screen before, while a failure keeps the form as it was
 * filled in. The clock button opens the earlier reports.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/core/routes';
import { useT } from '@/core/texts/use-texts';
import {
  Button,
  Card,
  Field,
  FlatScreen,
  IconButton,
  Pressable,
  showAlert,
  Text,
  UI_COLORS,
  UI_RADIUS,
  UI_SPACE,
} from '@/ui';
import { createLocalVoiceReport } from './report-store';
import { Screenshots } from './Screenshots';

/**
 * These words are the keys for translation as well as the values in state, so changing one also
 * means changing its key in the texts.
 */
const REASONS = [
  '有害信息',
  '色情低俗',
  '引人不适',
  '谩骂攻击',
  '违法违规',
  '侵权',
  '其他',
] as const;
type Reason = (typeof REASONS)[number];
const LONGEST = 200;

/** What is wrong with a voice. */
export function VoiceReportCreateScreen({ route, navigation }: ScreenProps<'VoiceReportCreate'>) {
  const t = useT();
  // The screen can open without params. The label is only shown and doesn't go into the report.
  const { reportContentType, reportContentId = null, sourceLabel } = route.params ?? {};
  const [reasons, setReasons] = useState<Reason[]>([]);
  const [description, setDescription] = useState('');
  const [images, setImages] = useState<string[]>([]);
  const [contact, setContact] = useState('');
  const [submitting, setSubmitting] = useState(false);

  // Reasons stay in the order in which they were tapped, and the report keeps that order.
  const toggle = (reason: Reason) =>
    setReasons(
      reasons.includes(reason) ? reasons.filter((one) => one !== reason) : [...reasons, reason],
    );
  const submit = async () => {
    if (submitting) return;
    // One alert at a time, reasons first. A description of nothing but spaces counts as empty,
    // though a valid one is stored with its spaces.
    if (!reasons.length) return showAlert(t('还未选择举报内容问题'));
    if (!description.trim()) return showAlert(t('还未填写问题描述'));
    setSubmitting(true);
    try {
      // Translated now, so the stored report keeps the language in which it was sent even if the
      // app's language changes later.
      const told = reasons.map((reason) => t(reason));
      await createLocalVoiceReport({
        reportContentType,
        reportContentId,
        reasons: told,
        description,
        images,
        contact,
      });
      // Both the button and the dismissal call this. Once the first call has gone back, the screen
      // has lost focus, and a second one doesn't leave another screen too.
      const leave = () => navigation.isFocused() && navigation.goBack();
      showAlert(t('提交成功'), undefined, [{ text: t('确定'), onPress: leave }], {
        cancelable: true,
        onDismiss: leave,
      });
    } catch {
      showAlert(t('提交失败'));
    }
    // Reached after success and failure alike, since the catch ends the error; without it the
    // button would stay disabled.
    setSubmitting(false);
  };
  // The description is cut to 200 characters on input, pasted text included, so the counter can't
  // fall below zero: 30 typed characters show 170/200.
  return (
    <FlatScreen
      title={t('举报反馈')}
      right={
        <IconButton
          icon="clock"
          label={t('举报记录')}
          onPress={() => navigation.navigate('VoiceReportRecords')}
        />
      }
      bottom={
        <Button
          label={submitting ? t('提交中...') : t('提交')}
          disabled={submitting}
          onPress={submit}
        />
      }
    >
      <Block title={t('举报场景')}>
        <Text>{sourceLabel || t('声音')}</Text>
      </Block>
      <Block title={t('举报内容问题 *（多选）')}>
        <View style={styles.reasons}>
          {REASONS.map((reason) => {
            const chosen = reasons.includes(reason);
            return (
              <Pressable
                key={reason}
                role="checkbox"
                aria-checked={chosen}
                onPress={() => toggle(reason)}
                style={[styles.reason, chosen && styles.chosen]}
              >
                <Text bold={chosen} centred shrink={0.7}>
                  {t(reason)}
                </Text>
              </Pressable>
            );
          })}
        </View>
      </Block>
      <Block title={t('问题描述 *')}>
        <Field
          label={t('问题描述 *')}
          labelHidden
          ground="quiet"
          multiline
          placeholder={t('请详细描述你遇到的问题')}
          value={description}
          onChangeText={(text) => setDescription(text.slice(0, LONGEST))}
          corner={
            <Text kind="caption" tone="secondary">
              {LONGEST - description.length}/{LONGEST}
            </Text>
          }
        />
      </Block>
      <Block title={t('问题截图')}>
        <Screenshots images={images} onChange={setImages} />
      </Block>
      <Block title={t('联系方式')}>
        <Field
          label={t('联系方式')}
          labelHidden
          ground="quiet"
          placeholder={t('手机号/微信（选填）')}
          value={contact}
          onChangeText={setContact}
        />
      </Block>
    </FlatScreen>
  );
}

/**
 * Defined outside the screen so that it stays the same component between renders. Made inside, it
 * would mount anew at each keystroke and the field would lose its focus.
 */
const Block = ({ title, children }: { title: string; children: ReactNode }) => (
  <Card style={styles.block}>
    <Text kind="title">{title}</Text>
    {children}
  </Card>
);

/**
 * Two reasons of 48.5% fit in a row, with 3% left between them; the seventh stands alone at the
 * left.
 */
const styles = StyleSheet.create({
  block: { gap: UI_SPACE.sm },
  reasons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: UI_SPACE.xs,
  },
  reason: {
    width: '48.5%',
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 8,
    borderRadius: UI_RADIUS.sm,
    backgroundColor: UI_COLORS.surfaceMuted,
  },
  chosen: { backgroundColor: UI_COLORS.accent },
});
