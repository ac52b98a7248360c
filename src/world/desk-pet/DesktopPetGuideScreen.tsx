/*
 * Shows fixed instructions for adding the widget by hand: one list for iPhone, one for Android and
 * one for when it can't be found. The lists are constants in Chinese that pass through t on each
 * render, and Steps draws all three as the same kind of card.
 */
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import { Card, FlatScreen, Text, UI_COLORS, UI_SPACE, UI_TINTS } from '@/ui';

/**
 * Each entry is handed to t exactly as it stands here; as const keeps the literal types instead of
 * widening them to string.
 */
const iPhone = [
  '桌面长按空白处',
  '点左上角“编辑”',
  '点“添加小组件”',
  '搜索“Velmora”',
  '选择喜欢的尺寸',
  '点“添加小组件”',
  '点“完成”',
] as const;

const android = [
  '桌面长按空白处',
  '或用 两根手指向内捏合',
  '点“小组件 / 桌面插件 / 服务卡片”',
  '找到“Velmora”',
  '长按并拖到桌面',
  '松手完成',
] as const;

/**
 * Things to try independently of each other, unlike the two lists above, whose order matters.
 */
const tips = [
  '先把「Velmora」更新到最新版',
  '退出桌面编辑后再重新进入一次',
  '检查桌面是否留出了足够空间',
  '在“服务卡片 / 窗口小工具 / 经典小组件”里再找一次',
] as const;

/** How to put the widget on the home screen by hand. */
export function DesktopPetGuideScreen() {
  const t = useT();
  return (
    <FlatScreen title={t('小组件教程')}>
      <Card style={styles.introduction}>
        <Text kind="sectionTitle" role="heading">
          {t('添加「Velmora」桌面小组件')}
        </Text>
        <Text>{t('把「Velmora」放到桌面，打开手机就能更快开始专注。')}</Text>
      </Card>
      <Steps title={t('iPhone 添加方法')} steps={iPhone.map((step) => t(step))} />
      <Steps title={t('安卓添加方法')} steps={android.map((step) => t(step))} />
      <Card style={styles.card}>
        <Text kind="title" role="heading">
          {t('部分手机特别说明')}
        </Text>
        <Text bold>{t('华为 / 荣耀部分机型')}</Text>
        <Text>
          {t(
            '可能需要先进入“服务卡片”，或者滑到最下方的“窗口小工具 / 经典小组件”，才能找到「Velmora」。',
          )}
        </Text>
      </Card>
      <Steps
        title={t('找不到小组件怎么办')}
        before={t('可以试试这几种方法：')}
        steps={tips.map((tip) => t(tip))}
      />
      <Text tone="secondary" centred>
        {t('把「Velmora」添加到桌面后，开启专注会更方便哦。')}
      </Text>
    </FlatScreen>
  );
}

interface StepsProps {
  title: string;
  /**
   * A sentence between the title and the list; left out, nothing is drawn there.
   */
  before?: string;
  /**
   * Already translated by the caller.
   */
  steps: string[];
}

/**
 * The index serves as key because the lists are fixed and a text can occur twice, as “添加小组件” does
 * in the iPhone steps.
 */
const Steps = ({ title, before, steps }: StepsProps) => (
  <Card style={styles.card}>
    <Text kind="title" role="heading">
      {title}
    </Text>
    {before && <Text>{before}</Text>}
    <View role="list" style={styles.steps}>
      {steps.map((step, i) => (
        <View key={i} role="listitem" style={styles.step}>
          <Text>•</Text>
          <Text style={styles.words}>{step}</Text>
        </View>
      ))}
    </View>
  </Card>
);

/**
 * With flex 1 a long step wraps beside its bullet and not beneath it.
 */
const styles = StyleSheet.create({
  introduction: { gap: UI_SPACE.xxs, backgroundColor: UI_TINTS.gift },
  card: { gap: UI_SPACE.xs, borderWidth: 1, borderColor: UI_COLORS.line },
  steps: { gap: UI_SPACE.xxs },
  step: { flexDirection: 'row', gap: UI_SPACE.xxs },
  words: { flex: 1 },
});
