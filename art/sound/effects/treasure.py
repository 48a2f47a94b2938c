"""Sounds of gold, gems, cards and boxes."""
import numpy as np

from effects.chimes import bell, phrase, pitch, ringing, riser
from synth import between, decay, glide, layer, noise, on_circle, room, scatter, sweep, swell, times, tone


def coin(height=1.0):
    """Two thin tones a fourth apart, like a coin that touches another."""
    first = sum(tone(pitch * height, 0.08, (1, 0, 0.3)) for pitch in (2093, 3350)) * decay(0.08, 0.03, 0.0004)
    second = sum(part * tone(pitch * height, 0.4) for pitch, part in ((2794, 1), (4480, 0.4), (7100, 0.2)))
    second *= decay(0.4, 0.09, 0.0004)
    return layer((0, 0.5, first), (0.055, 1, second))


def coins(many, length):
    return room(layer(*((length * i / many + between(0, 0.03), between(0.4, 1), coin(between(0.85, 1.15)))
                        for i in range(many))), 0.3, 0.08)


def counting(length, ticks):
    """A loop of ticks, for numbers that count up."""
    paper = 0.2 * noise(0.05, 4000, 9000) * decay(0.05, 0.003)
    tick = tone(1760, 0.05, (1, 0.3)) * decay(0.05, 0.008, 0.0004) + paper
    return on_circle(length, [(length * i / ticks, 1 if i % 2 == 0 else 0.7, tick) for i in range(ticks)])


def coin_stream(length=1.2):
    return on_circle(length, [(i * length / 18, between(0.6, 1), coin(between(0.9, 1.15))) for i in range(18)])


def gem(notes="E6 B6"):
    """Pure tones like glass, with a slow glimmer."""
    def glass(note):
        modes = ((1, 1, 0.22), (1.004, 0.6, 0.2), (2.76, 0.35, 0.08), (4.1, 0.15, 0.04))
        return sum(part * tone(pitch(note) * ratio, 0.8) * decay(0.8, time) for ratio, part, time in modes)
    return ringing(notes, 0.07, glass, size=0.6)


def card_turn(sparkles=False):
    flip = sweep(0.22, 900, 3800, peak=0.4) + 0.5 * sweep(0.22, 2500, 1200, peak=0.75)
    snap = noise(0.04, 1500, 7000) * decay(0.04, 0.004)
    parts = [(0, 0.6, flip), (0.2, 0.5, snap)]
    return layer(*parts, (0.12, 0.4, ringing("E6 G#6 B6 E7", 0.045, size=0.5))) if sparkles else layer(*parts)


def card_reveal(grade):
    """A phrase for a new card. grade: from 0 to 4; higher grades have more notes, more echo and a rush of air."""
    chords = ("A4+E5 A5", "D5+F#5 A5 D6", "E5+G#5 B5 E6 G#6", "F#5+A5 C#6 F#6 A6 C#7", "A5+C#6 E6 A6 C#7 E7 A7")
    ring = ringing(chords[grade], 0.075, length=0.8 + 0.25 * grade, size=0.5 + 0.2 * grade, amount=0.12 + 0.03 * grade)
    if grade < 2:
        return ring
    boom = tone(glide(140, 50, 0.7), 0.7) * decay(0.7, 0.16, 0.003)
    air = sweep(0.9 + 0.2 * grade, 1200, 7000, peak=0.15)
    return layer((0, 1, ring), (0, 0.25 * grade, boom), (0, 0.07 * grade, air))


def card_spin():
    """Cards that whirl round and come to rest."""
    turns = [(0.9 * (1 - (1 - i / 9) ** 1.6), 0.5 + 0.05 * i, sweep(0.14, 900, 3000, peak=0.5)) for i in range(9)]
    return room(layer(*turns, (0.95, 0.5, phrase("B5 E6", 0.06))), 0.5, 0.1)


def box_lands():
    """A box that falls into its place and bounces."""
    def knock(height):
        wood = tone(glide(240 * height, 130 * height, 0.18), 0.18, (1, 0.4)) * decay(0.18, 0.035)
        return wood + 0.4 * noise(0.18, 300, 2500) * decay(0.18, 0.008)
    fall = (0.08, 0.2, sweep(0.2, 1500, 500, peak=0.7))
    return room(layer(fall, (0.28, 1, knock(1)), (0.45, 0.45, knock(1.15)), (0.55, 0.2, knock(1.25))), 0.3, 0.08)


def level_up():
    """A rising tone that ends in a chord."""
    climb = riser(0.7, 220, 880)
    chord = ringing("C5+E5+G5 C6 E6 G6 C7", 0.06, length=1.3, size=1.0, amount=0.18)
    boom = tone(glide(150, 55, 0.6), 0.6) * decay(0.6, 0.13)
    return layer((0, 0.5, climb), (0.68, 1, chord), (0.68, 0.5, boom))


def firework(height):
    """A distant firework: a thin climb, the burst and the crackle."""
    climb = tone(glide(700 * height, 1500 * height, 0.55, 2), 0.55) * swell(0.55, 0.7) * 0.25
    burst = noise(1.1, 60, 900) * decay(1.1, 0.13, 0.002)
    crackle = scatter(45, 0.85, lambda: noise(0.02, 2500, 8000) * decay(0.02, 0.002), early=1.3, loud=(0.1, 0.5))
    return room(layer((0, 0.5, climb), (0.55, 1, burst), (0.62, 0.4, crackle)), 1.3, 0.2, 3000)


def gauge_fills():
    """Water that rises in a glass, with a bell at the end."""
    flutter = 0.75 + 0.25 * np.sin(2 * np.pi * 22 * times(0.36))
    rising = tone(glide(520, 1040, 0.36, 2), 0.36, (1, 0.35, 0.15)) * swell(0.36, 0.6, 0.7) * flutter
    return layer((0, 0.6, rising), (0.26, 0.5, bell("C7", 0.3)))
