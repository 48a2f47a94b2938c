"""Clips of batters in the lobby, before and after a match. They face the camera."""
from motion import Clip, changed

BREEZE = (.34, 0, .06)
IDLE = dict(
    two_hands=0, left_x=.235, left_y=0, left_z=0, left_turn=34, left_heel=0, right_x=-.13, right_y=0, right_z=0, right_turn=-6, right_heel=0,
    hip_x=-.045, hip_y=0, hip_z=.590, hip_turn=8, hip_tilt=-6, hip_lean=0, chest_turn=-8, chest_lean=-4, chest_tilt=5,
    head_turn=-2, head_lean=-5, head_tilt=-8, grip_turn=214, grip_out=.37, grip_z=.93, bat_turn=112, bat_rise=50, right_elbow_turn=190,
    right_elbow_z=-1,
    free_x=.235, free_y=-.05, free_z=.655, free_turn=200, free_rise=-30, left_elbow_turn=40, left_elbow_z=.1)
UPRIGHT = changed(
    IDLE, left_x=.15, left_turn=12, right_x=-.15, right_turn=-12, hip_x=0, hip_z=.60, hip_turn=0, hip_tilt=0,
    chest_turn=0, chest_lean=0, chest_tilt=0, head_turn=0, head_lean=0, head_tilt=0, grip_turn=200, grip_out=.33, grip_z=.80, bat_turn=230,
    bat_rise=10,
    free_x=.32, free_y=-.14, free_z=.72, free_turn=300, free_rise=0, left_elbow_turn=0, left_elbow_z=-1)


def idle(**values):
    return changed(IDLE, **values)


def upright(**values):
    return changed(UPRIGHT, **values)


def wait():
    """Idle clip: bat on the shoulder, hand on the hip."""
    return Clip('Lobby_Idle', 2.4, loop=True, wind=BREEZE, keys=[
        (0, idle()), (.6, idle(hip_z=.584, chest_lean=0, head_tilt=-6, grip_z=.922, free_z=.650)),
        (1.2, idle(hip_x=-.038, head_tilt=-10, head_turn=2)), (1.8, idle(hip_z=.584, chest_lean=0, head_tilt=-7, grip_z=.922, free_z=.650))])


def lean():
    """Idle clip: the bat as a walking stick, one foot on its toes."""
    at_ease = idle(hip_x=-.035, hip_turn=-6, hip_tilt=-4, chest_turn=4, chest_tilt=-3, head_turn=6, head_tilt=7,
                   grip_turn=196, grip_out=.36, grip_z=.735, bat_turn=200, bat_rise=-82, right_elbow_turn=170, right_elbow_z=-.4,
                   left_x=.20, left_y=-.05, left_turn=30, left_heel=26, right_turn=-22)
    return _breathing('Lobby_Idle_Lean', at_ease)


def shoulder():
    """Idle clip: bat on the shoulder, the other arm hanging loose."""
    at_ease = idle(hip_x=0, hip_z=.596, hip_turn=-4, hip_tilt=0, chest_turn=6, chest_lean=-6, chest_tilt=-4, head_turn=4, head_tilt=6,
                   grip_turn=218, grip_out=.36, grip_z=.90, bat_turn=140, bat_rise=30, right_elbow_turn=190, right_elbow_z=-.9,
                   free_x=.30, free_y=-.03, free_z=.60, free_turn=270, free_rise=-10, left_elbow_turn=20, left_elbow_z=0,
                   left_x=.19, left_turn=30, right_x=-.19, right_turn=-30)
    return _breathing('Lobby_Idle_Shoulder', at_ease)


def stand_firm():
    """Idle clip: legs apart, both hands on the bat, which stands on the ground."""
    firm = idle(two_hands=1, hip_x=0, hip_z=.588, hip_turn=0, hip_tilt=0, chest_turn=0, chest_lean=2, chest_tilt=0, head_turn=0, head_tilt=-4,
                grip_turn=268, grip_out=.33, grip_z=.735, bat_turn=270, bat_rise=-84, right_elbow_turn=180, right_elbow_z=-.3, left_elbow_turn=0,
                left_elbow_z=-.3, left_x=.23, left_turn=38, right_x=-.23, right_turn=-38)
    return _breathing('Lobby_Idle_Firm', firm)


def _breathing(name, pose):
    """Return a breathing loop of a pose. The hands don't move, because the bat stands on the ground."""
    deep = changed(pose, hip_z=pose['hip_z'] - .007, chest_lean=pose['chest_lean'] + 4)
    return Clip(name, 2.8, loop=True, wind=BREEZE, keys=[
        (0, pose), (.7, changed(deep, head_tilt=pose['head_tilt'] - 2)), (1.4, changed(pose, head_turn=pose['head_turn'] + 5)), (2.1, deep)])


