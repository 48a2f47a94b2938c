"""Single people: the short remarks of batters, and a heckler in the stands."""
import numpy as np

from effects.crowd import voice
from synth import count, glide, layer, room, swell

# For each mood: syllables as (vowels, start and end pitch relative to the speaker's, length, pause before).
CHEERS = [(("eh", "ee"), 1.0, 1.5, 0.16, 0), (("ah",), 1.5, 1.8, 0.12, 0.02), (("ah", "eh"), 1.7, 1.25, 0.3, 0.02)]
TEASES = [(("eh", "ah"), 1.3, 1.3, 0.2, 0), (("eh", "ah"), 1.1, 1.1, 0.2, 0.03), (("ee", "eh"), 1.5, 1.2, 0.3, 0.03)]
SULKS = [(("oh",), 0.95, 0.9, 0.12, 0), (("eh", "oh", "oo"), 1.1, 0.62, 0.42, 0.05)]
WEEPS = [(("oo", "ah"), 1.2, 1.55, 0.3, 0), (("ah", "oh"), 1.5, 1.05, 0.36, 0), (("ah", "oo"), 1.25, 0.85, 0.3, 0.07)]
MOODS = {1: CHEERS, 2: TEASES, 3: SULKS, 4: WEEPS}


def emoticon(who, mood):
    own, head = (165, 0.98) if who == "Man" else (285, 1.16)
    return remark(MOODS[mood], own, head)


def heckle():
    """The call "Hey, batter batter!" from the stands."""
    hey = (("eh", "ee"), 1.1, 1.6, 0.36, 0)
    batter = [(("ah", "eh"), 1.35, 1.3, 0.13, 0.05), (("eh", "ah"), 1.15, 1.0, 0.16, 0.02)]
    syllables = [hey, *batter, *batter]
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
