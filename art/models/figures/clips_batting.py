"""Clips of a batter at the plate. Times are in seconds. The bat meets the ball 0.083 s after the start of a swing."""
import math

from motion import Clip, changed

CONTACT = .083
SIDEWAYS = -90                                  # in degrees: the left shoulder points at the pitcher
STAND_AGAIN = 'OnEventChangeStand'
HEAD_TURN = 12  # degrees from the plate towards the pitcher, so that ear and cheek are visible from behind

STANCE = dict(
    hip_x=-.03, hip_y=.03, hip_z=.535, hip_turn=-8, hip_lean=12, chest_turn=-22, chest_lean=20, chest_tilt=0,
    head_turn=HEAD_TURN, head_lean=6, head_tilt=0, left_x=.27, left_y=-.02, left_z=0, left_turn=14, left_heel=0,
    right_x=-.25, right_y=.03, right_z=0, right_turn=-14, right_heel=0,
    grip_turn=228, grip_out=.40, grip_z=.99, bat_turn=142, bat_rise=52,
    right_elbow_turn=160, right_elbow_z=-1.6, left_elbow_turn=300, left_elbow_z=-1.2)
LOADED = changed(STANCE, hip_x=.0, hip_z=.53, hip_turn=12, chest_turn=-30, chest_lean=18, left_x=.33,
                 grip_turn=210, grip_out=.36, grip_z=1.01, bat_turn=132, bat_rise=44, right_heel=4)
HIGH_ELBOWS = dict(left_elbow_turn=440, left_elbow_z=-.5, right_elbow_turn=280, right_elbow_z=-.2)


def stance(**values):
    return changed(STANCE, **values)


def stand():
    """Return the idle clip: the batter breathes and waggles the bat."""
    return Clip('Stand_01', 1.6, loop=True, turn=SIDEWAYS, keys=[
        (0, stance()),
        (.4, stance(hip_z=.525, hip_x=-.035, grip_z=1.0, bat_turn=148, bat_rise=54, chest_lean=21)),
        (.8, stance(hip_z=.532, hip_x=-.02, grip_z=.985, bat_turn=138, bat_rise=50, chest_turn=-20)),
        (1.2, stance(hip_z=.524, hip_x=-.03, grip_z=.997, bat_turn=146, bat_rise=54))])


def ready():
    """Return the clip for a ball on its way: the batter steps back, loads the swing and waits."""
    back = changed(LOADED, hip_x=-.075, hip_turn=-14, chest_turn=-34, left_x=.24, left_z=.075, left_heel=16, right_heel=0, grip_z=1.02, bat_rise=50)
    return Clip('Swing_Ready', 1.4, turn=SIDEWAYS, keys=[
        (0, STANCE), (.17, back), (.36, LOADED), (.70, changed(LOADED, hip_x=.012, hip_z=.526, grip_z=1.005, bat_turn=130)),
        (1.4, changed(LOADED, hip_x=.02, hip_z=.523, grip_z=1.0, bat_turn=128))])


def let_it_pass():
    """Return the clip after a ball without a swing: the batter watches it pass and returns to the stance."""
    return Clip('No_Swing_Return', .8, turn=SIDEWAYS, events=[(.78, STAND_AGAIN)], keys=[
        (0, LOADED),
        (.22, changed(LOADED, hip_x=-.01, hip_z=.545, head_turn=-8, head_lean=10, chest_turn=-36, bat_turn=120, bat_rise=30, grip_z=.93,
                      right_heel=0)),
        (.42, stance(hip_z=.56, head_turn=-4, head_lean=8, chest_lean=14, grip_z=.90, bat_turn=140, bat_rise=26, left_x=.29, left_z=.03,
                     left_heel=8)),
        (.8, STANCE)])


