"""Small tuned instruments, for short phrases in menus and for scores."""
import numpy as np

from harmony import named
from synth import decay, glide, layer, noise, room, sweep, tone


def pitch(name):
    """Return the frequency of a note like "C5" or "F#4"."""
    return 440 * 2 ** ((named(name[:-1]) + 12 * (int(name[-1]) + 1) - 69) / 12)


def bell(note, length=0.9):
    f = pitch(note)
    return sum(part * tone(f * ratio, length) * decay(length, length * time)
               for ratio, part, time in ((1, 1, 0.28), (2.0, 0.45, 0.2), (3.01, 0.3, 0.12), (5.4, 0.18, 0.05)))


def wood(note, length=0.35):
    """A marimba bar: a round tone with a short knock."""
    f = pitch(note)
    return (tone(f, length) * decay(length, 0.09) + 0.35 * tone(f * 3.93, length) * decay(length, 0.02)
            + 0.12 * noise(length, 800, 4000) * decay(length, 0.003))


def brass(note, length=0.3):
    """A brass note, which gets brighter as it begins."""
    f = pitch(note)
    dull = tone(f * 1.001, length, [1 / n ** 1.6 for n in range(1, 9)])
    bright = tone(f, length, [1 / n ** 0.8 for n in range(1, 13)])
    return (dull + 0.5 * bright * decay(length, length * 0.6, 0.03)) * decay(length, length * 1.5, 0.015)


def phrase(notes, step, instrument=bell, length=None):
    """Return notes one after the other. `C4+E4` plays two at once, and `.` is a rest."""
    parts = []
    for i, names in enumerate(notes.split()):
        for name in names.split("+") if names != "." else ():
            parts.append((i * step, 0.6, instrument(name, length) if length else instrument(name)))
    return layer(*parts)


def ringing(notes, step, instrument=bell, length=None, size=0.7, amount=0.14):
    return room(phrase(notes, step, instrument, length), size, amount)


def riser(length, start, end):
    """Air and a tone that rise together."""
    return sweep(length, start * 2, end * 3, peak=0.9) * 0.5 + 0.3 * tone(
        glide(start, end, length, 2), length, (1, 0.4, 0.2)) * np.linspace(0, 1, len(sweep(length, 500, 900))) ** 1.5
