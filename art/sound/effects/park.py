"""Sounds of things in the parks: boxes, the scoreboard, the foul pole, and each park's landmark."""
import numpy as np

import synth
from effects.chimes import brass, phrase, wood
from synth import band, between, decay, drive, glide, layer, noise, room, scatter, sweep, swell, times, tone


def box_hit():
    """A box that breaks, while something in it rings."""
    planks = scatter(6, 0.22, lambda: wood(synth.chance.choice(["C4", "E4", "A3", "D4", "G3"]), 0.2))
    burst = noise(0.2, 200, 3500) * decay(0.2, 0.025)
    return room(layer((0, 1.2, burst), (0, 1, planks), (0.12, 0.4, phrase("G5 C6 E6", 0.055))), 0.5, 0.12)


def scoreboard_hit():
    """A ball in the lamps of the scoreboard: glass, sparks and a short circuit."""
    def splinter():
        return tone(between(2200, 6500), 0.2) * decay(0.2, 0.03, 0.0005)
    glass = scatter(26, 0.35, splinter, early=1.3, loud=(0.1, 0.5))
    buzz = band(np.sign(tone(60, 0.5)) + np.sign(np.sin(times(0.5) * 83)), 300, 5000) * decay(0.5, 0.16)
    burst = noise(0.3, 100, 3000) * decay(0.3, 0.04)
    prize = phrase("C6 E6 G6 C7", 0.06)
    return room(layer((0, 1.2, burst), (0, 1, glass), (0.12, 0.15, buzz), (0.3, 0.4, prize)), 0.8, 0.13)


def foul_pole():
    """A hollow steel pole that keeps ringing."""
    length = 1.8
    waver = 1 + 0.0015 * np.sin(2 * np.pi * 5 * times(length))
    modes = ((196, 0.7, 0.6), (541, 1, 0.5), (1058, 0.6, 0.35), (1747, 0.45, 0.2), (2601, 0.3, 0.1))
    ring = sum(part * tone(pitch * waver, length) * decay(length, time) for pitch, part, time in modes)
    return room(layer((0, 1, ring), (0, 1.5, noise(0.03, 1500, 8000) * decay(0.03, 0.004))), 0.9, 0.14)


def camera_moves():
    return sweep(0.6, 300, 2200, width=0.8, peak=0.55) + 0.4 * sweep(0.6, 90, 260, peak=0.5)


def snowball():
    """A snowball that rolls nearer for 4.3 seconds, with faster and harder bumps."""
    length = 4.3
    at = times(length) / length
    deep, middle, high = noise(length, 35, 110), noise(length, 90, 380), noise(length, 500, 2500)
    rumble = deep * at ** 1.5 + 0.6 * middle * at ** 2.5 + 0.15 * high * at ** 4
    bumps, place, gap = [], 0.1, 0.42
    while place < length - 0.25:
        thud = tone(glide(95, 48, 0.22), 0.22, (1, 0.5, 0.25)) * decay(0.22, 0.07)
        bumps.append((place, 0.2 + 0.8 * (place / length) ** 1.5, thud))
        place, gap = place + gap, max(gap * 0.91, 0.1)
    return drive(layer((0, 1.6, rumble / np.abs(rumble).max()), *bumps), 1.6)


def tower_bell():
    """Two strikes of the old clock tower."""
    modes = ((0.5, 0.6, 1.0), (1, 0.7, 0.8), (1.19, 0.6, 0.6), (1.5, 0.35, 0.4),
             (2, 0.8, 0.45), (2.66, 0.3, 0.2), (4.1, 0.2, 0.1))
    strike = sum(part * tone(262 * ratio, 2.4) * decay(2.4, time, 0.002) for ratio, part, time in modes)
    return room(layer((0, 1, strike), (0.75, 0.9, strike)), 1.6, 0.2)


def mountain_horn():
    """A long wooden horn with an echo from the mountains."""
    def blow(notes):
        return phrase(notes, 0.26, lambda note: band(brass(note, 0.42), 80, 1300))
    return room(layer((0, 1, blow("F3 C4 F4 A4")), (1.15, 0.25, blow("C4 F4 A4"))), 1.8, 0.25, 2500)


def wheel_of_lights():
    """A phrase from the Ferris wheel's organ."""
    def pipe(note):
        return brass(note, 0.16) * 0.4 + wood(note, 0.16) * 0.6
    high, low = "E5 A5 C6 A5 E6 C6 A5 E6 A6", "A3 . E4 . A3 . E4 . A3+E4"
    return room(layer((0, 1, phrase(high, 0.1, pipe)), (0, 0.35, phrase(low, 0.1, pipe))), 0.8, 0.16)


def lighthouse():
    """A foghorn with two tones, and gulls."""
    length = 1.3
    horn = band(sum(tone(pitch, length, [1 / n for n in range(1, 9)]) for pitch in (110, 164.8)), 60, 900)
    horn *= np.minimum(times(length) / 0.08, 1) * np.minimum(times(length)[::-1] / 0.2, 1)
    cry = tone(glide(1500, 1050, 0.2, 1.4), 0.2, (1, 0.6, 0.4)) * swell(0.2, 0.3)
    gulls = [(1.0 + 0.24 * i, 0.3, cry) for i in range(3)]
    return room(layer((0, 1, horn / np.abs(horn).max()), *gulls), 1.6, 0.2, 3000)


def windmill():
    """Sails that speed up with a clatter of wood, and chimes."""
    sails, at, gap = [], 0.0, 0.2
    while at < 1.5:
        sails.append((at, 0.6, wood("D4" if len(sails) % 4 else "G3", 0.12)))
        sails.append((at, 0.4, sweep(gap * 1.2, 400, 1300)))
        at, gap = at + gap, max(gap * 0.9, 0.07)
    return room(layer(*sails, (0.7, 0.5, phrase("G5 D6 B5 G6 E6 B6", 0.12))), 0.8, 0.15)