def swing(name, ball_height, reach, build_height, missed):
    """Return a swing. reach: how much farther out the ball is than one over the middle of the plate, in metres."""
    grip = build_height(.845 + (ball_height - .80) * .40)
    rise = math.degrees(math.asin(max(-.7, min(.7, (ball_height - grip) / .56))))
    over_plate = lambda share: .03 - (.07 + max(reach, 0) * 1.2) * share       # the body moves with the bat and returns slowly
    keys = [
        (0, LOADED),
        (.040, stance(hip_x=.045, hip_y=over_plate(.45), hip_z=.528, hip_turn=42, chest_turn=2, chest_lean=16, head_turn=20, left_x=.33,
                      grip_turn=232, grip_out=.31, grip_z=.90, bat_turn=184, bat_rise=4, right_heel=10, right_turn=0)),
        (.062, dict(bat_turn=224, bat_rise=rise * .7 - 5)),      # the bat is almost level before it meets the ball
        (CONTACT, stance(hip_x=.08, hip_y=over_plate(1), hip_z=.540, hip_turn=70, chest_turn=48, chest_lean=24, chest_tilt=-6,
                         head_turn=10, head_lean=18, left_x=.35, left_turn=34, right_heel=28, right_turn=30,
                         grip_turn=279, grip_out=.51 + reach, grip_z=.845 + (ball_height - .80) * .40, bat_turn=268 + reach * 60, bat_rise=rise,
                         left_elbow_turn=330, right_elbow_turn=200)),
        (.125, stance(hip_x=.10, hip_y=over_plate(.95), hip_z=.555, hip_turn=82, chest_turn=76, chest_lean=10, chest_tilt=-4, head_turn=22, head_lean=14,
                      left_x=.33, left_turn=44, right_heel=34, right_turn=40, grip_turn=318, grip_out=.42, grip_z=.90,
                      bat_turn=352, bat_rise=rise * .3 + 4, left_elbow_turn=350, right_elbow_turn=240)),
        (.190, stance(hip_x=.115, hip_y=over_plate(.6), hip_z=.560, hip_turn=92, chest_turn=104, chest_lean=2, chest_tilt=-2, head_turn=52, head_lean=2,
                      left_x=.33, left_turn=52, right_heel=44, right_turn=56, grip_turn=368, grip_out=.36, grip_z=1.01, bat_turn=436, bat_rise=28,
                      left_elbow_turn=420, left_elbow_z=-.6, right_elbow_turn=270, right_elbow_z=-.4))]
    keys += _stumble() if missed else _finish()
    length = keys[-1][0]
    mood = [(0, 1), (.22, 1), (.34, -1)] if missed else [(0, 1)]
    return Clip(name, length, keys, turn=SIDEWAYS, mood=mood, marks={'contact': CONTACT},
                events=[(CONTACT, 'OnEventDust', 'foot.R'), (length - .02, STAND_AGAIN)])


def back_in_stance():
    """Return the clips that lead from the end of a hit or miss back to the stance."""
    upright = dict(bat_turn=490, bat_rise=78, left_elbow_turn=380, left_elbow_z=-1, right_elbow_turn=215, right_elbow_z=-.4)
    ready_again = changed(STANCE, bat_turn=502)
    almost = changed(ready_again, hip_z=.522, grip_z=.975, bat_rise=58, chest_lean=22)
    after_a_hit = [
        (0, _finish()[-1][1]),
        (.22, changed(_finish()[-1][1], hip_z=.566, chest_lean=-5, head_turn=70)),
        (.52, stance(hip_x=.05, hip_z=.558, hip_turn=48, chest_turn=44, chest_lean=4, head_turn=66, head_lean=-2, left_x=.32, left_turn=38,
                     right_heel=22, right_turn=30, grip_turn=322, grip_out=.33, grip_z=.94, **upright)),
        (.74, stance(hip_x=-.04, hip_z=.545, hip_turn=4, chest_turn=-8, chest_lean=14, left_x=.29, left_z=.05, left_heel=10, left_turn=20, right_turn=-8,
                     grip_turn=252, grip_out=.36, grip_z=.96, bat_turn=497, bat_rise=66, left_elbow_turn=320)),
        (.92, almost), (1.15, ready_again)]
    fallen = _stumble()[-1][1]
    after_a_miss = [
        (0, fallen),
        (.20, changed(fallen, hip_x=.12, hip_z=.545, chest_turn=104, chest_lean=12, head_turn=84, head_lean=14, right_heel=16, grip_turn=380, grip_z=.90,
                      bat_turn=515, bat_rise=20)),
        (.40, stance(hip_x=.06, hip_z=.555, hip_turn=48, chest_turn=40, chest_lean=8, head_turn=64, left_x=.32, left_turn=44, right_x=-.08, right_y=-.13,
                     right_z=.08, right_turn=36, right_heel=12, grip_turn=318, grip_out=.33, grip_z=.94, **upright)),
        (.58, stance(hip_x=-.04, hip_z=.535, hip_turn=0, chest_turn=-10, chest_lean=16, left_x=.29, left_turn=20, right_turn=-8,
                     grip_turn=250, grip_out=.36, grip_z=.965, bat_turn=497, bat_rise=64, left_elbow_turn=320)),
        (.70, almost), (.85, ready_again)]
    return [Clip('Swing_Return', 1.15, after_a_hit, turn=SIDEWAYS),
            Clip('Swing_Miss_Return', .85, after_a_miss, turn=SIDEWAYS, mood=[(0, -1), (.25, -1), (.45, 1)])]


