"""Sounds of bat, ball and mitt."""
from synth import band, decay, drive, glide, layer, noise, room, sweep, tone

WOOD = ((410, 0.55, 0.034), (1130, 1.0, 0.020), (1790, 0.75, 0.015), (2680, 0.7, 0.013), (3920, 0.5, 0.009))


def crack(strength):
    """A ball on the bat: a snap, the ring of the barrel and a low thud. strength: 0 is a dull tick, 1 a home run."""
    length = 0.35
    snap = noise(length, 1800, 10000) * decay(length, 0.0025 + 0.004 * strength, 0.0002) * (0.5 + 1.6 * strength)
    barrel = sum(
        part * tone(pitch * (0.8 + 0.2 * strength), length) * decay(length, time * (0.6 + 0.5 * strength), 0.0003)
        for pitch, part, time in WOOD[:2 + round(3 * strength)])
    weight = tone(glide(170, 80, length, 0.2), length) * decay(length, 0.03 + 0.04 * strength)
    return drive(snap + barrel + weight * (0.3 + 0.35 * strength), 1.0 + 0.5 * strength)


def hit(strength):
    """A ball on the bat in the open park, with three echoes from the stands."""
    sound = crack(strength)
    answer = band(sound, 250, 2600)
    echoes = [(0.083, 0.20, answer), (0.151, 0.12, answer), (0.232, 0.07, answer)]
    return room(layer((0, 1, sound), *((at, part * strength, echo) for at, part, echo in echoes)), 0.7, 0.12)


def critical_hit():
    """The best possible hit: the crack, a deep blow and a rush of air."""
    blow = tone(glide(160, 38, 0.9, 0.4), 0.9, (1, 0.5, 0.3)) * decay(0.9, 0.12, 0.004)
    air = sweep(0.8, 5000, 500, peak=0.08)
    shine = sum(tone(pitch, 1.1) * decay(1.1, 0.3, 0.01) for pitch in (1568, 1976, 2349, 3136))
    return room(layer((0, 1, crack(1)), (0.004, 0.25, blow), (0.01, 0.3, air), (0.03, 0.05, shine)), 1.0, 0.16)


def swing(weight=0.5):
    """The bat in the air. It's loudest when the bat would meet the ball."""
    return sweep(0.26, 500, 1500 + 900 * weight, peak=0.2) * 0.8 + sweep(0.26, 180, 420, peak=0.24) * weight


def leather():
    return noise(0.12, 250, 2400) * decay(0.12, 0.014) + tone(glide(210, 110, 0.12), 0.12) * decay(0.12, 0.03)


def swing_and_miss():
    return room(layer((0, 0.8, swing(1)), (0.21, 1, leather())), 0.4, 0.1)


def mitt():
    return room(leather(), 0.4, 0.1)


def far_hit():
    """The hit of another player, far down the field."""
    return room(band(hit(0.7), 250, 2000), 1.2, 0.3, 2000)
