"""Skills, tricks, landmarks and signals of a match."""
import numpy as np

from effects.chimes import bell, brass, phrase, ringing, riser, wood
from effects.crowd import clap, voice
from synth import band, between, count, decay, drive, glide, layer, noise, room, sweep, swell, times, tone


def bat_grows(monster):
    """Wood that stretches; the monster growls with it."""
    length = 0.9
    creak = tone(glide(95, 190, length, 2), length, [1 / n for n in range(1, 12)])
    creak = band(creak * (0.6 + 0.4 * np.sign(np.sin(2 * np.pi * 17 * times(length)))), 200, 2400) * swell(length, 0.8, 0.8)
    pop = layer((0, 1, phrase("G4 C5 E5", 0.05, wood)), (0, 0.7, tone(glide(90, 180, 0.3), 0.3) * decay(0.3, 0.09)))
    if monster:
        growl = drive(tone(glide(58, 82, 1.1, 1), 1.1, [1 / n ** 0.7 for n in range(1, 20)]) * (1 + 0.5 * np.sin(2 * np.pi * 26 * times(1.1))), 2)
        return room(layer((0, 0.5, creak), (0.1, 0.4, band(growl, 70, 1300) * swell(1.1, 0.5)), (0.85, 1, pop)), 0.6, 0.12)
    return room(layer((0, 0.5, creak), (0.85, 1, pop)), 0.4, 0.1)


def shield(armour):
    """A dome of light closes; armour adds plates of steel."""
    dome = sum(tone(glide(f * 0.94, f, 1.1, 0.4), 1.1) for f in (440, 554, 659, 880)) * decay(1.1, 0.35, 0.08)
    plates = [(0.08 * i, 0.5, bell(note, 0.5) + noise(0.5, 2000, 7000) * decay(0.5, 0.006)) for i, note in enumerate(("A5", "E5", "A4"))]
    return room(layer((0, 0.35, dome), (0, 0.4, sweep(0.5, 600, 4000, peak=0.7)), *(plates if armour else ())), 0.7, 0.15)


def combo_saved():
    """The thread nearly breaks, and holds."""
    return room(layer((0, 0.7, tone(glide(880, 440, 0.16), 0.16, (1, 0.4)) * decay(0.16, 0.05)),
                      (0.15, 1, phrase("A4+E5 A5", 0.07))), 0.5, 0.12)


def berserk():
    """A heart that beats twice, then fire."""
    beat = tone(glide(95, 42, 0.2), 0.2) * decay(0.2, 0.05, 0.003)
    return room(layer((0, 1, beat), (0.17, 0.8, beat), (0.3, 0.45, flames(1.0)), (0.3, 0.35, riser(0.5, 110, 330))), 0.6, 0.12)


def flames(length):
    crackle = layer(*((between(0, length - 0.03), between(0.2, 0.8), noise(0.02, 1500, 7000) * decay(0.02, 0.002)) for _ in range(int(45 * length))))
    fire = sweep(length, 300, 1200, width=0.9, peak=0.25)
    fire[:len(crackle)] += 0.3 * crackle[:len(fire)]
    return fire


def ink():
    """A full sack of it, on the glass."""
    drops = [(0.08 + between(0, 0.45), between(0.15, 0.4), drop(between(400, 900))) for _ in range(9)]
    return room(layer((0, 1, noise(0.3, 150, 1600) * decay(0.3, 0.05, 0.004)), (0, 0.8, drop(220)), *drops), 0.3, 0.08)


def drop(pitch):
    return tone(glide(pitch, pitch * 2.1, 0.09, 0.8), 0.09) * decay(0.09, 0.025, 0.003)


def glue():
    """It gives way, but it does not let go."""
    length = 0.8
    stretch = tone(260 + 130 * np.sin(2 * np.pi * 3.2 * times(length)) * np.linspace(0.3, 1, count(length)), length, (1, 0.6, 0.4, 0.2))
    return layer((0, 0.5, band(stretch, 250, 1500) * swell(length, 0.5)), (0.1, 0.3, drop(300)), (0.35, 0.4, drop(240)), (0.7, 0.7, drop(350)))


def ice():
    """Water freezes within a moment: cracks run through it, and it rings."""
    cracks = [(0.03 * i + between(0, 0.02), between(0.3, 0.8), noise(0.03, 2500, 9000) * decay(0.03, 0.004)) for i in range(12)]
    return room(layer(*cracks, (0.1, 0.5, phrase("E7 B6 F#7 C#7 G#7", 0.055, length=0.6)), (0, 0.3, sweep(0.5, 5000, 2000, peak=0.2))), 0.8, 0.16, 8000)


