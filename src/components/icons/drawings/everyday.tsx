/*
 * Builds the table from a drawing's name to the function that draws it, for the icons that must be
 * ready without waiting. Most entries wrap an icon of the package with `glyph`; the others are
 * drawn by hand through `sketch`, `artwork` and `seal`. The helpers run once, when the module
 * loads, and fix the view box and the fallback colour, while size and colour arrive with each
 * draw. A colour given by the screen normally wins over the entry's own, but active tabs ignore it
 * and some pictures keep part of their colours fixed.
 */
import AlarmClock from 'lucide-react-native/icons/alarm-clock';
import Bell from 'lucide-react-native/icons/bell';
import Bluetooth from 'lucide-react-native/icons/bluetooth';
import CalendarDays from 'lucide-react-native/icons/calendar-days';
import Camera from 'lucide-react-native/icons/camera';
import Check from 'lucide-react-native/icons/check';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import CircleDashed from 'lucide-react-native/icons/circle-dashed';
import CircleQuestionMark from 'lucide-react-native/icons/circle-question-mark';
import ClipboardCheck from 'lucide-react-native/icons/clipboard-check';
import ClipboardList from 'lucide-react-native/icons/clipboard-list';
import Clock from 'lucide-react-native/icons/clock';
import ClockAlert from 'lucide-react-native/icons/clock-alert';
import ClockCheck from 'lucide-react-native/icons/clock-check';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import EllipsisVertical from 'lucide-react-native/icons/ellipsis-vertical';
import Funnel from 'lucide-react-native/icons/funnel';
import Heart from 'lucide-react-native/icons/heart';
import Images from 'lucide-react-native/icons/images';
import Info from 'lucide-react-native/icons/info';
import LayoutDashboard from 'lucide-react-native/icons/layout-dashboard';
import List from 'lucide-react-native/icons/list';
import LogOut from 'lucide-react-native/icons/log-out';
import MapIcon from 'lucide-react-native/icons/map';
import MapPinCheck from 'lucide-react-native/icons/map-pin-check';
import MessageSquare from 'lucide-react-native/icons/message-square';
import MessageSquareText from 'lucide-react-native/icons/message-square-text';
import Minus from 'lucide-react-native/icons/minus';
import Newspaper from 'lucide-react-native/icons/newspaper';
import NotebookPen from 'lucide-react-native/icons/notebook-pen';
import Pencil from 'lucide-react-native/icons/pencil';
import Plus from 'lucide-react-native/icons/plus';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import RotateCw from 'lucide-react-native/icons/rotate-cw';
import Search from 'lucide-react-native/icons/search';
import Settings from 'lucide-react-native/icons/settings';
import Star from 'lucide-react-native/icons/star';
import Store from 'lucide-react-native/icons/store';
import Target from 'lucide-react-native/icons/target';
import Thermometer from 'lucide-react-native/icons/thermometer';
import Trash from 'lucide-react-native/icons/trash';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import UserRound from 'lucide-react-native/icons/user-round';
import UsersRound from 'lucide-react-native/icons/users-round';
import Wrench from 'lucide-react-native/icons/wrench';
import X from 'lucide-react-native/icons/x';
import { Circle, G, Path, Rect } from 'react-native-svg';
import { colors } from '@/theme/colors';
import { artwork, glyph, seal, sketch, type TDrawing, type TIconOfPackage } from './kit';

/** Icons of the tab bar: some bars give them more room than they need, so they bring a margin. */
const tab = (Icon: TIconOfPackage, room = 24) =>
  glyph(Icon, { viewBox: centred(room), color: colors.gray400 });
