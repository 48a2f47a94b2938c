"""The people in the stands, made of many single synthetic voices and claps."""
import numpy as np

import synth
from synth import band, between, count, decay, noise, on_circle, stereo, swell, times

# The resonances of a mouth: frequency, width, strength.
VOWELS = {
    "ah": ((730, 90, 1.0), (1150, 110, 0.55), (2500, 170, 0.28), (3400, 250, 0.12)),
    "oh": ((500, 80, 1.0), (860, 100, 0.45), (2450, 170, 0.10), (3300, 250, 0.05)),
    "oo": ((340, 70, 1.0), (780, 100, 0.25), (2300, 170, 0.04), (3200, 250, 0.02)),
    "eh": ((540, 80, 1.0), (1800, 120, 0.50), (2500, 170, 0.30), (3500, 250, 0.14)),
    "ee": ((300, 60, 1.0), (2200, 140, 0.35), (2950, 180, 0.30), (3600, 250, 0.16)),
}


def voice(vowels, pitch, head=1.0, breath=0.03):
    """Return a voice that follows a pitch curve, while the mouth moves from one vowel to the next."""
    samples = len(pitch)
    phase = 2 * np.pi * np.cumsum(pitch) / synth.RATE
    at = np.linspace(0, len(vowels) - 1, samples)
    mean = float(np.mean(pitch))
    sound = np.zeros(samples)
    for number in range(1, int(4200 / mean) + 1):
        strengths = [resonance(VOWELS[vowel], number * mean, head) + 0.015 / number for vowel in vowels]
        if max(strengths) > 0.01:
            sound += np.interp(at, range(len(vowels)), strengths) * np.sin(number * phase)
    return sound / np.abs(sound).max() + breath * noise(samples / synth.RATE, 1500, 6000)


def resonance(vowel, frequency, head):
    return sum(part * np.exp(-((frequency - centre * head) / (2.2 * width)) ** 2) for centre, width, part in vowel)


def call(vowels, length, rise):
    """One random person: a man, a woman or a child, with a wavering voice."""
    at = np.linspace(0, 1, count(length))
    low = synth.chance.choice([between(140, 230), between(250, 430)])
    waver = 0.012 * np.sin(2 * np.pi * between(4.5, 6.5) * at * length + between(0, 6))
    return voice(vowels, low * (1 + rise * at + waver), between(0.88, 1.2)) * swell(length, between(0.15, 0.5), 0.7)


def clap():
    palms = np.sin(times(0.03) * between(5600, 12000))
    return noise(0.03, 700, 5000) * decay(0.03, between(0.003, 0.007), 0.0003) * palms


def whistle(length):
    """A whistle through two fingers: up, down and up."""
    at = np.linspace(0, 1, count(length))
    pitch = between(1900, 2500) * (1 + 0.22 * np.sin(np.pi * at * between(1.2, 2.2)))
    return np.sin(2 * np.pi * np.cumsum(pitch) / synth.RATE) * swell(length, 0.3, 0.6)


def roar(length, low=260, high=1500, circle=False):
    """So many voices that no single one can be heard."""
    samples = count(length)
    wide = synth.chance.standard_normal((samples, 2))
    rumble = band(wide, low, high, circle) + 0.3 * band(wide, high, 4200, circle)
    return rumble / rumble.std()


def ambience(length=12.0):
    """A loop of the waiting crowd: talk, a few calls and claps."""
    def somewhere(sound):
        return stereo(sound, between(-0.9, 0.9))

    parts = []
    for vowels, many in ((("ah", "oh"), 50), (("eh", "ah"), 40), (("oh",), 25)):
        for _ in range(many):
            talk = call(vowels, between(0.4, 1.3), between(-0.2, 0.25))
            parts.append((between(0, length), between(0.03, 0.09), somewhere(talk)))
    parts += [(between(0, length), between(0.02, 0.08), somewhere(clap())) for _ in range(90)]
    turn = 2 * np.pi * times(length) / length
    waves = 1 + 0.14 * np.sin(turn) + 0.08 * np.sin(3 * turn + 1)
    return on_circle(length, [(0, 0.17 * waves[:, None], roar(length, 200, 1100, circle=True)), *parts])


def reaction(length, vowels, people=40, rise=0.1, hands=0, whistles=0, peak=0.15, body=0.2):
    """The reaction of the whole crowd. The vowels and the way the voices move make it joy, awe or pity."""
    out = np.zeros((count(length), 2))

    def add(at, strength, sound):
        sound = stereo(sound, between(-0.9, 0.9))[:len(out) - count(at)]
        out[count(at):count(at) + len(sound)] += strength * sound

    for _ in range(people):
        start = abs(synth.chance.normal(0, 0.06 + peak * 0.3))
        shout = call(vowels, between(0.5, 0.8) * length, rise * between(0.5, 1.5))
        add(min(start, length / 3), between(0.05, 0.14), shout)
    for _ in range(int(hands * length)):
        add(length * synth.chance.beta(1.6, 1.8), between(0.04, 0.13), clap())
    for _ in range(whistles):
        add(between(0.1, 0.5) * length, between(0.04, 0.08), whistle(between(0.35, 0.7)))
    out += roar(length) * body * swell(length, peak, 0.8)[:, None]
    ending = np.minimum(times(length)[::-1] / (length * 0.45), 1) ** 1.5
    return np.tanh(out * np.minimum(times(length) / 0.03, 1)[:, None] * ending[:, None] * 1.2)


def cheer(length, size=1.0):
    return reaction(length, ("eh", "ah"), people=round(25 + 45 * size), rise=0.15 + 0.1 * size,
                    hands=25 + 20 * size, whistles=round(5 * size), body=0.2)


def sigh(length, people):
    """The crowd's disappointment after a near miss."""
    return reaction(length, ("ah", "oh"), people, rise=-0.3, body=0.13)


def welcome():
    return reaction(5.0, ("oh", "ah"), people=60, rise=0.2, hands=45, whistles=4, peak=0.45)


def held_breath(length=2.0, people=50):
    """The crowd while the ball is in the air and could become a home run."""
    return reaction(length, ("oh", "oo"), people, rise=0.35, peak=0.55, body=0.12)
