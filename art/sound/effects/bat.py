"""Bat, ball and mitt."""
import numpy as np

from synth import band, decay, drive, glide, layer, noise, room, sweep, swell, times, tone

WOOD = ((410, 0.55, 0.034), (1130, 1.0, 0.020), (1790, 0.75, 0.015), (2680, 0.7, 0.013), (3920, 0.5, 0.009))


def crack(strength):
    """The ball on the wood: a snap, the ring of the barrel, the weight behind it. 0 is a dull tick, 1 goes out."""
    length = 0.35
    snap = noise(length, 1800, 10000) * decay(length, 0.0025 + 0.004 * strength, 0.0002) * (0.5 + 1.6 * strength)
    barrel = sum(
        part * tone(pitch * (0.8 + 0.2 * strength), length) * decay(length, time * (0.6 + 0.5 * strength), 0.0003)
        for pitch, part, time in WOOD[:2 + round(3 * strength)])
    weight = tone(glide(170, 80, length, 0.2), length) * decay(length, 0.03 + 0.04 * strength)
    return drive(snap + barrel + weight * (0.3 + 0.35 * strength), 1.0 + 0.5 * strength)


def hit(strength):
    """A crack in the open park: the stands answer three times."""
    sound = crack(strength)
    answer = band(sound, 250, 2600)
    echoes = [(0.083, 0.20, answer), (0.151, 0.12, answer), (0.232, 0.07, answer)]
    return room(layer((0, 1, sound), *((at, part * strength, echo) for at, part, echo in echoes)), 0.7, 0.12)


def critical_hit():
    """The best hit there is: the crack, a deep blow under it and the air that it tears open."""
    blow = tone(glide(120, 38, 0.9, 0.4), 0.9, (1, 0.3)) * decay(0.9, 0.22, 0.004)
    air = sweep(0.8, 5000, 500, peak=0.08)
    shine = sum(tone(pitch, 1.1) * decay(1.1, 0.3, 0.01) for pitch in (1568, 1976, 2349, 3136))
    return room(layer((0, 1, crack(1)), (0.004, 0.55, blow), (0.01, 0.22, air), (0.03, 0.035, shine)), 1.0, 0.16)


def swing(weight=0.5):
    """The barrel cuts the air; the loudest moment is where the ball would be."""
    return sweep(0.26, 500, 1500 + 900 * weight, peak=0.36) * 0.8 + sweep(0.26, 180, 420, peak=0.4) * weight


def swing_and_miss():
    mitt = noise(0.12, 250, 2400) * decay(0.12, 0.014) + tone(glide(210, 110, 0.12), 0.12) * decay(0.12, 0.03)
    return room(layer((0, 0.8, swing(1)), (0.21, 1, mitt)), 0.4, 0.1)


def fast_pitch():
    """Comes out of the distance and is there."""
    return sweep(0.42, 700, 3400, peak=0.82) + 0.4 * sweep(0.42, 2500, 6500, peak=0.9)


def breaking_pitch():
    """The seams hum as the ball turns."""
    flutter = 1 + 0.55 * np.sin(2 * np.pi * 31 * times(0.55))
    hum = tone(glide(330, 250, 0.55, 0.9), 0.55, (1, 0.5, 0.2)) * swell(0.55, 0.7)
    return sweep(0.55, 600, 1900, peak=0.75) * flutter + 0.16 * hum * flutter


def steel_ball():
    ring = sum(part * tone(pitch, 0.9) * decay(0.9, time)
               for pitch, part, time in ((523, 0.7, 0.2), (1411, 1, 0.16), (2270, 0.6, 0.1), (3517, 0.4, 0.06)))
    return room(layer((0, 0.5, ring), (0, 0.8, tone(glide(130, 70, 0.3), 0.3) * decay(0.3, 0.08)),
                      (0.1, 0.5, sweep(0.4, 300, 900, peak=0.7))), 0.4, 0.1)


def tennis_ball():
    pock = tone(glide(620, 300, 0.2, 0.15), 0.2, (1, 0.3)) * decay(0.2, 0.028) + 0.4 * noise(0.2, 900, 3500) * decay(0.2, 0.008)
    return room(layer((0, 1, pock), (0.03, 0.35, sweep(0.35, 900, 2400, peak=0.6))), 0.3, 0.1)


def table_tennis_ball():
    def tick(pitch):
        return tone(pitch, 0.06, (1, 0.2, 0.35)) * decay(0.06, 0.008, 0.0004)
    return room(layer((0, 1, tick(1900)), (0.13, 0.8, tick(2050)), (0.23, 0.6, tick(2200)), (0.305, 0.45, tick(2350)),
                      (0.36, 0.3, tick(2500))), 0.25, 0.08)


def foul_pole():
    """A hollow steel pole, hit high up, that goes on singing."""
    length = 1.8
    ring = sum(part * tone(pitch * (1 + 0.0015 * np.sin(2 * np.pi * 5 * times(length))), length) * decay(length, time)
               for pitch, part, time in ((196, 0.7, 0.6), (541, 1, 0.5), (1058, 0.6, 0.35), (1747, 0.45, 0.2), (2601, 0.3, 0.1)))
    return room(layer((0, 1, ring), (0, 1.5, noise(0.03, 1500, 8000) * decay(0.03, 0.004))), 0.9, 0.14)
