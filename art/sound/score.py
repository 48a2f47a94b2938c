"""Reader for tunes. tunes/README.md explains their format."""
import re
from dataclasses import dataclass, field
from pathlib import Path

from harmony import STEPS, Chord, signature

NOTE = re.compile(r"([\^_=]?)([A-Ga-g])([,']*)")
# Strength of a usual note, and changes for the first in a bar, notes between beats, accents and ghost notes.
PLAIN, FIRST, BETWEEN, ACCENT, GHOST = 90, 6, -6, 16, -26


@dataclass
class Part:
    sound: str
    level: float = 0.0
    pan: float = 0.0
    low: int = 55
    length: float = 0.94
    room: float = 0.15


@dataclass
class Note:
    start: float  # in beats
    end: float
    pitch: int
    strength: int


@dataclass
class Tune:
    settings: dict = field(default_factory=dict)
    band: dict = field(default_factory=dict)
    sections: dict = field(default_factory=dict)
    play: list = field(default_factory=list)

    def number(self, name, otherwise=0):
        return float(self.settings.get(name, otherwise))

    @property
    def beats(self):
        return self.number("meter", 4) * sum(len(self.sections[name]["chords"]) for name in self.play)

    def notes(self, part):
        """Return all notes of a part, from the first bar to the last."""
        result, start = [], 0
        for name in self.play:
            chords, line = self.sections[name]["chords"], self.sections[name].get(part)
            for i, names in enumerate(chords):
                if line:
                    self.add_bar(result, part, line[i % len(line)], [Chord(chord) for chord in names], start)
                start += self.number("meter", 4)
        return [self.swung(note) for note in result]

    def add_bar(self, result, part, signs, chords, start):
        width = self.number("meter", 4) / len(signs)
        for i, sign in enumerate(signs):
            at = start + i * width
            if sign == "-":
                for note in result[-5:]:
                    if abs(note.end - at) < 1e-6:
                        note.end = at + width
                continue
            place = FIRST if i == 0 else BETWEEN if i * width % 1 else 0
            strength = PLAIN + place + (ACCENT if "!" in sign else GHOST if "?" in sign else 0)
            for pitch in self.pitches(part, sign.strip("!?"), chords[i * len(chords) // len(signs)]):
                result.append(Note(at, at + width, pitch, strength))

    def pitches(self, part, sign, chord):
        if sign == ".":
            return []
        if sign == "x":
            return chord.voiced(self.band[part].low)
        if sign.isdigit():
            return [chord.degree(int(digit), self.band[part].low) for digit in sign]
        if NOTE.sub("", sign):
            raise ValueError(f"{part} cannot play '{sign}'")
        return [self.pitch(*found) for found in NOTE.findall(sign)]

    def pitch(self, accidental, letter, octaves):
        in_key = signature(self.settings["key"]).get(letter.upper(), 0)
        shift = {"^": 1, "_": -1, "=": 0, "": in_key}[accidental]
        octave = (72 if letter.islower() else 60) + 12 * (octaves.count("'") - octaves.count(","))
        return octave + STEPS[letter.upper()] + shift

    def swung(self, note):
        """Return a note with swing, which delays the middle of every beat."""
        middle = 0.5 + self.number("swing")

        def moved(beat):
            whole, part = divmod(beat + 1e-9, 1)
            return whole + (part / 0.5 * middle if part < 0.5 else middle + (part - 0.5) / 0.5 * (1 - middle))
        return Note(moved(note.start), moved(note.end), note.pitch, note.strength)


class Reader:
    """A parser for the lines of a tune. A line without indentation opens a block, and indented lines belong to it."""

    def __init__(self):
        self.tune = Tune()
        self.lines = None  # of the open block
        self.written = set()  # parts written in this section; the others come from the section that it's based on

    def heading(self, word, rest):
        if word == "band":
            self.lines = self.tune.band
        elif word == "section":
            name, _, model = rest.partition(" like ")
            self.lines = self.tune.sections[name] = dict(self.tune.sections[model]) if model else {}
            self.written = set()
        elif word == "play":
            self.tune.play += rest.split()
        else:
            self.tune.settings[word] = rest

    def line(self, word, rest):
        if self.lines is self.tune.band:
            sound, *options = rest.split()
            self.lines[word] = Part(sound, **{name: float(value) for name, value in zip(options[::2], options[1::2])})
            self.lines[word].low = int(self.lines[word].low)
            return
        bars = [bar.split() for bar in rest.strip("| ").split("|")]
        before = self.lines[word] if word in self.written else []
        self.lines[word] = before + bars
        self.written.add(word)


def read(path):
    reader = Reader()
    for number, text in enumerate(Path(path).read_text().splitlines(), 1):
        if not text.strip() or text.startswith("#"):
            continue
        word, _, rest = text.strip().partition(" ")
        try:
            (reader.line if text[0] == " " else reader.heading)(word, rest.strip())
        except (KeyError, ValueError, TypeError) as error:
            raise ValueError(f"{path}, line {number}: {error!r}") from error
    return reader.tune