# Raised arms, wide enough apart that no fist hides behind the head. The bat is upright, so that its end is clear of the arm.
OPEN_ARMS = dict(grip_turn=187, grip_out=.55, grip_z=1.23, bat_turn=172, bat_rise=76,
                 free_x=.54, free_y=-.09, free_z=1.34, free_turn=20, free_rise=70,
                 left_elbow_turn=0, left_elbow_z=.2, right_elbow_turn=180, right_elbow_z=.2)


# Feet turned out; pointing at the camera, they would seem to hang.
WIDE_STANCE = dict(left_x=.215, left_turn=42, right_x=-.215, right_turn=-42)


def cheer():
    """Victory clip: a jump with both arms up. The toes point up, because hanging feet look as if the batter hung on a string."""
    top = upright(hip_z=.76, left_z=.20, right_z=.30, left_x=.25, left_turn=48, left_heel=-24, right_x=-.23, right_turn=-48, right_heel=-14, right_y=.08,
                  chest_lean=-10, chest_tilt=-6, head_lean=-14, head_tilt=6, **changed(OPEN_ARMS, grip_z=1.16))
    landed = changed(top, grip_z=1.23, hip_z=.585, left_z=0, right_z=0, left_heel=0, right_heel=0, right_y=0, **WIDE_STANCE)
    crouch = upright(hip_z=.47, chest_lean=26, head_lean=16, grip_turn=215, grip_out=.30, grip_z=.62, free_x=.26, free_y=-.12, free_z=.52,
                     bat_rise=-20)
    pump = changed(landed, grip_z=1.18, free_z=1.22, hip_z=.565)
    return Clip('Lobby_Victory', 2.4, wind=BREEZE, mood=[(0, 1), (.25, 1), (.45, 1.6)], blinks=(1.0, 2.05), keys=[
        (0, idle()), (.18, crouch), (.36, changed(top, hip_z=.66, left_z=.03, right_z=.03, right_y=.02)), (.52, top), (.70, landed),
        (.80, changed(landed, hip_z=.53, chest_lean=4, head_lean=0)), (1.0, changed(landed, chest_lean=-6, head_lean=-8)),
        (1.25, pump), (1.5, landed), (1.75, pump), (2.0, landed), (2.4, changed(landed, **PROUD))])


PROUD = dict(hip_z=.580, chest_lean=-5, head_lean=-6, head_tilt=-4)


def go_on_cheering():
    """Loop after the victory clip: bat and fist go up in turn."""
    up = upright(hip_z=.585, chest_tilt=-6, head_tilt=6, **WIDE_STANCE, **OPEN_ARMS)
    start = changed(up, **PROUD)
    fist = changed(up, hip_z=.570, hip_x=.02, chest_tilt=5, head_tilt=-8, free_z=1.42, grip_z=1.14, bat_rise=70, head_lean=-8)
    bat = changed(up, hip_z=.570, hip_x=-.02, chest_tilt=-9, head_tilt=8, free_z=1.18, grip_z=1.28, bat_rise=83, head_lean=-8)
    return Clip('Lobby_Victory_On', 1.8, loop=True, wind=BREEZE, mood=[(0, 1.6), (.9, 1.2), (1.8, 1.6)], keys=[
        (0, start), (.45, fist), (.9, start), (1.35, bat)])


LEANING = upright(hip_z=.582, hip_x=.01, hip_lean=4, chest_lean=13, chest_turn=-4, chest_tilt=4, head_lean=9, head_turn=-8, head_tilt=7,
                  grip_turn=214, grip_out=.34, grip_z=.735, bat_turn=222, bat_rise=-82, free_x=.245, free_y=-.10, free_z=.55, free_turn=250,
                  free_rise=-74, left_x=.16, right_x=-.13, left_turn=20)


def loser():
    """Defeat clip: the batter slumps, shakes the head and leans on the bat."""
    slumped = changed(LEANING, hip_z=.562, chest_lean=20, head_lean=10, head_tilt=3, free_z=.50, free_x=.25)
    return Clip('Lobby_Defeat', 2.2, wind=BREEZE, mood=[(0, 1), (.22, 1), (.50, -1)], blinks=(.35, 1.6), keys=[
        (0, idle()), (.58, slumped), (.82, changed(slumped, head_turn=10)), (1.05, changed(slumped, head_turn=-14)),
        (1.35, changed(slumped, head_turn=4)), (1.8, LEANING), (2.2, LEANING)])


def sigh():
    """Loop after the defeat clip: a deep breath and a look at the ground."""
    full = changed(LEANING, hip_z=.588, chest_lean=6, head_lean=2, head_tilt=9, free_z=.575, grip_z=.74)
    empty = changed(LEANING, hip_z=.570, chest_lean=16, head_lean=9, head_turn=6, head_tilt=3, free_z=.525, grip_z=.73)
    return Clip('Lobby_Defeat_On', 3.2, loop=True, wind=BREEZE, mood=[(0, -1)], blinks=(1.15, 2.9), keys=[
        (0, LEANING), (.75, full), (1.25, empty), (2.1, changed(empty, head_turn=-2)), (2.7, changed(LEANING, head_turn=-12))])


