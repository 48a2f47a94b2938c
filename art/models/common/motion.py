"""Clips: key poses, the smooth way between them, and the moments at which the game is called."""
from dataclasses import dataclass, field

import numpy as np
from scipy.interpolate import PchipInterpolator

STEPS = 60                                      # solved poses per second


@dataclass
class Clip:
    name: str
    length: float
    keys: list                                  # (time, values); a value may be missing from some of them
    loop: bool = False
    events: list = field(default_factory=list)  # (time, what the game is to call, the bone that it is about)
    marks: dict = field(default_factory=dict)   # other moments worth knowing, such as the bat's contact with the ball
    turn: float = 0                             # of the whole figure, degrees: batters stand sideways
    wind: tuple = (0, 0, 0)                     # what blows the hair
    mood: list = field(default_factory=lambda: [(0, 1)])      # (time, value): 1 smiles, above it laughs, -1 is close to tears
    blinks: tuple = ()                          # when the eyes close; loops blink at their end

    def poses(self):
        """the values at every step; each follows its own curve, which never swings beyond its keys"""
        keys = self.keys
        if self.loop:
            keys = [(t - self.length, v) for t, v in keys] + keys + [(t + self.length, v) for t, v in keys]
        times = np.arange(round(self.length * STEPS) + 1) / STEPS
        curves = {}
        for name in sorted({name for _, values in keys for name in values}):
            known = [(t, values[name]) for t, values in keys if name in values]
            at, value = zip(*known)
            curves[name] = PchipInterpolator(at, value)(np.clip(times, at[0], at[-1])) if len(at) > 1 else np.full(len(times), value[0])
        return [{name: float(curve[i]) for name, curve in curves.items()} for i in range(len(times))]


def changed(base, **values):
    return {**base, **values}
