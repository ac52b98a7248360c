/*
 * Shows a home scene with a row of companions to choose from. The chosen name is the one piece of
 * state: it marks the avatar, names the card and is what the card's toast says. The light is read
 * once and handed to both the scene and the hill, so that the two match.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { zorbelStills } from '@/assets/zorbel';
import { useT } from '@/core/texts/use-texts';
import {
  Avatar,
  BottomHill,
  Button,
  Chip,
  CompanionCard,
  IconButton,
  Place,
  Pressable,
  showToast,
  useInsets,
  useLight,
  useWindowSize,
  Zorbel,
} from '..';

/**
 * The names are React keys as well as the values compared for the choice, so they must differ. The
 * first one alone gets a picture.
 */
const people = ['小Zorbel', 'Ada', '墨', 'Björn', 'Chiara', 'Đức'];

export function HomeStage() {
  const t = useT();
  const { width, height } = useWindowSize();
  const { top } = useInsets();
  const light = useLight();
  // Must be one of `people`, or no avatar would be marked at the start.
  const [chosen, setChosen] = useState('小Zorbel');
  // At a height of 800 this is 424; the figure is placed at 464 and the card starts at 490.
  const horizon = height * 0.53;

  // A scroll view grows by default, and `flexGrow: 0` keeps the row as high as its avatars. The
  // card is positioned absolutely, so the row's height doesn't move it.
  return (
    <Place width={width} height={height} light={light} horizon={horizon} vine={6}>
      <Zorbel size={width * 0.76} at={{ x: width / 2, y: horizon + 40 }} />
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={{ flexGrow: 0, marginTop: top + 12 }}
        contentContainerStyle={{ gap: 12, paddingHorizontal: 16 }}
      >
        <IconButton icon="plus" label={t('创建')} size={52} ground="page" onPress={() => {}} />
        {people.map((name) => (
          <Pressable key={name} label={name} onPress={() => setChosen(name)}>
            <Avatar
              name={name}
              picture={name === people[0] ? zorbelStills.neutral.still : null}
              chosen={name === chosen}
            />
          </Pressable>
        ))}
      </ScrollView>
      <View style={{ position: 'absolute', top: horizon + 66, left: 16, right: 16 }}>
        <CompanionCard
          large
          name={chosen}
          chip={<Chip kind="gift" label={t('好感度 {{var0}}', { var0: 128 })} />}
          words={t('今天还未完成专注，和 ta 开始吧~')}
          onPress={() => showToast(chosen)}
        />
      </View>
      <BottomHill light={light}>
        <Button label={t('一起进步')} onPress={() => showToast(t('开始'))} />
      </BottomHill>
    </Place>
  );
}
