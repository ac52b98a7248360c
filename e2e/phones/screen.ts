/*
 * Plays the native side of Fabric, React Native's renderer, and works out what somebody could see
 * of it. The renderer creates or clones nodes, gathers them in a set and commits it, which
 * replaces the views kept here. Each new tag is then greeted once with the events a real phone
 * would send, through the handler that the renderer registered. The functions at the end walk the
 * committed tree and leave out what is hidden or covered.
 */
import { quiet } from './quiet';

/** One view as the app describes it to the phone. */
export interface View {
  /**
   * Survives cloning, so it identifies a view across commits. Later views have higher tags, which
   * is how the newest layer is found.
   */
  tag: number;
  name: string;
  props: Record<string, unknown>;
  /**
   * Belongs to the renderer, which gets it back with each event to find the component.
   */
  handle: unknown;
  children: View[];
}

export const SIZE = { width: 390, height: 844, scale: 1, fontScale: 1, densityDpi: 160 };
export const INSETS = { top: 47, bottom: 34, left: 0, right: 0 };
export const FRAME = { x: 0, y: 0, width: SIZE.width, height: SIZE.height };

type Dispatch = (handle: unknown, type: string, event: object) => void;

/** The renderer's other half: it keeps the views and tells each new one how large it is. */
export function createScreen(later: (run: () => void) => void) {
  let dispatch: Dispatch = () => {};
  let views: View[] = [];
  const welcomed = new Set<number>();

  const tell = (view: View, type: string, event: object = {}) =>
    dispatch(view.handle, type, { target: view.tag, ...event });

  function welcome(view: View) {
    // Children come before the check, because a view that is already known may have brought new
    // ones.
    for (const child of view.children) welcome(child);
    if (welcomed.has(view.tag)) return;
    welcomed.add(view.tag);
    later(() => {
      const height = /Scroll/.test(view.name) ? 600 : 60;
      if (view.props.onLayout) {
        tell(view, 'topLayout', { layout: { x: 0, y: 0, width: SIZE.width, height } });
      }
      if (view.name === 'RNCSafeAreaProvider') {
        tell(view, 'topInsetsChange', { insets: INSETS, frame: FRAME });
      }
      if (/Image/.test(view.name)) tell(view, 'topLoad', { source: SIZE });
    });
  }

  // Copies instead of changing, as the committed tree may still hold the old node. New props are
  // laid over the old ones, so those not mentioned stay.
  const clone = (view: View, children: View[], props: object = {}) => ({
    ...view,
    children,
    props: { ...view.props, ...props },
  });

  return {
    tell,
    views: () => views,
    renderer: quiet({
      unstable_getCurrentEventPriority: () => 16,
      registerEventHandler(handler: Dispatch) {
        dispatch = handler;
      },
      createNode: (tag: number, name: string, _: number, props: object, handle: unknown) => ({
        ...{ tag, name, handle },
        props: { ...props },
        children: [],
      }),
      cloneNodeWithNewChildren: (view: View, children: View[] = []) => clone(view, children),
      cloneNodeWithNewProps: (view: View, props: object) => clone(view, view.children, props),
      // With two arguments after the view, the first holds the children. With one it holds the
      // props, and the children start out empty.
      cloneNodeWithNewChildrenAndProps: (view: View, first: View[] | object, second?: object) =>
        second ? clone(view, first as View[], second) : clone(view, [], first),
      createChildSet: () => [],
      appendChild(parent: View, child: View) {
        parent.children.push(child);
        return parent;
      },
      appendChildToSet: (set: View[], child: View) => void set.push(child),
      completeRoot(_: number, set: View[]) {
        views = set;
        for (const view of set) welcome(view);
      },
      dispatchCommand(view: View, command: string, [x, y]: number[]) {
        if (command === 'scrollTo') later(() => tell(view, 'topScroll', scrolledTo(x, y)));
      },
      measure: (_: View, done: (...frame: number[]) => void) => done(0, 0, 100, 40, 0, 0),
    }),
  };
}

const scrolledTo = (x = 0, y = 0) => ({
  contentOffset: { x, y },
  contentSize: { width: 4000, height: 4000 },
  layoutMeasurement: FRAME,
});

/**
 * Nested pieces are joined without a gap: 'Affinity ' and '0' read as 'Affinity 0'.
 */
export const textOf = (view: View): string =>
  typeof view.props.text === 'string' ? view.props.text : view.children.map(textOf).join('');

/** What somebody can use: what lies over the app alone, else the screen in front. */
export function inFront(views: View[]) {
  const layer = topLayer(views);
  return visible(layer ? [layer] : views);
}

/** The newest of what lies over the app. */
export const topLayer = (views: View[]) =>
  visible(views)
    .filter(({ name }) => /ModalHostView|FullWindowOverlay/.test(name))
    .filter(({ children }) => visible(children).length > 0)
    .sort((a, b) => a.tag - b.tag)
    .at(-1);

function visible(views: View[], covered = false): View[] {
  return views.flatMap((view) => {
    const { display, opacity, pointerEvents } = view.props;
    // Opacity 0 alone does not take a view out of reach, as it would still receive touches.
    if (display === 'none' || (opacity === 0 && pointerEvents === 'none')) return [];
    // An iPhone's layers lie over all screens, also those that came later.
    const behind = covered && !/FullWindowOverlay/.test(view.name);
    const open = view.name === 'RNSScreenStack' ? uncovered(view.children) : view.children;
    // A covered view drops out, but its children are walked all the same, since an overlay deep
    // inside it may still be in front. Being covered is handed down until such an overlay lifts
    // it.
    return [
      ...(behind ? [] : [view]),
      ...view.children.flatMap((child) =>
        visible([child], behind || !open.includes(child) || child.props.activityState === 0),
      ),
    ];
  });
}

/** The top screen of a stack, and those that shine through it. */
function uncovered(screens: View[]) {
  const isSolid = ({ props }: View) => !/transparent/i.test(String(props.stackPresentation));
  // Solid, solid, transparent leaves the last two. Without a solid screen the index is -1, which
  // becomes 0 and keeps them all.
  return screens.slice(Math.max(0, screens.findLastIndex(isSolid)));
}
