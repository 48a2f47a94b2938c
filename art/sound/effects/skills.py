"""Effects of the cards' skills on bats, batters and pitchers."""
import numpy as np

from effects.chimes import bell, phrase, riser, wood
from effects.crowd import voice
from effects.pitches import drop, flames
from synth import band, between, count, decay, drive, glide, layer, noise, room, scatter, sweep, swell, times, tone


def skill_used(attack):
    """A phrase that rises for the player's own skills, and falls for those against the player."""
    notes = "A4 C#5 E5 A5" if attack else "A5 F5 C#5 A4"
    air = sweep(0.45, 700, 4200, peak=0.7) if attack else sweep(0.45, 4200, 500, peak=0.25)
    return room(layer((0, 0.45, air), (0.05, 1, phrase(notes, 0.055))), 0.5, 0.13)


def bat_grows(monster):
    """Wood that stretches, with a growl for the monster bat."""
    length = 0.9
    grain = 0.6 + 0.4 * np.sign(np.sin(2 * np.pi * 17 * times(length)))
    creak = band(tone(glide(95, 190, length, 2), length, [1 / n for n in range(1, 12)]) * grain, 200, 2400)
    full = layer((0, 1, phrase("G4 C5 E5", 0.05, wood)), (0, 0.7, tone(glide(90, 180, 0.3), 0.3) * decay(0.3, 0.09)))
    parts = [(0, 0.5, creak * swell(length, 0.8, 0.8)), (0.85, 1, full)]
    return room(layer(*parts, (0.1, 0.4, growl(1.1))) if monster else layer(*parts), 0.5, 0.1)


def growl(length):
    throat = tone(glide(58, 82, length, 1), length, [1 / n ** 0.7 for n in range(1, 20)])
    rattle = 1 + 0.5 * np.sin(2 * np.pi * 26 * times(length))
    return band(drive(throat * rattle, 2), 70, 1300) * swell(length, 0.5)


def shield(armour):
    """A dome of light that closes. Armour adds plates of steel."""
    dome = sum(tone(glide(pitch * 0.94, pitch, 1.1, 0.4), 1.1) for pitch in (440, 554, 659, 880))
    parts = [(0, 0.35, dome * decay(1.1, 0.35, 0.08)), (0, 0.4, sweep(0.5, 600, 4000, peak=0.7))]
    for i, note in enumerate(("A5", "E5", "A4") if armour else ()):
        parts.append((0.08 * i, 0.5, bell(note, 0.5) + noise(0.5, 2000, 7000) * decay(0.5, 0.006)))
    return room(layer(*parts), 0.7, 0.15)


def combo_saved():
    """A thread that nearly breaks, but holds."""
    slip = tone(glide(880, 440, 0.16), 0.16, (1, 0.4)) * decay(0.16, 0.05)
    return room(layer((0, 0.7, slip), (0.15, 1, phrase("A4+E5 A5", 0.07))), 0.5, 0.12)


def berserk():
    """Two heartbeats, then fire."""
    beat = tone(glide(120, 55, 0.2), 0.2, (1, 0.4, 0.2)) * decay(0.2, 0.05, 0.003)
    rage = layer((0, 0.8, flames(1.0)), (0, 0.5, riser(0.5, 110, 330)))
    return room(layer((0, 1, beat), (0.17, 0.8, beat), (0.3, 1, rage)), 0.6, 0.12)


def ink():
    """A splash of ink on glass."""
    splash = noise(0.3, 150, 1600) * decay(0.3, 0.05, 0.004)
    drops = scatter(9, 0.45, lambda: drop(between(400, 900)), loud=(0.15, 0.4))
    return room(layer((0, 1, splash), (0, 0.8, drop(220)), (0.08, 1, drops)), 0.3, 0.08)


def glue():
    """Glue that stretches, but doesn't let go."""
    length = 0.8
    pull = 260 + 130 * np.sin(2 * np.pi * 3.2 * times(length)) * np.linspace(0.3, 1, count(length))
    stretch = band(tone(pull, length, (1, 0.6, 0.4, 0.2)), 250, 1500) * swell(length, 0.5)
    return layer((0, 0.5, stretch), (0.1, 0.3, drop(300)), (0.35, 0.4, drop(240)), (0.7, 0.7, drop(350)))


def ice():
    """Water that freezes in a moment: cracks and a ring."""
    cracks = scatter(12, 0.36, lambda: noise(0.03, 2500, 9000) * decay(0.03, 0.004))
    crystals = phrase("E7 B6 F#7 C#7 G#7", 0.055, length=0.6)
    wind = sweep(0.5, 5000, 2000, peak=0.2)
    return room(layer((0, 1, cracks), (0.1, 0.5, crystals), (0, 0.3, wind)), 0.8, 0.16, 8000)


def jeers():
    """A muted trumpet that laughs, lower each time."""
    def wah(low, high):
        horn = tone(glide(high, low, 0.26, 1.2), 0.26, [1 / n ** 0.6 for n in range(1, 14)])
        return band(horn, 500, 2200) * swell(0.26, 0.35, 0.6)
    return room(layer((0, 1, wah(392, 440)), (0.27, 1, wah(349, 392)), (0.54, 1, wah(262, 349))), 0.5, 0.1)


def strain():
    """A pitcher who throws with all his strength, through clenched teeth."""
    length = 0.85
    pitch = glide(128, 215, length, 1.6) * (1 + 0.03 * np.sin(2 * np.pi * 23 * times(length)))
    return room(voice(("eh", "ee", "ah"), pitch, 0.92, breath=0.12) * swell(length, 0.75, 0.6), 0.4, 0.08)
