/*
 * Maps names to small signs, mostly by handing a packaged icon to glyph with a colour, fill or
 * line width where the plain look won't do. Several names share one icon, such as Award, so a sign
 * can change for one use without touching the others. The metric helper widens the view to 42
 * units from -9, so a 24-unit icon fills about 57% of it and stays centred: -9 + 21 = 12. Signs
 * drawn by hand go through sketch, seal or artwork, some in their own view box. The imports
 * ImageIcon and MapIcon are renamed so that the global Image and Map aren't shadowed.
 */
import Aperture from 'lucide-react-native/icons/aperture';
import AppWindow from 'lucide-react-native/icons/app-window';
import ArrowDownRight from 'lucide-react-native/icons/arrow-down-right';
import ArrowRight from 'lucide-react-native/icons/arrow-right';
import ArrowUpRight from 'lucide-react-native/icons/arrow-up-right';
import Award from 'lucide-react-native/icons/award';
import BadgeCheck from 'lucide-react-native/icons/badge-check';
import BadgeX from 'lucide-react-native/icons/badge-x';
import Ban from 'lucide-react-native/icons/ban';
import Bell from 'lucide-react-native/icons/bell';
import BellOff from 'lucide-react-native/icons/bell-off';
import BellRing from 'lucide-react-native/icons/bell-ring';
import Bluetooth from 'lucide-react-native/icons/bluetooth';
import Bookmark from 'lucide-react-native/icons/bookmark';
import Bot from 'lucide-react-native/icons/bot';
import BriefcaseBusiness from 'lucide-react-native/icons/briefcase-business';
import CalendarClock from 'lucide-react-native/icons/calendar-clock';
import CalendarDays from 'lucide-react-native/icons/calendar-days';
import CalendarSync from 'lucide-react-native/icons/calendar-sync';
import ChartNoAxesColumn from 'lucide-react-native/icons/chart-no-axes-column';
import CheckCheck from 'lucide-react-native/icons/check-check';
import ChefHat from 'lucide-react-native/icons/chef-hat';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import ChevronsDown from 'lucide-react-native/icons/chevrons-down';
import ChevronsUp from 'lucide-react-native/icons/chevrons-up';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import CircleCheckBig from 'lucide-react-native/icons/circle-check-big';
import CircleMinus from 'lucide-react-native/icons/circle-minus';
import CirclePlus from 'lucide-react-native/icons/circle-plus';
import CircleUserRound from 'lucide-react-native/icons/circle-user-round';
import CircleX from 'lucide-react-native/icons/circle-x';
import ClipboardCheck from 'lucide-react-native/icons/clipboard-check';
import ClipboardPen from 'lucide-react-native/icons/clipboard-pen';
import ClockAlert from 'lucide-react-native/icons/clock-alert';
import ClockCheck from 'lucide-react-native/icons/clock-check';
import CookingPot from 'lucide-react-native/icons/cooking-pot';
import Crosshair from 'lucide-react-native/icons/crosshair';
import Crown from 'lucide-react-native/icons/crown';
import Droplets from 'lucide-react-native/icons/droplets';
import Earth from 'lucide-react-native/icons/earth';
import Equal from 'lucide-react-native/icons/equal';
import ExternalLink from 'lucide-react-native/icons/external-link';
import Eye from 'lucide-react-native/icons/eye';
import EyeOff from 'lucide-react-native/icons/eye-off';
import Feather from 'lucide-react-native/icons/feather';
import FileChartPie from 'lucide-react-native/icons/file-chart-pie';
import FileSpreadsheet from 'lucide-react-native/icons/file-spreadsheet';
import FileText from 'lucide-react-native/icons/file-text';
import Flag from 'lucide-react-native/icons/flag';
import Flame from 'lucide-react-native/icons/flame';
import Frown from 'lucide-react-native/icons/frown';
import Gauge from 'lucide-react-native/icons/gauge';
import Handshake from 'lucide-react-native/icons/handshake';
import Hash from 'lucide-react-native/icons/hash';
import HeartHandshake from 'lucide-react-native/icons/heart-handshake';
import Hourglass from 'lucide-react-native/icons/hourglass';
import ImageIcon from 'lucide-react-native/icons/image';
import Keyboard from 'lucide-react-native/icons/keyboard';
import LayoutGrid from 'lucide-react-native/icons/layout-grid';
import LayoutList from 'lucide-react-native/icons/layout-list';
import Lightbulb from 'lucide-react-native/icons/lightbulb';
import LightbulbOff from 'lucide-react-native/icons/lightbulb-off';
import LockKeyhole from 'lucide-react-native/icons/lock-keyhole';
import MapIcon from 'lucide-react-native/icons/map';
import MapPinHouse from 'lucide-react-native/icons/map-pin-house';
import MapPinned from 'lucide-react-native/icons/map-pinned';
import Medal from 'lucide-react-native/icons/medal';
import Megaphone from 'lucide-react-native/icons/megaphone';
import Meh from 'lucide-react-native/icons/meh';
import MessageCircleHeart from 'lucide-react-native/icons/message-circle-heart';
import MessageCircleQuestionMark from 'lucide-react-native/icons/message-circle-question-mark';
import MessageSquarePlus from 'lucide-react-native/icons/message-square-plus';
import MessageSquareQuote from 'lucide-react-native/icons/message-square-quote';
import MessageSquareText from 'lucide-react-native/icons/message-square-text';
import Mic from 'lucide-react-native/icons/mic';
import MoveRight from 'lucide-react-native/icons/move-right';
import OctagonX from 'lucide-react-native/icons/octagon-x';
import Paperclip from 'lucide-react-native/icons/paperclip';
import PartyPopper from 'lucide-react-native/icons/party-popper';
import Pencil from 'lucide-react-native/icons/pencil';
import Percent from 'lucide-react-native/icons/percent';
import PiggyBank from 'lucide-react-native/icons/piggy-bank';
import Pin from 'lucide-react-native/icons/pin';
import PinOff from 'lucide-react-native/icons/pin-off';
import ReceiptText from 'lucide-react-native/icons/receipt-text';
import Repeat from 'lucide-react-native/icons/repeat';
import RotateCcw from 'lucide-react-native/icons/rotate-ccw';
import ScanBox from 'lucide-react-native/icons/scan-box';
import ScanQrCode from 'lucide-react-native/icons/scan-qr-code';
import Scooter from 'lucide-react-native/icons/scooter';
import Share from 'lucide-react-native/icons/share';
import ShieldAlert from 'lucide-react-native/icons/shield-alert';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import ShieldPlus from 'lucide-react-native/icons/shield-plus';
import ShieldX from 'lucide-react-native/icons/shield-x';
import ShoppingBag from 'lucide-react-native/icons/shopping-bag';
import ShoppingBasket from 'lucide-react-native/icons/shopping-basket';
import Smile from 'lucide-react-native/icons/smile';
import SprayCan from 'lucide-react-native/icons/spray-can';
import Sprout from 'lucide-react-native/icons/sprout';
import SquareMenu from 'lucide-react-native/icons/square-menu';
import SquarePen from 'lucide-react-native/icons/square-pen';
import SquareX from 'lucide-react-native/icons/square-x';
import Star from 'lucide-react-native/icons/star';
import StickyNote from 'lucide-react-native/icons/sticky-note';
import Store from 'lucide-react-native/icons/store';
import Tag from 'lucide-react-native/icons/tag';
import Target from 'lucide-react-native/icons/target';
import ThumbsDown from 'lucide-react-native/icons/thumbs-down';
import ThumbsUp from 'lucide-react-native/icons/thumbs-up';
import Timer from 'lucide-react-native/icons/timer';
import Trash from 'lucide-react-native/icons/trash';
import TrendingDown from 'lucide-react-native/icons/trending-down';
import TrendingUp from 'lucide-react-native/icons/trending-up';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import Trophy from 'lucide-react-native/icons/trophy';
import Turtle from 'lucide-react-native/icons/turtle';
import UserRound from 'lucide-react-native/icons/user-round';
import UserRoundCheck from 'lucide-react-native/icons/user-round-check';
import UserRoundStar from 'lucide-react-native/icons/user-round-star';
import UsersRound from 'lucide-react-native/icons/users-round';
import Utensils from 'lucide-react-native/icons/utensils';
import WandSparkles from 'lucide-react-native/icons/wand-sparkles';
import Wrench from 'lucide-react-native/icons/wrench';
import Zap from 'lucide-react-native/icons/zap';
import { Circle, Path, Rect } from 'react-native-svg';
import { colors } from '@/theme/colors';
import { artwork, glyph, seal, sketch, type TDrawing, type TIconOfPackage } from './kit';