def ball_appears():
    return room(layer((0, 0.5, sweep(0.18, 1200, 3000)), (0.06, 0.8, drop(520))), 0.3, 0.08)


def ninja_ball():
    """A star through the air, a puff of smoke."""
    flutter = sweep(0.4, 3000, 5200, peak=0.6) * (0.5 + 0.5 * np.sin(2 * np.pi * 42 * times(0.4)))
    return room(layer((0, 0.8, flutter), (0.3, 0.7, noise(0.3, 200, 1800) * decay(0.3, 0.06, 0.01)), (0, 0.4, phrase("E6 A6", 0.04, wood))), 0.4, 0.1)


def phantom_ball():
    """Somebody hums behind the wall."""
    length = 1.0
    pitch = glide(520, 390, length, 1.5) * (1 + 0.02 * np.sin(2 * np.pi * 6 * times(length)))
    return room(voice(("oo", "oh", "oo"), pitch, breath=0.1) * swell(length, 0.5, 0.8), 1.2, 0.3)


def flare_ball():
    return room(layer((0, 1, flames(0.8)), (0, 0.6, sweep(0.6, 500, 3000, peak=0.7))), 0.5, 0.1)


def jeers():
    """A muted trumpet laughs, once down and once further."""
    def wah(low, high):
        length = 0.26
        horn = tone(glide(high, low, length, 1.2), length, [1 / n ** 0.6 for n in range(1, 14)])
        return band(horn, 500, 2200) * swell(length, 0.35, 0.6)
    return room(layer((0, 1, wah(392, 440)), (0.27, 1, wah(349, 392)), (0.54, 1, wah(262, 349))), 0.5, 0.1)


def strain():
    """Teeth together: the pitcher gives all he has."""
    length = 0.85
    pitch = glide(128, 215, length, 1.6) * (1 + 0.03 * np.sin(2 * np.pi * 23 * times(length)))
    return room(voice(("eh", "ee", "ah"), pitch, 0.92, breath=0.12) * swell(length, 0.75, 0.6), 0.4, 0.08)


def skill_used(attack):
    """Own skills rise, those against us come down."""
    notes = "A4 C#5 E5 A5" if attack else "A5 F5 C#5 A4"
    air = sweep(0.45, 700, 4200, peak=0.7) if attack else sweep(0.45, 4200, 500, peak=0.25)
    return room(layer((0, 0.45, air), (0.05, 1, phrase(notes, 0.055))), 0.5, 0.13)


def scoreboard_hit():
    """Straight into the lamps: glass, sparks and a short circuit."""
    glass = [(between(0, 0.35) ** 1.3, between(0.1, 0.5), tone(between(2200, 6500), 0.2) * decay(0.2, 0.03, 0.0005)) for _ in range(26)]
    buzz = band(np.sign(tone(60, 0.5)) * (between(0, 1) + np.sign(np.sin(times(0.5) * 83))), 300, 5000) * decay(0.5, 0.16)
    return room(layer((0, 1.2, noise(0.3, 100, 3000) * decay(0.3, 0.04)), *glass, (0.12, 0.15, buzz), (0.3, 0.4, phrase("C6 E6 G6 C7", 0.06))), 0.8, 0.13)


def box_hit():
    """Planks fly, and something in it rang."""
    planks = [(between(0, 0.22), between(0.3, 0.8), wood(note, 0.2)) for note in ("C4", "E4", "A3", "D4", "G3", "F4")]
    return room(layer((0, 1.2, noise(0.2, 200, 3500) * decay(0.2, 0.025)), *planks, (0.12, 0.4, phrase("G5 C6 E6", 0.055))), 0.5, 0.12)


def camera_moves():
    return sweep(0.6, 300, 2200, width=0.8, peak=0.55) + 0.4 * sweep(0.6, 90, 260, peak=0.5)


def tower_bell():
    """The old clock tower strikes, twice."""
    def strike(length):
        return sum(part * tone(262 * ratio, length) * decay(length, time, 0.002) for ratio, part, time in
                   ((0.5, 0.6, 1.0), (1, 0.7, 0.8), (1.19, 0.6, 0.6), (1.5, 0.35, 0.4), (2, 0.8, 0.45), (2.66, 0.3, 0.2), (4.1, 0.2, 0.1)))
    return room(layer((0, 1, strike(2.6)), (0.75, 0.9, strike(2.0))), 1.6, 0.2)


