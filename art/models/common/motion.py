"""Animation clips: key poses, the interpolation between them, and events for the game."""
from dataclasses import dataclass, field

import numpy as np
from scipy.interpolate import PchipInterpolator

STEPS = 60                                      # poses per second


@dataclass
class Clip:
    name: str
    length: float
    keys: list                                  # (time, values); a key can omit values
    loop: bool = False
    events: list = field(default_factory=list)  # (time, method that the game calls, bone if the event needs one)
    marks: dict = field(default_factory=dict)   # other times in the clip, such as the bat's contact with the ball
    turn: float = 0                             # rotation of the whole figure in degrees; batters stand sideways
    wind: tuple = (0, 0, 0)                     # wind that moves the hair
    mood: list = field(default_factory=lambda: [(0, 1)])      # (time, value): 1 smiles, higher values laugh, -1 is close to tears
    blinks: tuple = ()                          # times at which the eyes close; by default, loops blink at their end

    def poses(self):
        """Return the values at every step, interpolated without overshooting the keys."""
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