/**
 * The closed outline shared by foodSafety and perfectFoodSafetyRatingIcon, on the 24-point grid
 * and reaching from 4 to 20 across. The marks inside are separate paths with a thinner line of
 * 1.5, so they stay legible in that narrow space; they use absolute coordinates and must be moved
 * along with the outline. The star, for example, starts at 12,7.5, on the shield's middle line.
 * routineFoodSafety takes the packaged ShieldCheck instead, so an edit here doesn't reach it.
 */
const SHIELD =
  'M20 13c0 5-3.5 7.5-7.66 8.95a1 1 0 0 1-.67-.01C7.5 20.5 4 18 4 13V6a1 1 0 0 1 1-1c2 0 4.5-1.2 6.24-2.72a1.17 1.17 0 0 1 1.52 0C14.51 3.81 17 5 19 5a1 1 0 0 1 1 1z';

/** The tiles of key metrics are large: a thin line on a tinted disc. */
const metric = (Icon: TIconOfPackage): TDrawing =>
  glyph(Icon, {
    viewBox: [-9, -9, 42, 42],
    color: colors.primary500,
    ground: colors.primary050,
  });

/** Signs that only some screens show. */
export const drawings = {
  survey: glyph(ClipboardPen),
  starMedium: glyph(Star, { color: colors.secondary300, solid: true }),
  starBig: glyph(Star, { color: colors.secondary300, solid: true }),
  starActive: glyph(Star, { color: colors.secondary300, solid: true }),
  starInactive: glyph(Star, { color: colors.gray300, solid: true }),
  tipRatingStarFilled: glyph(Star, { color: colors.secondary300, solid: true }),
  tipRatingStarFilledOutline: glyph(Star, {
    color: colors.secondary300,
    fill: colors.secondary200,
  }),
  tipRatingStarOutline: glyph(Star, { color: colors.gray400, strokeWidth: 1.5 }),
  visitRatingStarFilled: glyph(Star, { color: colors.secondary300, solid: true }),
  visitRatingStarOutline: glyph(Star, { color: colors.gray400, strokeWidth: 1.5 }),
  bookmark: glyph(Bookmark, { color: colors.gray500, solid: true }),
  lightBulb: glyph(Lightbulb, { color: colors.secondary500, fill: colors.secondary050 }),
  lightBulbOutline: glyph(Lightbulb),
  mute: glyph(BellOff),
  unmute: glyph(BellRing),
  bell: glyph(Bell),
  announcement: glyph(Megaphone),
  lock: glyph(LockKeyhole, { color: colors.gray500 }),
  dropdown: glyph(ChevronDown),
  person: glyph(UserRound),
  userAvatar: glyph(CircleUserRound),
  microAppsIcon: glyph(LayoutGrid),
  microAppsInfoIcon: glyph(AppWindow),
  thumbnailCategories: glyph(LayoutList),
  cameraShot: glyph(Aperture),
  grayBluetooth: glyph(Bluetooth, { color: colors.gray400 }),
  blackBluetooth: glyph(Bluetooth),
  arrowRightBlackLong: glyph(MoveRight),
  arrowRightDeepBlue: glyph(ArrowRight, { color: colors.blue800 }),
  southEast: glyph(ArrowDownRight),
  northEast: glyph(ArrowUpRight),
  targetScoreBlack: glyph(Target),
  smileFace: glyph(Smile, { color: colors.green500 }),
  sadFace: glyph(Frown, { color: colors.primary500 }),
  smilingFace: glyph(Smile, { color: colors.green500 }),
  neutralFace: glyph(Meh, { color: colors.secondary400 }),
  frowningFace: glyph(Frown, { color: colors.primary500 }),
  boxedMenu: glyph(SquareMenu),
  boxedCross: glyph(SquareX),
  roundCross: glyph(CircleX, { color: colors.gray500 }),
  checkCircle: glyph(CircleCheck, { color: colors.green500 }),
  thumbUp: glyph(ThumbsUp),
  thumbDown: glyph(ThumbsDown),
  eye: glyph(Eye),
  eyeSlashed: glyph(EyeOff),
  labelOutline: glyph(Tag),
  notAvailable: glyph(Ban, { color: colors.gray500 }),
  ar: glyph(ScanBox),
  launchExternal: glyph(ExternalLink),
  keyboard: glyph(Keyboard),
  microphone: glyph(Mic),
  add: glyph(CirclePlus),
  export: glyph(Share),
  note: glyph(StickyNote),
  qrcodeScanner: glyph(ScanQrCode),
  number: glyph(Hash),
  percentage: glyph(Percent),
  humidity: glyph(Droplets),
  belttime: glyph(Timer),
  timer: glyph(Timer),
  inprogress: glyph(Hourglass, { color: colors.secondary500 }),
  image: glyph(ImageIcon),
  clip: glyph(Paperclip),
  poll: glyph(ChartNoAxesColumn),
  franchisee: glyph(Handshake),
  brand: glyph(Award),
  businessUnit: glyph(BriefcaseBusiness),
  country: glyph(Flag),
  territory: glyph(Earth),
  region: glyph(MapIcon),
  market: glyph(ShoppingBasket),
  area: glyph(MapPinned),
  markAllAsRead: glyph(CheckCheck),
  calendarRed: glyph(CalendarDays, { color: colors.primary500 }),
  smartVisit: glyph(WandSparkles, { color: colors.green500 }),
  addPost: glyph(SquarePen),
  addRecognition: glyph(Award),
  drovBot: glyph(Bot),
  drovBotAvatar: glyph(Bot),
  NewChat: glyph(MessageSquarePlus),
  Delete: glyph(Trash),
  Edit: glyph(Pencil),
  Pin: glyph(Pin),
  UnPin: glyph(PinOff),
  blackChat: glyph(MessageSquareText),
  messageQuestion: glyph(MessageCircleQuestionMark),
  exclamationTriangle: glyph(TriangleAlert, { color: colors.secondary500 }),
  repairBizType: glyph(Wrench),
  cleanBizType: glyph(SprayCan),
  exmBizType: glyph(UserRoundStar),
  growBizType: glyph(Sprout),
  osatBizType: glyph(Smile),
  peopleBizType: glyph(UsersRound),
  profitabilityBizType: glyph(PiggyBank),
  plekKdspBizType: glyph(ClipboardCheck),
  salesBizType: glyph(ShoppingBag),
  speedBizType: glyph(Gauge),
  tasteBizType: glyph(Utensils),
  xmBizType: glyph(HeartHandshake),
  cxmBizType: glyph(MessageCircleHeart),
  underperformingRatingIcon: glyph(TrendingDown),
  failRatingIcon: glyph(OctagonX),
  atStandardRatingIcon: glyph(BadgeCheck),
  brandStandardRatingIcon: glyph(Award),
  marginalRatingIcon: glyph(CircleMinus),
  missingOpportunitiesRatingIcon: glyph(LightbulbOff),
  laggingRatingIcon: glyph(Turtle),
  readyForGrowthRatingIcon: glyph(Sprout),
  iconicRatingIcon: glyph(Crown),
  highRiskRatingIcon: glyph(ShieldX),
  mediumRiskRatingIcon: glyph(ShieldAlert),
  lowRiskRatingIcon: glyph(ShieldCheck),
  notAtStandardRatingIcon: glyph(BadgeX),
  passRatingIcon: glyph(CircleCheckBig),
  perfectOpsRatingIcon: glyph(Medal),
  wellDoneRatingIcon: glyph(PartyPopper),
  revisitRatingIcon: glyph(RotateCcw),
  brandStandard: glyph(Award),
  brandStandards: glyph(BadgeCheck),
  localStandard: glyph(MapPinHouse),
  growthOptimization: glyph(TrendingUp),
  voRidezuvar: glyph(MessageSquareQuote),
  categoryEasiest: glyph(Feather),
  categoryFastest: glyph(Zap),
  categoryTastiest: glyph(ChefHat),
  categorySafest: glyph(ShieldCheck),
  categoryAccuracy: glyph(Crosshair),
  categorySpeed: glyph(Gauge),
  categoryTaste: glyph(Utensils),
  categorySafety: glyph(ShieldPlus),
  sigBelowTarget: glyph(ChevronsDown, { color: colors.primary500, strokeWidth: 3 }),
  belowTarget: glyph(ChevronDown, { color: colors.secondary300, strokeWidth: 3 }),
  onTarget: glyph(Equal, { color: colors.green500, strokeWidth: 3 }),
  aboveTarget: glyph(ChevronUp, { color: colors.green500, strokeWidth: 3 }),
  sigAboveTarget: glyph(ChevronsUp, { color: colors.green500, strokeWidth: 3 }),
  cupFirst: glyph(Trophy, { color: colors.secondary500, fill: colors.secondary200 }),
  cupSecond: glyph(Trophy, { color: colors.gray500, fill: colors.gray200 }),
  cupThird: glyph(Trophy, { color: colors.orange800, fill: colors.orange300 }),
  excel: glyph(FileSpreadsheet, { color: colors.green500 }),
  word: glyph(FileText, { color: colors.blue700 }),
  powerPoint: glyph(FileChartPie, { color: colors.orange600 }),
  available_del_hours: metric(CalendarClock),
  osat_b2b_rate: metric(Smile),
  gt_45: metric(ClockAlert),
  avg_del_time: metric(Scooter),
  store_rgm_satus: metric(UserRoundCheck),
  diff_b2b: metric(Repeat),
  diff_osat5: metric(Star),
  under14_all_channel: metric(Timer),
  under30: metric(ClockCheck),
  over40: metric(ClockAlert),
  brand_rating: metric(Award),
  kdsp_rating: metric(ClipboardCheck),
  tm_turnover: metric(UsersRound),
  tm_mat: metric(CalendarSync),
  sstg: metric(ReceiptText),
  ws_top_box: metric(Trophy),
  diff_ws_top_box: metric(TrendingUp),
  best_operations_on_time: metric(Bot),
  delivered_u30: metric(Scooter),
  kitchen_u14: metric(CookingPot),
  hot_and_fresh: metric(Flame),

  barGraph: sketch(<Path d="M2 11V6m5 5V1m5 10V4" />, { viewBox: [0, 0, 14, 12], strokeWidth: 3 }),
  barStackedGraph: sketch(<Path d="M2 11V8m0-3.5V4m5 7V6m0-3.5V1m5 10V9m0-3.5V3" />, {
    viewBox: [0, 0, 14, 12],
    strokeWidth: 3,
  }),
  caretDown: sketch(<Path d="M2 4h10L7 10z" />, { viewBox: [0, 0, 14, 14], solid: true }),
  caretRight: sketch(<Path d="M4 2v10l6-5z" />, { viewBox: [0, 0, 14, 14], solid: true }),
  dot: sketch(<Circle cx={12} cy={12} r={3} />, { solid: true, color: colors.gray500 }),

  foodSafety: sketch(
    <>
      <Path d={SHIELD} />
      <Path
        d="M8.5 8v2a1.6 1.6 0 0 0 3.2 0V8M10.1 8v9M15.5 17V8c-1.5 1-2 2.8-2 5h2"
        strokeWidth={1.5}
      />
    </>,
  ),
  perfectFoodSafetyRatingIcon: sketch(
    <>
      <Path d={SHIELD} />
      <Path d="m12 7.5 1.3 2.7 3 .4-2.2 2 .6 3-2.7-1.5-2.7 1.5.6-3-2.2-2 3-.4z" strokeWidth={1.5} />
    </>,
  ),
  routineFoodSafety: glyph(ShieldCheck, {
    viewBox: [2, 1, 20, 22],
    color: colors.white,
    strokeWidth: 2.5,
  }),
  pdf: sketch(
    <>
      <Path d="M6 22a2 2 0 0 1-2-2V4a2 2 0 0 1 2-2h8l6 6v12a2 2 0 0 1-2 2zM14 2v6h6" />
      <Path
        d="M7 18v-5h1.2a1.5 1.5 0 0 1 0 3H7M11.2 13v5h.8a2.5 2.5 0 0 0 0-5zM17.8 13h-2.3v5M15.5 15.5h1.8"
        strokeWidth={1.2}
      />
    </>,
    { color: colors.primary600 },
  ),
  redButtonWithArrow: seal(colors.primary500, 'M8 12h8m-3.5-3.5L16 12l-3.5 3.5'),
  SendButton: seal(colors.primary500, 'M12 16.5v-9m-4 4 4-4 4 4'),
  recognitionNote: artwork([0, 0, 10, 11], (color = colors.blue100) => (
    <Path d="M0 0c.5 5 4 9 10 11H0z" fill={color} />
  )),
  restaurantSign: metric(Store),
  mft: sketch(
    <>
      <Rect x={3} y={2} width={10} height={14} rx={2.5} />
      <Path d="M6 6h4M8 11h.01M8 16v2.5a3.5 3.5 0 0 0 7 0V12a3 3 0 0 1 6 0M21 12v9" />
    </>,
    { color: colors.white },
  ),
  labelPrinter: sketch(
    <>
      <Path d="M7 14H5a2 2 0 0 1-2-2V6a2 2 0 0 1 2-2h14a2 2 0 0 1 2 2v6a2 2 0 0 1-2 2h-2M17 8h.01" />
      <Path d="M7 11h10v10H7zM10 14.5v3M12 14.5v3M14 14.5v3" />
    </>,
    { color: colors.white },
  ),
  ioTSync: sketch(
    <Path d="M14 4v9.5a4 4 0 1 1-4 0V4a2 2 0 0 1 4 0M12 9v8M6.5 4.5a6 6 0 0 0 0 7M3.5 2.5a10 10 0 0 0 0 11M17.5 4.5a6 6 0 0 1 0 7M20.5 2.5a10 10 0 0 1 0 11" />,
    { color: colors.primary500, strokeWidth: 1.5 },
  ),
};
