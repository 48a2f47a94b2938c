"""Clips of pitchers. They face the plate, release the ball after 0.9 s and step back to where they started."""
from motion import Clip, changed

LANDING, RELEASE = .80, .90
SET = dict(
    two_hands=0, hip_x=0, hip_y=0, hip_z=.60, hip_turn=0, hip_lean=0, chest_turn=0, chest_lean=0, chest_tilt=0, head_turn=0, head_lean=0, head_tilt=0,
    left_x=.146, left_y=.014, left_z=0, left_turn=0, left_heel=0, right_x=-.146, right_y=.014, right_z=0, right_turn=0, right_heel=0,
    grip_turn=250, grip_out=.27, grip_z=.86, bat_turn=270, bat_rise=60, free_x=.045, free_y=-.33, free_z=.90, free_turn=200, free_rise=70,
    right_elbow_turn=190, right_elbow_z=-1, left_elbow_turn=0, left_elbow_z=-1)
ASIDE = .34  # sideways step of the front foot; a step straight ahead can't be seen from the plate
STRIDE = dict(left_x=ASIDE, left_y=-.74, left_turn=12, free_turn=300, free_rise=10)


def ready(**values):
    return changed(SET, **values)


def stand():
    return Clip('Stand', 2.0, loop=True, keys=[
        (0, ready()), (.5, ready(hip_z=.592, grip_z=.852, free_z=.892, chest_lean=2)), (1.0, ready(head_tilt=-5, head_turn=3)),
        (1.5, ready(hip_z=.592, grip_z=.852, free_z=.892, chest_lean=2))])


ARMS = {    # changes to the pose as the arm comes forward, at the release and after it
    'Over': (dict(grip_turn=172, grip_out=.68, grip_z=1.26, bat_rise=70, chest_tilt=-14, head_tilt=-10),
             dict(grip_turn=192, grip_out=.72, grip_z=1.30, bat_rise=66, chest_tilt=-22, head_tilt=-16),
             dict(grip_turn=222, grip_out=.68, grip_z=1.12, bat_rise=24, chest_tilt=-14, head_tilt=-10)),
    'TQ': (dict(grip_turn=172, grip_out=.64, grip_z=1.16, bat_rise=50, chest_tilt=-8, head_tilt=-4),
           dict(grip_turn=198, grip_out=.68, grip_z=1.22, bat_rise=46, chest_tilt=-16, head_tilt=-10), dict(grip_z=1.06, bat_rise=16)),
    'Side': (dict(grip_out=.66, grip_z=.94, bat_rise=14, chest_tilt=4),
             dict(grip_turn=200, grip_out=.68, grip_z=.92, bat_rise=8, chest_tilt=8, hip_z=.49), dict(grip_z=.88, bat_rise=2)),
    'Under': (dict(grip_out=.58, grip_z=.62, bat_rise=-20, chest_tilt=18, chest_lean=18, hip_z=.47),
              dict(grip_turn=206, grip_out=.62, grip_z=.44, bat_rise=-32, chest_tilt=26, chest_lean=28, hip_z=.46), dict(grip_z=.60, bat_rise=-8)),
}


def after_it(**values):
    """Return a pose after the release: one leg in the air, the glove far out and the eyes on the ball."""
    return ready(**{**dict(hip_x=.13, hip_y=-.70, hip_turn=20, hip_z=.505, chest_turn=36, chest_lean=46, chest_tilt=-8, head_turn=2, head_lean=2, head_tilt=-6,
                           right_x=-.40, right_y=-.52, right_z=.12, right_heel=34, right_turn=-24,
                           grip_turn=282, grip_out=.46, grip_z=.42, bat_turn=262, bat_rise=-50, free_x=.58, free_y=-.60, free_z=.92),
                    **STRIDE, **values})


