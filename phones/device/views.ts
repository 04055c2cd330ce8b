import type { Linked } from './linked.ts';

export type View = {
  tag: number;
  name: string;
  props: Record<string, unknown>;
  /** What React knows the view by. */
  handle: object;
  children: View[];
};

type Dispatch = (handle: object, type: string, payload: object) => void;

/** Views of React Native's own that are generated from no interface. */
const CORE = [
  'RCTView',
  'RCTText',
  'RCTVirtualText',
  'RCTRawText',
  'RCTImageView',
  'RCTImage',
  'RCTScrollView',
  'RCTScrollContentView',
  'RCTSinglelineTextInputView',
  'RCTMultilineTextInputView',
  'AndroidTextInput',
  'AndroidHorizontalScrollView',
  'RCTModalHostView',
  'RCTRefreshControl',
  'RCTSafeAreaView',
  'RCTSwitch',
  'RCTTextInlineImage',
  'RootView',
];

const isDialog = ({ name }: View) => /ModalHostView$/.test(name);

const DEFAULT_PRIORITY = 32;
const EVENT_PRIORITY = 2;

export const INSETS = { top: 40, right: 0, bottom: 24, left: 0 };

type Options = {
  linked: Linked;
  size: { width: number; height: number };
  report: (problem: string) => void;
};

/**
 * Stands in for the system's views: keeps the tree that React makes, gives every view the whole
 * window as its place, and hands events back.
 */
export function createViews({ linked, size, report }: Options) {
  const known = new Set([...CORE, ...linked.views]);
  const roots = new Map<number, View[]>();
  const placed = new WeakSet<object>();
  const frame = { x: 0, y: 0, ...size };
  let dispatch: Dispatch = () => {};

  /** What React is told to do now, such as an event, is drawn as soon as that is over. */
  let priority = DEFAULT_PRIORITY;
  const send = (view: View, type: string, payload: object = {}) => {
    priority = EVENT_PRIORITY;
    try {
      dispatch(view.handle, type, { target: view.tag, ...payload });
    } finally {
      priority = DEFAULT_PRIORITY;
    }
  };

  const place = (view: View) => {
    if (!placed.has(view.handle)) {
      placed.add(view.handle);
      if (view.props.onLayout) setTimeout(send, 0, view, 'topLayout', { layout: frame });
      if (view.name === 'RNCSafeAreaProvider') {
        setTimeout(send, 0, view, 'topInsetsChange', { insets: INSETS, frame });
      }
    }
    // An iPhone tells when a dialog has gone; until then it is kept.
    if (isDialog(view) && view.props.visible === false) setTimeout(send, 0, view, 'topDismiss');
    view.children.forEach(place);
  };

  const changed = (view: View, props: object = {}, children = view.children): View => ({
    ...view,
    props: { ...view.props, ...props },
    children: [...children],
  });

  /** React Native's "Fabric" interface to native views. */
  const manager = {
    registerEventHandler(handler: Dispatch) {
      dispatch = handler;
    },
    createNode(tag: number, name: string, _root: number, props: object, handle: object): View {
      if (!known.has(name)) report(`There is no native view ${name}.`);
      return { tag, name, props: { ...props }, handle, children: [] };
    },
    cloneNode: (view: View) => changed(view),
    cloneNodeWithNewChildren: (view: View, children: View[] = []) => changed(view, {}, children),
    cloneNodeWithNewProps: (view: View, props: object) => changed(view, props),
    cloneNodeWithNewChildrenAndProps: (view: View, ...rest: [View[], object] | [object]) =>
      rest.length === 2 ? changed(view, rest[1], rest[0]) : changed(view, rest[0], []),
    createChildSet: (): View[] => [],
    appendChild(parent: View, child: View) {
      parent.children.push(child);
      return parent;
    },
    appendChildToSet: (set: View[], child: View) => void set.push(child),
    completeRoot(root: number, views: View[]) {
      roots.set(root, views);
      views.forEach(place);
    },
    measure: (_view: View, done: (...place: number[]) => void) =>
      void setTimeout(done, 0, 0, 0, size.width, 40, 0, 0),
    measureInWindow: (_view: View, done: (...place: number[]) => void) =>
      void setTimeout(done, 0, 0, 0, size.width, 40),
    measureLayout: (_view: View, _to: View, _fail: unknown, done: (...place: number[]) => void) =>
      void setTimeout(done, 0, 0, 0, size.width, 40),
    getBoundingClientRect: () => [0, 0, size.width, 40],
    configureNextLayoutAnimation() {},
    sendAccessibilityEvent() {},
    findShadowNodeByTag_DEPRECATED: () => null,
    setNativeProps() {},
    dispatchCommand() {},
    findNodeAtPoint() {},
    compareDocumentPosition: () => 0,
    setIsJSResponder() {},
    unstable_DefaultEventPriority: DEFAULT_PRIORITY,
    unstable_DiscreteEventPriority: EVENT_PRIORITY,
    unstable_ContinuousEventPriority: 8,
    unstable_IdleEventPriority: 268435456,
    unstable_getCurrentEventPriority: () => priority,
  };

  const withAllIn = (view: View): View[] => [view, ...view.children.flatMap(withAllIn)];
  const all = () => [...roots.values()].flat().flatMap(withAllIn);

  return {
    manager,
    has: (name: string) => known.has(name),
    /** The system takes a whole tree away. */
    remove: (root: number) => void roots.delete(root),
    send,
    all,
    /** From the root down to the view that fits and holds no other that does. */
    pathTo(fits: (view: View) => boolean): View[] | undefined {
      const pathIn = (view: View): View[] | undefined => {
        // A tab beside the one that shows.
        if (view.props.activityState === 0) return undefined;
        const paths = view.children.map(pathIn);
        // Of several screens, a finger meets the one on top.
        const isTopLast = /^RNSScreen\w*(Stack|Container)$/.test(view.name);
        const below = (isTopLast ? paths.reverse() : paths).find((path) => path !== undefined);
        return below || fits(view) ? [view, ...(below ?? [])] : undefined;
      };
      // Nothing below an open dialog can be reached.
      const dialog = all().findLast((view) => isDialog(view) && view.props.visible !== false);
      return (dialog ? [dialog] : [...roots.values()].flat())
        .map(pathIn)
        .find((path) => path !== undefined);
    },
  };
}

export const textOf = (view: View): string =>
  view.name === 'RCTRawText' ? String(view.props.text) : view.children.map(textOf).join('');
