"""The ball on its way to the plate, including the special pitches of some cards."""
import numpy as np

from effects.chimes import phrase, wood
from effects.crowd import voice
from synth import decay, glide, layer, noise, room, scatter, sweep, swell, times, tone


def fast_pitch():
    """A fast ball. It begins with a snap, so that players can time their swing by ear."""
    return sweep(0.5, 3400, 900, peak=0.05) + 0.4 * sweep(0.5, 6500, 2500, peak=0.04)


def breaking_pitch():
    """A breaking ball with humming seams."""
    flutter = 1 + 0.55 * np.cos(2 * np.pi * 31 * times(0.55))
    hum = tone(glide(330, 250, 0.55, 0.9), 0.55, (1, 0.5, 0.2)) * swell(0.55, 0.08)
    return (sweep(0.55, 1900, 600, peak=0.05) + 0.16 * hum) * flutter


def ball_appears():
    return room(layer((0, 0.5, sweep(0.18, 1200, 3000)), (0.06, 0.8, drop(520))), 0.3, 0.08)


def drop(pitch):
    """A small drop or bubble."""
    return tone(glide(pitch, pitch * 2.1, 0.09, 0.8), 0.09) * decay(0.09, 0.025, 0.003)


def steel_ball():
    plates = ((523, 0.7, 0.2), (1411, 1, 0.16), (2270, 0.6, 0.1), (3517, 0.4, 0.06))
    ring = sum(part * tone(pitch, 0.9) * decay(0.9, time) for pitch, part, time in plates)
    weight = tone(glide(130, 70, 0.3), 0.3) * decay(0.3, 0.08)
    return room(layer((0, 0.5, ring), (0, 0.8, weight), (0.1, 0.5, sweep(0.4, 300, 900, peak=0.7))), 0.4, 0.1)


def tennis_ball():
    felt = 0.4 * noise(0.2, 900, 3500) * decay(0.2, 0.008)
    pock = tone(glide(620, 300, 0.2, 0.15), 0.2, (1, 0.3)) * decay(0.2, 0.028)
    return room(layer((0, 1, pock + felt), (0.03, 0.35, sweep(0.35, 900, 2400, peak=0.6))), 0.3, 0.1)


def table_tennis_ball():
    """A ball that bounces away, faster and faster."""
    bounces = ((0, 1, 1900), (0.13, 0.8, 2050), (0.23, 0.6, 2200), (0.305, 0.45, 2350), (0.36, 0.3, 2500))
    ticks = [(at, loud, tone(pitch, 0.06, (1, 0.2, 0.35)) * decay(0.06, 0.008, 0.0004)) for at, loud, pitch in bounces]
    return room(layer(*ticks), 0.25, 0.08)


def ninja_ball():
    """A throwing star in the air, and a puff of smoke."""
    flutter = sweep(0.4, 3000, 5200, peak=0.6) * (0.5 + 0.5 * np.sin(2 * np.pi * 42 * times(0.4)))
    smoke = noise(0.3, 200, 1800) * decay(0.3, 0.06, 0.01)
    return room(layer((0, 0.8, flutter), (0.3, 0.7, smoke), (0, 0.4, phrase("E6 A6", 0.04, wood))), 0.4, 0.1)


def phantom_ball():
    """A voice that hums behind a wall."""
    length = 1.0
    pitch = glide(520, 390, length, 1.5) * (1 + 0.02 * np.sin(2 * np.pi * 6 * times(length)))
    return room(voice(("oo", "oh", "oo"), pitch, breath=0.1) * swell(length, 0.5, 0.8), 1.2, 0.3)


def flare_ball():
    return room(layer((0, 1, flames(0.8)), (0, 0.6, sweep(0.6, 500, 3000, peak=0.7))), 0.5, 0.1)


def flames(length):
    crackle = scatter(int(45 * length), length, lambda: noise(0.02, 1500, 7000) * decay(0.02, 0.002))
    return layer((0, 1, sweep(length, 300, 1200, width=0.9, peak=0.25)), (0, 0.3, crackle))