def throw(arm):
    forward, release, after = ARMS[arm]
    return Clip('Pitching', 2.8, events=[(LANDING, 'OnEventDust', 'foot.L'), (RELEASE, 'OnEventThrowBall')], keys=[
        (0, ready()),
        (.35, ready(hip_turn=-72, chest_turn=-80, head_turn=-20, right_turn=-80, left_x=.06, left_y=-.20, left_z=.44, left_heel=20, left_turn=-40,
                    chest_lean=-8, chest_tilt=-6, grip_turn=215, grip_z=1.0, free_x=-.10, free_y=-.24, free_z=1.0, hip_z=.61)),
        (.68, ready(hip_y=-.28, hip_turn=-60, chest_turn=-66, chest_tilt=-10, right_turn=-80, left_x=ASIDE, left_y=-.60, left_z=.10, left_turn=-10,
                    hip_z=.53, hip_x=.04,
                    grip_turn=166, grip_out=.64, grip_z=1.02, bat_turn=90, bat_rise=40, free_x=.46, free_y=-.62, free_z=1.02, free_turn=300,
                    free_rise=10,
                    right_elbow_turn=180, right_elbow_z=.4)),
        (.84, changed(ready(hip_y=-.48, hip_turn=-20, chest_turn=-34, chest_lean=6, right_turn=-50, right_heel=20, hip_z=.50,
                            hip_x=.07, grip_turn=165, grip_out=.46, bat_turn=120, free_x=.46, free_y=-.78, free_z=.92,
                            right_elbow_turn=180, right_elbow_z=.5, **STRIDE), **forward)),
        (RELEASE, changed(ready(hip_y=-.56, hip_turn=8, chest_turn=14, chest_lean=20, right_turn=-20, right_heel=40, hip_z=.505,
                                hip_x=.09, grip_turn=236, grip_out=.42, bat_turn=200, free_x=.44, free_y=-.78, free_z=.80,
                                right_elbow_turn=180, right_elbow_z=.5, **STRIDE), **release)),
        (1.02, changed(ready(hip_y=-.62, hip_turn=18, chest_turn=32, chest_lean=30, head_lean=4, right_turn=-10, right_heel=46, right_z=.04, hip_z=.505,
                             hip_x=.10, grip_turn=243, grip_out=.54, bat_turn=250, free_x=.42, free_y=-.74, free_z=.78,
                             right_elbow_turn=190, right_elbow_z=.4, **STRIDE), **after)),
        (1.18, ready(hip_y=-.68, hip_turn=30, chest_turn=52, chest_lean=48, head_turn=4, right_x=-.22, right_y=-.62, right_z=.06, right_heel=14,
                     hip_z=.50,
                     hip_x=.12, grip_turn=310, grip_out=.34, grip_z=.56, bat_turn=250, bat_rise=-40, free_x=.42, free_y=-.72, free_z=.80, **STRIDE)),
        (1.36, after_it(chest_lean=42, right_z=.14)),
        (1.78, after_it(hip_z=.515, chest_lean=34, chest_turn=28, right_z=.08, grip_z=.47)),
        (2.00, ready(hip_y=-.68, hip_turn=8, chest_turn=8, chest_lean=16, right_x=-.20, right_y=-.70, hip_z=.55,
                     grip_turn=252, grip_out=.30, grip_z=.74, free_x=.18, free_y=-1.00, free_z=.84, free_turn=270, free_rise=10, hip_x=.09, left_x=ASIDE,
                     left_y=-.74)),
        (2.18, ready(hip_x=.06, hip_y=-.56, hip_z=.575, chest_lean=8, right_x=-.18, right_y=-.42, right_z=.07, right_heel=12, left_x=ASIDE, left_y=-.74,
                     grip_out=.29, grip_z=.76, free_x=.14, free_y=-.88, free_z=.82, free_turn=250, free_rise=30)),
        (2.36, ready(hip_y=-.30, hip_z=.570, chest_lean=5, hip_x=.03, left_x=ASIDE, left_y=-.72, left_heel=16,
                     grip_out=.28, grip_z=.80, free_x=.10, free_y=-.63, free_z=.84, free_turn=225, free_rise=50)),
        (2.54, ready(hip_y=-.08, hip_z=.590, chest_lean=2, left_x=.22, left_y=-.34, left_z=.07, left_heel=8,
                     grip_z=.84, free_x=.06, free_y=-.41, free_z=.88, free_turn=205, free_rise=64)),
        (2.68, ready(hip_z=.588, grip_z=.85, free_z=.888, chest_lean=2)),
        (2.8, ready())])


def pitching_clips(arm):
    return [stand(), throw(arm)]