def mountain_horn():
    """A long wooden horn, and the mountains' answer."""
    def blow(notes):
        return phrase(notes, 0.26, lambda note: band(brass(note, 0.42), 80, 1300))
    return room(layer((0, 1, blow("F3 C4 F4 A4")), (1.15, 0.25, blow("C4 F4 A4"))), 1.8, 0.25, 2500)


def wheel_of_lights():
    """The Ferris wheel's organ plays a turn as its lamps go round."""
    def pipe(note):
        return brass(note, 0.16) * 0.4 + wood(note, 0.16) * 0.6
    return room(layer((0, 1, phrase("E5 A5 C6 A5 E6 C6 A5 E6 A6", 0.1, pipe)), (0, 0.35, phrase("A3 . E4 . A3 . E4 . A3+E4", 0.1, pipe))), 0.8, 0.16)


def lighthouse():
    """Two tones through the fog; gulls don't mind."""
    horn = sum(tone(f, 1.3, [1 / n for n in range(1, 9)]) for f in (110, 164.8))
    horn = band(horn, 60, 900) * np.minimum(times(1.3) / 0.08, 1) * np.minimum(times(1.3)[::-1] / 0.2, 1)
    gull = [(1.0 + 0.24 * i, 0.3, tone(glide(1500, 1050, 0.2, 1.4), 0.2, (1, 0.6, 0.4)) * swell(0.2, 0.3)) for i in range(3)]
    return room(layer((0, 1, horn / np.abs(horn).max()), *gull), 1.6, 0.2, 3000)


def windmill():
    """The sails speed up with a clatter of wood, and the chimes under the roof ring."""
    clatter, at, gap = [], 0.0, 0.2
    while at < 1.5:
        clatter.append((at, 0.6, wood("D4" if len(clatter) % 2 else "G3", 0.12)))
        clatter.append((at, 0.4, sweep(gap * 1.2, 400, 1300)))
        at, gap = at + gap, max(gap * 0.9, 0.07)
    return room(layer(*clatter, (0.7, 0.5, phrase("G5 D6 B5 G6 E6 B6", 0.12))), 0.8, 0.15)


def match_over():
    """The siren of the board, then a last chord of brass."""
    siren = band(tone(233, 0.9, [1 / n ** 0.7 for n in range(1, 14)]) + tone(277, 0.9, [1 / n ** 0.7 for n in range(1, 14)]), 200, 2600)
    siren *= np.minimum(times(0.9) / 0.03, 1) * np.minimum(times(0.9)[::-1] / 0.08, 1)
    chord = layer(*((0, 0.4, brass(note, 1.1)) for note in ("C4", "G4", "C5", "E5")))
    return room(layer((0, 0.16, siren), (0.95, 0.6, chord)), 1.3, 0.18)


def fanfare(notes, step, last):
    """Brass in short notes; the last chord stays."""
    chord = layer(*((0, 0.45, brass(note, 0.9)) for note in last.split("+")))
    short = phrase(notes, step, lambda note: brass(note, step * 0.9))
    return room(layer((0, 1, short), (len(notes.split()) * step, 1, chord)), 1.0, 0.16)


def combo(number):
    """Each step of a run is one tone higher, with hands that clap along; from ten on it is a small song."""
    scale = ("C5", "D5", "E5", "G5", "A5", "C6", "D6", "E6", "G6", "A6")
    if number < 10:
        top = number - 2
        notes = " ".join(scale[max(0, top - 2 + i)] for i in range(2 + (number > 4) + (number > 7)))
        hands = [(0.09 * i, 0.25, clap()) for i in range(number // 2)]
        return room(layer((0, 1, phrase(notes, 0.075)), (0, 0.8, phrase(notes, 0.075, wood)), *hands), 0.5 + 0.05 * number, 0.13)
    songs = ("C6+G6 . E6 G6 C7+E7", "G6 E6 C6 E6 G6+C7", "C6 D6 E6 G6 A6+C7+E7", "E6+C7 . E6+C7 G6 E7+C7")
    hands = [(0.09 * i, 0.3, clap()) for i in range(9)]
    return room(layer((0, 1, phrase(songs[number - 10], 0.09)), (0, 0.8, phrase(songs[number - 10], 0.09, wood)),
                      (0.36, 0.4, brass("C5", 0.4) + brass("G5", 0.4)), *hands), 1.0, 0.16)


def beep(note, length=0.18):
    return wood(note, 0.3) + 0.5 * tone(880 if note == "A5" else 440, 0.3, (1, 0.3)) * decay(0.3, length / 2)


def rank(first):
    return ringing("E5 G#5 B5 E6+G#6", 0.07, size=0.8) if first else ringing("B4 E5", 0.08, wood, size=0.4)