def _finish():
    """Return the last keys of a hit: the bat goes around the shoulder, and the eyes follow the ball."""
    held = dict(left_x=.33, left_turn=56, **HIGH_ELBOWS)
    return [
        (.270, stance(hip_x=.12, hip_z=.565, hip_turn=98, chest_turn=122, chest_lean=-4, head_turn=66, head_lean=-6, right_heel=50, right_turn=66,
                      grip_turn=396, grip_out=.32, grip_z=1.045, bat_turn=498, bat_rise=24, **held)),
        (.400, stance(hip_x=.12, hip_z=.570, hip_turn=100, chest_turn=126, chest_lean=-7, head_turn=70, head_lean=-10, right_heel=52, right_turn=68,
                      grip_turn=402, grip_out=.31, grip_z=1.05, bat_turn=516, bat_rise=8, **held)),
        (.700, stance(hip_x=.118, hip_z=.572, hip_turn=98, chest_turn=120, chest_lean=-8, head_turn=68, head_lean=-12, right_heel=50, right_turn=66,
                      grip_turn=398, grip_out=.31, grip_z=1.055, bat_turn=508, bat_rise=2, **held))]


def _stumble():
    """Return the last keys of a miss: the batter turns too far and lowers the head."""
    held = dict(left_x=.33, **HIGH_ELBOWS)
    return [
        (.36, stance(hip_x=.16, hip_z=.52, hip_turn=130, chest_turn=168, chest_lean=12, chest_tilt=8, head_turn=120, head_lean=14, left_turn=80,
                     right_x=-.02, right_y=-.20, right_z=.03, right_turn=90, right_heel=20,
                     grip_turn=440, grip_out=.32, grip_z=.98, bat_turn=560, bat_rise=-10, **held)),
        (.56, stance(hip_x=.17, hip_z=.50, hip_turn=120, chest_turn=150, chest_lean=26, chest_tilt=-4, head_turn=110, head_lean=34, left_turn=84,
                     right_x=.12, right_y=-.30, right_turn=96, right_heel=4,
                     grip_turn=420, grip_out=.34, grip_z=.90, bat_turn=550, bat_rise=-24, **held)),
        (.90, stance(hip_x=.17, hip_z=.515, hip_turn=112, chest_turn=132, chest_lean=24, head_turn=96, head_lean=36, left_turn=84,
                     right_x=.12, right_y=-.30, right_turn=96, grip_turn=405, grip_out=.34, grip_z=.86, bat_turn=535, bat_rise=-30, **held))]


def batting_clips(build_height):
    clips = [stand(), ready(), let_it_pass()] + back_in_stance()
    for column, reach in (('In', -.16), ('Center', 0), ('Out', .10)):
        for row, ball_height in (('Hi', 1.04), ('Mid', .80), ('Low', .56)):
            clips.append(swing(f'Swing_{column}_{row}', ball_height, reach, build_height, missed=False))
            clips.append(swing(f'Swing_Miss_{column}_{row}', ball_height, reach, build_height, missed=True))
    return clips