/** In its own colours whatever the screen gives: the grey of the other tabs would hide that it is active. */
const activeTab = (Icon: TIconOfPackage, room = 24): TDrawing => {
  // Made once for each tab, not at each draw. The lines take the strong colour and the space
  // inside them the pale one, whereas `tab` leaves the inside empty.
  const options = { viewBox: centred(room), color: colors.primary500, fill: colors.primary050 };
  // Only the size is handed on. `pen` prefers `props.color` to the colour in the options, so
  // passing all the props would let the screen's colour replace the active one. With neither width
  // nor height the drawing still fills its parent, because `frame` tests for undefined.
  return ({ width, height }) => glyph(Icon, options)({ width, height });
};
/**
 * A square view box around (12, 12), the middle of the 24 grid. A room of 24 gives [0, 0, 24, 24],
 * the plain icon; 46 gives [-11, -11, 46, 46] and 48 gives [-12, -12, 48, 48], where the icon
 * takes half the width. The margin is thus part of the drawing, and lines get thinner along with
 * the icon. A room below 24 would cut into the grid instead. `tab` and `activeTab` may stand above
 * this constant because they are first called further down, when the table is built.
 */
const centred = (room: number) => [12 - room / 2, 12 - room / 2, room, room] as const;

/**
 * On the 24 grid. `errorTriangle` scales it by 0.6 and moves it by 4.8, which keeps it centred
 * across: 12 × 0.6 + 4.8 = 12. The exclamation mark is a path of its own in the same group, so it
 * moves and shrinks with the triangle.
 */
const TRIANGLE = 'm21.73 18-8-14a2 2 0 0 0-3.48 0l-8 14A2 2 0 0 0 4 21h16a2 2 0 0 0 1.73-3z';
/**
 * Runs from (7.5, 12.2) through (10.6, 15.3) to (16.5, 9.1), so it is centred across the grid. It
 * is an open line: whoever draws it needs a stroke and no fill.
 */
const CHECK = 'm7.5 12.2 3.1 3.1 5.9-6.2';
/**
 * One line from (8.5, 8.5) to (15.5, 15.5), then a move up by 7 and a second line back down to
 * (8.5, 15.5). They cross at (12, 12), the centre of the disc in `seal`.
 */
const CROSSED = 'm8.5 8.5 7 7m0-7-7 7';

/**
 * Round, unlike `squareCheckBox`. A colour from the screen dyes the disc and leaves the tick
 * white.
 */
const checkBox = (own: string) => seal(own, CHECK);
/**
 * The radius of 9 plus half of the stroke of 2 reaches 10, the radius of the disc in `seal`, so a
 * box keeps its size when it is ticked. The inside is not filled and shows what lies behind. It
 * also serves as the unselected radio button.
 */
const emptyCheckBox = (own: string) => sketch(<Circle cx={12} cy={12} r={9} />, { color: own });
/**
 * The tick is painted after the square, or the square would hide it. The given colour goes to the
 * square alone.
 */
const squareCheckBox = (own: string) =>
  artwork([0, 0, 24, 24], (color = own) => (
    <>
      <Rect x={2} y={2} width={20} height={20} rx={4} fill={color} />
      <Path
        d={CHECK}
        fill="none"
        stroke={colors.white}
        strokeWidth={2.25}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </>
  ));
/**
 * Inset by 1 more than the filled square, as half of the stroke lies outside the rectangle: the
 * outer edge runs from 2 to 22 in both, and the corner radius of 3 grows to the same 4.
 */
const emptySquareCheckBox = (own: string) =>
  sketch(<Rect x={3} y={3} width={18} height={18} rx={3} />, { color: own });

/**
 * The ring covers radius 8 to 10 and the dot ends at 5, which leaves a clear gap of 3. Its outer
 * edge matches `emptyCheckBox`, so choosing an option does not shift it. The ring needs its
 * explicit `fill="none"`, since SVG fills shapes with black by default. Ring and dot share one
 * colour; the disabled variant is the same drawing in a paler one.
 */
const radioButton = (own: string) =>
  artwork([0, 0, 24, 24], (color = own) => (
    <>
      <Circle cx={12} cy={12} r={9} fill="none" stroke={color} strokeWidth={2} />
      <Circle cx={12} cy={12} r={5} fill={color} />
    </>
  ));

