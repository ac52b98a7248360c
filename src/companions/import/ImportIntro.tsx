/*
 * Shows the text of the import's first step: which formats are accepted and what is taken over
 * from a card. It holds no state and starts nothing.
 */
import { View } from 'react-native';
import { useOwnText, useT } from '@/core/texts/use-texts';
import { Card, Text, UI_SPACE } from '@/ui';

export function ImportIntro() {
  const t = useT();
  const ownText = useOwnText();
  return (
    <>
      <Text tone="secondary">
        {ownText(
          '支持导入 SillyTavern / AI 酒馆常见角色卡。解析、补充信息和确认创建都会在当前页面完成。',
        )}
      </Text>
      <Block
        title={t('支持格式')}
        lines={[t('.json 角色卡'), ownText('.png 内嵌角色数据的角色卡')]}
      />
      <Block
        title={ownText('导入内容')}
        lines={[
          ownText('角色名称、设定、开场白和世界书'),
          ownText('缺失的头像和声音可在下一步补充'),
        ]}
      />
    </>
  );
}

/**
 * Each line is its own React key, so the lines of one block must differ from each other.
 */
const Block = ({ title, lines }: { title: string; lines: string[] }) => (
  <Card>
    <Text kind="title" role="heading">
      {title}
    </Text>
    <View style={{ marginTop: UI_SPACE.xs, gap: UI_SPACE.xxs }}>
      {lines.map((line) => (
        <Text key={line} tone="secondary">
          {line}
        </Text>
      ))}
    </View>
  </Card>
);
