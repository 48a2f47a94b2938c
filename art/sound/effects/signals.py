"""Signals about the state of a match: home runs in a row, ranks, the last seconds."""
from effects.chimes import brass, phrase, ringing, wood
from effects.crowd import clap
from effects.treasure import coins
from synth import decay, layer, room, tone

STEPS = ("C5", "D5", "E5", "G5", "A5", "C6", "D6", "E6", "G6", "A6")
SONGS = ("C6+G6 . E6 G6 C7+E7", "G6 E6 C6 E6 G6+C7", "C6 D6 E6 G6 A6+C7+E7", "E6+C7 . E6+C7 G6 E7+C7")


def combo(number):
    """A phrase for home runs in a row. With each of them it gets higher, and more hands clap."""
    top = number - 2
    notes = " ".join(STEPS[max(0, top - 2 + i)] for i in range(2 + (number > 4) + (number > 7)))
    return call(notes, 0.075, number // 2, 0.5 + 0.05 * number)


def combo_song(number):
    """A short song for ten and more home runs in a row."""
    return layer((0, 1, call(SONGS[number], 0.09, 9, 1.0)), (0.36, 0.3, phrase("C5+G5", 1, brass, 0.4)))


def call(notes, step, hands, size):
    claps = [(0.09 * i, 0.28, clap()) for i in range(hands)]
    return room(layer((0, 1, phrase(notes, step)), (0, 0.8, phrase(notes, step, wood)), *claps), size, 0.13)


def last_seconds():
    return wood("A5", 0.3) + 0.5 * tone(880, 0.3, (1, 0.3)) * decay(0.3, 0.09)


def rank(first):
    return ringing("E5 G#5 B5 E6+G#6", 0.07, size=0.8) if first else ringing("B4 E5", 0.08, wood, size=0.4)


def gold_zone():
    return layer((0, 1, coins(7, 0.4)), (0, 1, ringing("C6 E6 G6 C7", 0.06)))
