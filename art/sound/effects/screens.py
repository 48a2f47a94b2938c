"""Buttons, popups and sliding pages. They are soft, because players hear them all the time."""
from effects.chimes import phrase, ringing, wood
from synth import decay, glide, layer, noise, room, sweep, tone


def click():
    """A fingertip on painted wood."""
    tap = tone(glide(620, 1140, 0.1, 0.3), 0.1, (1, 0.25)) * decay(0.1, 0.02, 0.0006)
    return tap + 0.12 * noise(0.1, 2500, 9000) * decay(0.1, 0.002)


def play_button():
    """Two warm notes and a turn of the pinwheel."""
    whirr = layer(*((0.05 + 0.045 * i, 0.25 - 0.03 * i, sweep(0.07, 1200, 2600)) for i in range(7)))
    return room(layer((0, 0.8, click()), (0.01, 1, phrase("G4+C5 G5", 0.08, wood)), (0, 0.6, whirr)), 0.35, 0.1)


def popup():
    """A bubble that comes up to the surface."""
    bubble = tone(glide(300, 660, 0.16, 0.6), 0.16, (1, 0.2)) * decay(0.16, 0.05, 0.006)
    return room(layer((0, 1, bubble), (0.05, 0.22, phrase("E5 A5", 0.05, wood))), 0.25, 0.07)


def slide():
    return sweep(0.2, 700, 2400, peak=0.35)


def slide_with_news():
    return room(layer((0, 0.5, sweep(0.32, 600, 2800, peak=0.5)), (0.2, 0.6, phrase("D5 G5 B5", 0.07, wood))), 0.4, 0.1)


def speech_bubble():
    pop = tone(glide(420, 980, 0.09, 0.5), 0.09) * decay(0.09, 0.025, 0.002)
    return layer((0, 1, pop), (0.07, 0.6, tone(glide(560, 1200, 0.08, 0.5), 0.08) * decay(0.08, 0.02, 0.002)))


def star(notes):
    return ringing(notes, 0.06, size=0.5)
