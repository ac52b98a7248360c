import { refreshUser } from '@/core/auth';
import { formatDate } from '@/core/dates';
import { isExpecting, loadAgentPage, shownCompanion } from './companion-list';
import type { Home } from './home';
import { loadTodaysPlans } from './todays-plans';

/** Somebody signed in or out, or the tab is new. */
export function meetUser(home: Home) {
  if (home.account().token) refreshUser().catch(() => {}); // the old record still serves
  loadAgentPage(home);
  loadToday(home);
}

export function comeToFront(home: Home) {
  home.lines.askedAhead.clear();
  // Another screen may have silenced the line that was being said.
  home.state.setState({
    inFront: true,
    inFrontSince: Date.now(),
    starting: false,
    speaking: false,
  });
  loadToday(home);
  lookAround(home);
}

/** Somebody is here again, or still: the tab and the whole app may have been away, or a night passed. */
export function lookAround(home: Home) {
  home.state.setState({ hour: new Date().getHours() });
  if (home.state.getState().day !== formatDate(new Date())) loadToday(home);
  // The companions come once; only a server that could not be reached then is asked again.
  if (home.state.getState().failed) loadAgentPage(home);
}

/** The phone's home screen comes next, and another screen may have done something of the plans. */
export function leaveApp(home: Home) {
  if (home.widget.isAvailable()) void loadTodaysPlans(home);
}

function loadToday(home: Home) {
  home.state.setState({ day: formatDate(new Date()) });
  loadTodaysPlans(home);
  loadFocusStatus(home);
}

/** A failure keeps the last one. */
async function loadFocusStatus({ state, account, homeland }: Home) {
  const { token } = account();
  if (!token) return state.setState({ focusStatus: null });
  const focusStatus = await homeland.refreshHomelandFocusStatus().catch(() => null);
  if (focusStatus && account().token === token) state.setState({ focusStatus });
}

export function startFocus(home: Home) {
  const { state, account, player, navigate } = home;
  if (!account().token) return void navigate('Auth');
  if (state.getState().starting) return;
  const agent = shownCompanion(state.getState());
  if (!agent && state.getState().failed) {
    state.setState({ failed: false }); // whoever asks hears of another failure too
    loadAgentPage(home);
  }
  if (isExpecting(state.getState())) return startWhenSomebodyCame(home);
  if (!(agent?.id ?? agent?.modelId)) return;
  player.stop();
  state.setState({ speaking: false, starting: true });
  navigate('FocusLoading', { agent, launchNonce: Date.now() });
}

/** Somebody was quicker than the server; the tap counts all the same, unless they went elsewhere. */
function startWhenSomebodyCame(home: Home) {
  home.state.setState({ starting: true });
  const stop = home.state.subscribe((now) => {
    const isWaiting = now.starting && now.inFront;
    if (isWaiting && isExpecting(now)) return;
    stop();
    if (!isWaiting) return;
    home.state.setState({ starting: false });
    if (shownCompanion(now)) startFocus(home);
  });
}
