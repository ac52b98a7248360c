/*
 * Keeps at most one visit and turns what happens in it into analytics events. A visit opens with
 * begin, has its launch told once, may gather events from the page, and closes with end. Calls
 * without an open visit do nothing, so callers needn't check first. Progress, label and mode are
 * asked for through seen at the moment of telling.
 */
import type { EventProperties } from '@/core/analytics';
import type { CozyRoomBridgeMessage } from './messages';

export type ExitType = 'back' | 'switch_role' | 'screen_hide' | 'release' | 'replaced';
export type LaunchPhase = 'cache' | 'scene' | 'h5' | 'webview' | 'http' | 'timeout' | 'performance';

interface CozyRoomAnalyticsSession {
  id: string;
  roleId: number;
  startedAt: number;
  cacheHit: boolean;
  ready: boolean;
  launchTracked: boolean;
  engaged: boolean;
  actionCount: number;
}

const createCozyRoomAnalyticsSessionId = (now = Date.now()) =>
  `room_${now.toString(36)}_${Math.random().toString(36).slice(2, 10)}`;

interface Seen {
  performanceMode: string;
  progress: number;
  label: string;
}

/** What is told of each visit, from somebody's coming to their leaving. */
export function createVisits(
  track: (event: string, properties: EventProperties) => void,
  seen: () => Seen,
) {
  let visit: CozyRoomAnalyticsSession | null = null;

  const tell = (event: string, { roleId, id, cacheHit }: CozyRoomAnalyticsSession, more: object) =>
    track(event, {
      ...more,
      role_id: roleId,
      room_session_id: id,
      cache_hit: cacheHit,
      performance_mode: seen().performanceMode,
    });
  // The clock may be set back during a visit; the time is then 0 and not negative.
  const passed = ({ startedAt }: CozyRoomAnalyticsSession) => Math.max(0, Date.now() - startedAt);

  function end(exitType: ExitType) {
    if (!visit) return;
    const ended = visit;
    // Cleared before telling, so a second end finds nothing and each visit ends once.
    visit = null;
    tell('cozy_room_session_end', ended, {
      exit_type: exitType,
      ready: ended.ready,
      engaged: ended.engaged,
      action_count: ended.actionCount,
      duration_ms: passed(ended),
    });
  }

  return {
    end,

    begin(roleId: number, cacheHit: boolean) {
      // A visit still open is closed under its own id before the new one takes its place.
      end('replaced');
      visit = {
        id: createCozyRoomAnalyticsSessionId(),
        roleId,
        cacheHit,
        startedAt: Date.now(),
        ready: false,
        launchTracked: false,
        engaged: false,
        actionCount: 0,
      };
    },

    /** Only the first outcome of a visit counts. */
    trackLaunchResult(result: 'success' | 'fail', phase: LaunchPhase) {
      // A room that succeeded and fails later keeps ready as true in its end event.
      if (!visit || visit.launchTracked) return;
      visit.launchTracked = true;
      visit.ready = result === 'success';
      const { progress, label } = seen();
      tell('cozy_room_launch_result', visit, {
        result,
        phase,
        load_ms: passed(visit),
        last_progress: progress,
        last_label: label,
      });
    },

    trackPageEvent({ eventName, properties }: CozyRoomBridgeMessage) {
      // The parser leaves eventName undefined for names it doesn't know, and those stop here.
      if (!visit || !eventName) return;
      if (eventName === 'cozy_room_action') {
        visit.actionCount += 1;
        // The first action sends two events, cozy_room_engaged and then the action itself; later
        // ones send only their own but still count.
        if (!visit.engaged) {
          visit.engaged = true;
          // A missing, null or empty action becomes 'unknown', while 0 stays as '0'.
          tell('cozy_room_engaged', visit, {
            first_action: String(properties.action ?? '') || 'unknown',
            elapsed_ms: passed(visit),
          });
        }
      }
      tell(eventName, visit, properties);
    },
  };
}