/** What nearly every screen shows: loaded with the app, so that it is there at once. */
export const everyday = {
  arrowBack: glyph(ChevronLeft, { viewBox: [8, 5, 8, 14] }),
  arrowDown: glyph(ChevronDown, { viewBox: [5, 8, 14, 8] }),
  arrowUp: glyph(ChevronUp, { viewBox: [5, 8, 14, 8] }),
  arrowRight: glyph(ChevronRight, { viewBox: [7, 4, 10, 16] }),
  arrowDownSmall: glyph(ChevronDown),
  moreArrow: glyph(ChevronDown, { color: colors.primary500 }),
  chevronForward: glyph(ChevronRight, { viewBox: [4, 4, 16, 16] }),
  back: glyph(ChevronLeft, { viewBox: [2, 2, 20, 20], strokeWidth: 1.7 }),
  cross: glyph(X),
  close: glyph(X, { viewBox: [4, 4, 16, 16] }),
  smallCross: glyph(X, { viewBox: [5, 5, 14, 14], color: colors.gray600 }),
  smallCrossGrey: glyph(X, { viewBox: [5, 5, 14, 14], color: colors.gray400 }),
  plus: glyph(Plus),
  minus: glyph(Minus),
  tick: glyph(Check, { viewBox: [3, 2, 18, 18], color: colors.green500, strokeWidth: 3 }),
  check: glyph(Check, { viewBox: [3, 4, 18, 14], color: colors.primary500 }),
  checkBold: glyph(Check, { color: colors.white, strokeWidth: 3.5 }),
  search: glyph(Search),
  magnifyGlass: glyph(Search),
  infoIcon: glyph(Info, { color: colors.primary500 }),
  helpOutline: glyph(CircleQuestionMark),
  verticalThreeDots: glyph(EllipsisVertical),
  threeDotsInactive: glyph(Ellipsis, { color: colors.gray400 }),
  trashbin: glyph(Trash),
  pencil: glyph(Pencil),
  camera: glyph(Camera),
  cameraShot2: glyph(Camera),
  gallery: glyph(Images),
  message: glyph(MessageSquareText),
  chat: glyph(MessageSquare),
  starSmall: glyph(Star, { color: colors.secondary300, solid: true }),
  starGraySmall: glyph(Star, { color: colors.gray400, solid: true }),
  heart: glyph(Heart, { color: colors.gray500 }),
  heartFilled: glyph(Heart, { color: colors.primary500, solid: true }),
  group: glyph(UsersRound),
  pollHorizontal: sketch(<Path d="M4 6h9M4 12h16M4 18h6" />, {
    strokeWidth: 4,
    color: colors.green500,
  }),
  settings: glyph(Settings),
  logout: glyph(LogOut),
  map: glyph(MapIcon),
  restaurantSelection: glyph(Store),
  restaurant: glyph(Store),
  inactiveNotificationIcon: glyph(Bell),
  calendarDate: glyph(CalendarDays),
  calendarToday: glyph(CalendarDays),
  clock: glyph(Clock),
  bluetooth: glyph(Bluetooth, { color: colors.white }),
  temperature: glyph(Thermometer),
  sync: glyph(RefreshCw),
  correctiveIcon: glyph(Wrench),
  snooze: glyph(AlarmClock),
  clipboard: glyph(ClipboardList),
  shiftNotes: glyph(NotebookPen),
  ListAlt: glyph(List),
  warningClock: glyph(ClockAlert, { color: colors.secondary500 }),
  inProgressClock: glyph(Clock, { color: colors.blue500 }),
  greenCheckedClock: glyph(ClockCheck, { color: colors.green500 }),
  opportunitiesActive: activeTab(Target, 46),
  opportunitiesInactive: tab(Target, 46),
  checklistsActive: activeTab(ClipboardCheck, 46),
  checklistsInactive: tab(ClipboardCheck, 46),
  visits: activeTab(MapPinCheck, 46),
  visitsInactive: tab(MapPinCheck, 46),
  menuRestaurantActive: activeTab(Store, 48),
  menuRestaurantInactive: tab(Store, 48),
  feed: activeTab(Newspaper),
  feedInactive: tab(Newspaper),
  calendar: activeTab(CalendarDays),
  calendarInactive: tab(CalendarDays),
  arlDashboardActive: activeTab(LayoutDashboard),
  arlDashboardInactive: tab(LayoutDashboard),
  profileActive: activeTab(UserRound),
  profileInactive: tab(UserRound),
  profile: glyph(UserRound),
  filterFunnel: glyph(Funnel),
  refresh: glyph(RotateCw),

  opportunityStatusNotStarted: glyph(CircleDashed, { color: colors.gray400 }),
  warning: glyph(TriangleAlert, { color: colors.secondary500 }),
  warningStatus: glyph(TriangleAlert, { color: colors.dvRed, strokeWidth: 1.5 }),
  activeNotificationIcon: artwork([0, 0, 24, 24], (color = colors.black) => (
    <>
      <Path
        d="M10.27 21a2 2 0 0 0 3.46 0M13 2.1A6 6 0 0 0 6 8c0 4.5-1.4 5.96-2.74 7.33A1 1 0 0 0 4 17h16a1 1 0 0 0 .74-1.67A12 12 0 0 1 19.2 13"
        fill="none"
        stroke={color}
        strokeWidth={2}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
      <Circle cx={18} cy={6} r={4} fill={colors.primary500} />
    </>
  )),

  // Both are also shown as large as half a phone's width, so they sit on a soft disc.
  offlineCloud: artwork([0, 0, 24, 24], (color = colors.gray500) => (
    <G strokeLinecap="round">
      <Circle cx={12} cy={12} r={12} fill={colors.gray200} />
      <Path
        d="M17.5 19H9a7 7 0 1 1 6.71-9h1.79a4.5 4.5 0 1 1 0 9z"
        transform="translate(4.8 4.6) scale(.6)"
        fill={color}
      />
      <Path d="M7 5.5l10 13" stroke={colors.gray200} strokeWidth={3} />
      <Path d="M7 5.5l10 13" stroke={colors.primary500} strokeWidth={1.3} />
    </G>
  )),
  errorTriangle: artwork([0, 0, 24, 24], (color = colors.primary500) => (
    <G strokeLinecap="round" strokeLinejoin="round">
      <Circle cx={12} cy={12} r={12} fill={colors.primary050} />
      <G transform="translate(4.8 3.9) scale(.6)">
        <Path d={TRIANGLE} fill={color} stroke={color} strokeWidth={1} />
        <Path d="M12 9v4.5M12 17h.01" stroke={colors.white} strokeWidth={2} />
      </G>
    </G>
  )),
  cameraCircle: glyph(Camera, {
    viewBox: [-9, -9, 42, 42],
    color: colors.primary500,
    ground: colors.primary050,
  }),

  checklistStatusOnTime: seal(colors.green500, CHECK),
  checklistStatusLate: seal(colors.secondary500, 'M12 7v5l3.5 2'),
  checklistStatusNotSubmitted: seal(colors.primary500, CROSSED),
  opportunityStatusInProgress: seal(colors.blue500, 'M7.5 12h.01M12 12h.01M16.5 12h.01'),
  opportunityStatusCompleted: seal(colors.green500, CHECK),
  opportunityStatusPartial: seal(colors.secondary300, 'M8 12h8'),
  opportunityStatusMissed: seal(colors.primary500, CROSSED),
  checkMarkYes: seal(colors.green500, CHECK),
  checkMarkNo: seal(colors.primary500, CROSSED),
  checkBoxSelected: checkBox(colors.primary500),
  checkBoxUnselected: emptyCheckBox(colors.gray400),
  checkBoxBlackSelected: squareCheckBox(colors.black),
  checkBoxBlackUnselected: emptySquareCheckBox(colors.black),
  squareCheckBoxSelected: squareCheckBox(colors.primary500),
  squareCheckBoxUnselected: emptySquareCheckBox(colors.gray400),
  squareCheckBoxSelectedFilled: squareCheckBox(colors.black60),
  squareCheckBoxUnselectedFilled: emptySquareCheckBox(colors.black60),
  radioButtonSelected: radioButton(colors.primary500),
  radioButtonUnselected: emptyCheckBox(colors.gray400),
  radioButtonSelectedDisabled: radioButton(colors.gray300),
  radioButtonDisabled: emptyCheckBox(colors.gray300),
  radioButtonBlackSelected: radioButton(colors.black),
  radioButtonBlackUnselected: emptyCheckBox(colors.black),
};
