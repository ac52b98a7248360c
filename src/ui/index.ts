export { AlertHost } from './AlertHost';
export { Avatar } from './Avatar';
export { showAlert } from './alert';
export { announce } from './announce';
export { BackButton } from './BackButton';
export { BottomHill, buttonHill } from './BottomHill';
export { Bubble } from './Bubble';
export { Busy } from './Busy';
export { Button, TextButton } from './Button';
export { ButtonRow } from './ButtonRow';
export { useBackKey } from './back-key';
export { Card } from './Card';
export { Chip } from './Chip';
export { CompanionCard } from './CompanionCard';
export { Dialog } from './Dialog';
export { Empty } from './Empty';
export { emojiShapes } from './emoji-shapes';
export { BottomSheetEntrance, SpringCardEntrance } from './entrances';
export { FadeIn } from './FadeIn';
export { FadingLayer } from './FadingLayer';
export { endsAtReturn, Field } from './Field';
export { FlatScreen } from './FlatScreen';
export { showFailure } from './failure';
export { Heatmap } from './Heatmap';
export { Icon, type IconName } from './Icon';
export { IconButton } from './IconButton';
export { Ground, useInk } from './ink';
export { useInsets } from './insets';
export { KeyboardSpace } from './KeyboardSpace';
export { useKeyboardHeight } from './keyboard-height';
export { Leaf } from './Leaf';
export { ListCard, ListRow } from './ListRow';
export { Loading } from './Loading';
export { laidOut } from './laid-out';
export { useLetters } from './letters';
export { useLight } from './light';
export { MessageField } from './MessageField';
export { showMaterialSourcePicker } from './material-source';
export { Plate } from './Plate';
export { type PokeEffectKind, PokeSurface } from './PokeEffects';
export { Pressable } from './Pressable';
export { usePictureTries } from './picture-tries';
export {
  curves,
  duskOf,
  gesture,
  Hill,
  INK_AFTER,
  isCompact,
  isSmall,
  type Light,
  lightAt,
  lights,
  moves,
  Place,
  plays,
  pokeRoom,
  Room,
  room,
  SEED,
  seatWindow,
  seeHill,
  seeTask,
  useEntrance,
  useRide,
  useRoom,
  useSeat,
  useWithdrawal,
} from './place';
export { RoundButton, TileButton } from './RoundButton';
export { Segmented } from './Segmented';
export { Sheet } from './Sheet';
export { Shoot } from './Shoot';
export { SwitchRow } from './SwitchRow';
export { useScreenInFront } from './screen-in-front';
export { createTicks, entryAt, sliderKeys, snapping } from './snapping';
export { systemFont } from './system-font';
export { NoTaskFound, TaskSearch } from './TaskSearch';
export { Text } from './Text';
export { TimeWheel } from './TimeWheel';
export { ToastHost } from './ToastHost';
export { showToast } from './toast';
export * from './tokens';
export { useHeight } from './use-height';
export { useLate } from './use-late';
export { useLater } from './use-later';
export { movesByWheel } from './wheel';
export { useWindowSize } from './window-size';
export { Zorbel, type ZorbelMood } from './Zorbel';
