"""Poses of the hosts who present messages. The throwing hand is bare and makes the gesture. The other one has the mitt."""
from clips_pitching import ready
from motion import Clip

MITT_AHEAD = dict(free_x=.10, free_y=-.31, free_z=.86, free_turn=200, free_rise=60)
OPEN_HANDS = dict(grip_turn=198, grip_out=.45, grip_z=1.00, bat_turn=200, bat_rise=60,
                  free_x=.43, free_y=-.16, free_z=1.00, free_turn=340, free_rise=60,
                  left_elbow_turn=0, left_elbow_z=-.6, right_elbow_turn=180, right_elbow_z=-.6)

# name: (mood, pose); see `Clip` for the moods
GESTURES = {
    'Tell': (1, ready(**MITT_AHEAD, grip_turn=196, grip_out=.47, grip_z=1.24, bat_turn=180, bat_rise=80, right_elbow_turn=180, right_elbow_z=-.4,
                      head_tilt=-6, chest_tilt=3)),
    'Wave': (1.5, ready(**MITT_AHEAD, grip_turn=188, grip_out=.54, grip_z=1.36, bat_turn=170, bat_rise=70, right_elbow_turn=180, right_elbow_z=.1,
                        head_tilt=8, chest_tilt=-5)),
    'Ask': (1.2, ready(**OPEN_HANDS, head_tilt=-9)),
    'Sorry': (.3, ready(**OPEN_HANDS, head_tilt=9, head_lean=5, chest_lean=3)),
    'Carry': (1.4, ready(grip_turn=228, grip_out=.33, grip_z=.90, bat_turn=270, bat_rise=20, free_x=.23, free_y=-.24, free_z=.90, free_turn=270,
                         free_rise=20, left_elbow_turn=0, left_elbow_z=-.8, right_elbow_turn=180, right_elbow_z=-.8, head_tilt=-5, chest_lean=-5)),
    # Holds something on both palms.
    'Offer': (1.4, ready(grip_turn=252, grip_out=.36, grip_z=.75, bat_turn=180, bat_rise=-10, free_x=.03, free_y=-.36, free_z=.75, free_turn=0, free_rise=0,
                         left_elbow_turn=0, left_elbow_z=-.8, right_elbow_turn=180, right_elbow_z=-.8, head_tilt=-5, chest_lean=-5)),
    # Covers the mouth, as pitchers do when they talk on the mound.
    'Whisper': (1, ready(grip_turn=176, grip_out=.27, grip_z=.70, bat_turn=330, bat_rise=-30, right_elbow_turn=170, right_elbow_z=0,
                         free_x=.03, free_y=-.45, free_z=1.11, free_turn=170, free_rise=70, left_elbow_turn=0, left_elbow_z=-.6, head_tilt=-8)),
}


def gestures():
    return [Clip(name, .1, mood=[(0, mood)], keys=[(0, pose), (.1, pose)]) for name, (mood, pose) in GESTURES.items()]