def look_at_gear():
    """Clip after a change of gear: the batter lifts the bat, turns it in the light and nods."""
    lifted = idle(hip_turn=-4, chest_turn=-14, chest_lean=-6, head_turn=-22, head_lean=-14, head_tilt=-4, grip_turn=236, grip_out=.40, grip_z=1.10,
                  bat_turn=200, bat_rise=80)
    return Clip('Lobby_Equip', 1.8, wind=BREEZE, keys=[
        (0, idle()), (.22, idle(hip_z=.565, chest_lean=8, grip_z=.80, bat_turn=150, bat_rise=20, head_turn=-14, head_lean=10)),
        (.50, lifted), (.75, changed(lifted, bat_turn=250, bat_rise=74)), (1.0, changed(lifted, bat_turn=170, bat_rise=78)),
        (1.2, changed(lifted, head_turn=0, head_lean=6, head_tilt=-8)), (1.35, changed(lifted, head_turn=0, head_lean=-8, head_tilt=-8)),
        (1.8, idle())])


def dare():
    """Clip that provokes the opponent: the batter points the bat at the other side."""
    aimed = idle(hip_turn=-18, chest_turn=-27, chest_lean=-2, chest_tilt=4, head_turn=-14, head_tilt=-6, head_lean=-4,
                 grip_turn=244, grip_out=.52, grip_z=.96, bat_turn=268, bat_rise=12, right_elbow_turn=200, right_elbow_z=-.5)
    wound = idle(hip_turn=14, chest_turn=18, chest_lean=4, grip_turn=206, grip_out=.36, grip_z=1.05, bat_turn=100, bat_rise=60, hip_z=.575)
    return Clip('Lobby_Provoke', 2.0, wind=BREEZE, keys=[
        (0, idle()), (.25, wound), (.48, aimed), (.60, changed(aimed, bat_rise=5, grip_out=.49)), (.80, aimed),
        (1.5, changed(aimed, bat_rise=15, head_tilt=-9, hip_z=.586)), (2.0, idle())])


def announce():
    """Clip that announces a home run: the batter points the bat into the distance, facing the camera."""
    low = idle(hip_turn=20, hip_z=.545, hip_x=-.05, chest_turn=26, chest_lean=12, chest_tilt=6, head_turn=10, head_lean=4, head_tilt=-4,
               grip_turn=178, grip_out=.40, grip_z=.70, bat_turn=150, bat_rise=-22, left_heel=14, free_x=.27, free_z=.70)
    over = idle(hip_turn=4, hip_z=.605, chest_turn=0, chest_lean=-6, head_lean=-8, grip_turn=204, grip_out=.46, grip_z=1.20,
                bat_turn=180, bat_rise=82, right_elbow_turn=180, right_elbow_z=-.1)
    aimed = idle(hip_turn=-12, hip_x=-.03, hip_z=.600, chest_turn=-26, chest_lean=-4, chest_tilt=5, head_turn=6, head_tilt=-9, head_lean=-6,
                 grip_turn=226, grip_out=.58, grip_z=1.02, bat_turn=226, bat_rise=13, right_elbow_turn=190, right_elbow_z=-.6, **WIDE_STANCE)
    drawn = changed(aimed, hip_z=.584, hip_x=.01, chest_turn=-18, grip_out=.44, grip_z=1.0, bat_rise=24, head_tilt=-4)
    return Clip('Lobby_Announce', 2.2, wind=BREEZE, mood=[(0, 1), (.4, 1), (.6, 1.6)], blinks=(.12, 1.7), keys=[
        (0, idle()), (.20, low), (.40, over), (.54, aimed), (.66, changed(aimed, grip_out=.53, bat_rise=20)), (.80, drawn), (.92, aimed),
        (1.15, changed(aimed, hip_z=.590, head_tilt=-13, bat_rise=18)), (1.45, changed(aimed, bat_rise=12, chest_lean=-6)), (2.2, idle())])


def greet():
    """Clip for the shop: the batter waves with the free hand."""
    up = idle(chest_tilt=-2, head_tilt=8, head_lean=-8, free_x=.44, free_y=-.12, free_z=1.28, free_turn=20, free_rise=78, left_elbow_turn=10,
              left_elbow_z=-.4)
    out, back = changed(up, free_x=.52, free_rise=58, head_tilt=11), changed(up, free_x=.38, free_rise=92)
    return Clip('Lobby_Shop', 2.0, wind=BREEZE, keys=[(0, idle()), (.35, up), (.55, out), (.75, back), (.95, out), (1.15, back), (1.35, out),
                                                      (1.55, up), (2.0, idle())])


def lobby_clips():
    return [wait(), lean(), shoulder(), stand_firm(), cheer(), go_on_cheering(), loser(), sigh(), look_at_gear(), dare(), announce(), greet()]
