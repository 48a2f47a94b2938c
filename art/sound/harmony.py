"""Notes, keys and chords by their names. A note is a number of semitones, and 60 is middle C."""
import re

STEPS = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}
SHARPS = ["F", "C", "G", "D", "A", "E", "B"]
MAJOR_KEYS = {"Gb": -6, "Db": -5, "Ab": -4, "Eb": -3, "Bb": -2, "F": -1, "C": 0,
              "G": 1, "D": 2, "A": 3, "E": 4, "B": 5, "F#": 6}
MINOR_KEYS = {"Eb": -6, "Bb": -5, "F": -4, "C": -3, "G": -2, "D": -1, "A": 0,
              "E": 1, "B": 2, "F#": 3, "C#": 4, "G#": 5}
CHORDS = {
    "": (0, 4, 7), "m": (0, 3, 7), "7": (0, 4, 7, 10), "m7": (0, 3, 7, 10), "maj7": (0, 4, 7, 11),
    "6": (0, 4, 7, 9), "m6": (0, 3, 7, 9), "add9": (0, 4, 7, 14), "9": (0, 4, 7, 10, 14), "sus4": (0, 5, 7),
    "sus2": (0, 2, 7), "7sus4": (0, 5, 7, 10), "dim": (0, 3, 6), "dim7": (0, 3, 6, 9), "m7b5": (0, 3, 6, 10),
    "+": (0, 4, 8), "5": (0, 7),
}


def signature(key):
    """Return the letters that a key raises (1) or lowers (-1)."""
    fifths = MINOR_KEYS[key[:-1]] if key.endswith("m") else MAJOR_KEYS[key]
    if fifths >= 0:
        return {letter: 1 for letter in SHARPS[:fifths]}
    return {letter: -1 for letter in SHARPS[fifths:]}


def named(letter):
    return STEPS[letter[0]] + letter.count("#") - letter.count("b")


class Chord:
    def __init__(self, name):
        root, kind, bass = re.fullmatch(r"([A-G][#b]?)([^/]*)(?:/([A-G][#b]?))?", name).groups()
        self.root = named(root) % 12
        self.bass = named(bass) % 12 if bass else self.root
        self.tones = CHORDS[kind]

    def voiced(self, lowest):
        """Return the tones of the chord, each as close above the lowest note as possible.

        This way neighbouring chords lie close together. Chords of four tones leave out the root, because the bass has it.
        """
        tones = self.tones if len(self.tones) < 4 else self.tones[1:]
        return sorted(lowest + (self.root + tone - lowest) % 12 for tone in tones)

    def degree(self, number, lowest):
        """Return a note by its degree: 1 is the bass note, 3 and 5 belong to the chord, 8 is the octave, others lie between."""
        if number == 1:
            return lowest + (self.bass - lowest) % 12
        root = lowest + (self.root - lowest) % 12
        seventh = next((tone for tone in self.tones if tone in (10, 11)), 10)
        return root + {2: 2, 3: self.tones[1], 4: 5, 5: self.tones[2] if len(self.tones) > 2 else 7,
                       6: 9, 7: seventh, 8: 12, 9: 14}[number]
