"""Single people: the batters' short remarks and the one in the stands who always has something to say."""
import numpy as np

from effects.crowd import voice
from synth import count, glide, layer, room, swell

# For each mood: syllables as (vowels, start and end pitch against the speaker's own, length, pause before).
MOODS = {
    1: [(("eh", "ee"), 1.0, 1.5, 0.16, 0), (("ah",), 1.5, 1.8, 0.12, 0.02), (("ah", "eh"), 1.7, 1.25, 0.3, 0.02)],  # yippee
    2: [(("oh", "oo"), 1.2, 1.0, 0.25, 0), (("ah", "oh", "oo"), 1.05, 0.72, 0.5, 0.04)],  # oh no
    3: [(("eh",), 1.0, 1.1, 0.1, 0), (("eh", "ah"), 1.25, 0.95, 0.13, 0.02), (("ah", "eh"), 1.35, 0.85, 0.3, 0.03)],  # come on then
    4: [(("oo", "ah", "oh"), 0.85, 1.75, 0.55, 0)],  # wow
}


def emoticon(who, mood):
    own, head = (165, 0.98) if who == "Man" else (285, 1.16)
    return remark(MOODS[mood], own, head)


def heckle():
    """Hey, batter batter!"""
    syllables = [(("eh", "ee"), 1.1, 1.6, 0.36, 0), (("ah", "eh"), 1.35, 1.3, 0.13, 0.07), (("eh",), 1.15, 1.1, 0.12, 0.02),
                 (("ah", "eh"), 1.35, 1.3, 0.13, 0.03), (("eh", "ah"), 1.15, 0.9, 0.25, 0.02)]
    return room(layer((0, 1, remark(syllables, 190, 1.0)), (0.03, 0.6, remark(syllables, 240, 1.08))), 0.9, 0.16)


def remark(syllables, own, head):
    parts, at = [], 0.0
    for vowels, start, end, length, pause in syllables:
        at += pause
        sound = voice(vowels, glide(own * start, own * end, length, 1.2), head)
        edges = np.minimum(1, np.minimum(np.arange(count(length)), np.arange(count(length))[::-1]) / count(0.025))
        parts.append((at, 1, sound * edges * swell(length, 0.3, 0.25)))
        at += length
    return room(layer(*parts), 0.3, 0.08)
