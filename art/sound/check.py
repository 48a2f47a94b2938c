"""Script that measures all sounds, and checks the tunes for wrong notes and copied melodies."""
import sys
from itertools import combinations
from pathlib import Path

import numpy as np

import loudness
import score
from catalogue import LOOPS
from files import SOUNDS, read_ogg
from harmony import Chord
from midi import DRUMS
from synth import RATE

TUNES = Path(__file__).parent / "tunes"
PHRASE = 6  # this many notes with the same steps and rhythm count as the same melody


def main():
    tunes = [score.read(path) for path in sorted(TUNES.rglob("*.tune"))]
    print(f"{'file':44} {'s':>6} {'LUFS':>6} {'0.4 s':>6} {'peak':>6} {'seam':>6} {'KB':>5}")
    going_round = {tune.settings["file"] for tune in tunes if "once" not in tune.settings} | set(LOOPS)
    for path in sorted(SOUNDS.rglob("*.ogg")):
        measure(path, going_round)
    faults = [fault for tune in tunes for fault in unplayable(tune) + clashes(tune)] + borrowed(tunes)
    print(*faults, sep="\n")
    sys.exit(bool(faults))


def measure(path, going_round):
    name, sound = str(path.relative_to(SOUNDS).with_suffix("")), read_ogg(path).astype(float)
    if np.array_equal(sound[:, 0], sound[:, 1]):
        sound *= 2 ** 0.5  # the game plays a mono file at full volume on both sides, while ffmpeg makes it quieter
    seam = ""
    if name in going_round:  # the step at the seam relative to the other steps; above 1, a click can be heard
        steps = np.abs(np.diff(sound, axis=0)).max(1)
        seam = f"{np.abs(sound[0] - sound[-1]).max() / np.percentile(steps, 99):.2f}"
    peak = 20 * np.log10(np.abs(sound).max())
    print(f"{name:44} {len(sound) / RATE:6.2f} {loudness.average(sound):6.1f} {loudness.loudest(sound):6.1f}"
          f" {peak:6.1f} {seam:>6} {path.stat().st_size / 1000:5.0f}")


def unplayable(tune):
    """Return lines for parts that don't exist, or that stop in the middle of a section."""
    return [f"{tune.settings['file']}: {part} in {name}" for name, section in tune.sections.items()
            for part, line in section.items()
            if part != "chords" and (part not in tune.band or len(section["chords"]) % len(line))]


def melodies(tune):
    """Return the notes of all parts that have a melody, and not only chords or drums."""
    written = {part for section in tune.sections.values() for part, line in section.items()
               if any(sign[0] in "ABCDEFGabcdefg^_=" for bar in line for sign in bar)}
    return {part: tune.notes(part) for part in tune.band if part in written and tune.band[part].sound not in DRUMS}


def clashes(tune):
    """Return notes that clash with the chord: held for two beats, not in the chord, and a semitone from one of its tones."""
    faults, meter = [], tune.number("meter", 4)
    bars = [bar for name in tune.play for bar in tune.sections[name]["chords"]]
    for part, notes in melodies(tune).items():
        for note in notes:
            bar, at = divmod(note.start + 0.01, meter)
            names = bars[int(bar)]
            chord = Chord(names[int(at * len(names) / meter)])
            tones = {(chord.root + tone) % 12 for tone in chord.tones} | {chord.bass}
            beside = {(note.pitch + 1) % 12, (note.pitch - 1) % 12} & tones
            if note.end - note.start > 1.9 and note.pitch % 12 not in tones and beside:
                faults.append(f"{tune.settings['file']}: {part} in bar {int(bar) + 1} against {names}")
    return faults


def borrowed(tunes):
    phrases = {tune.settings["file"]: set().union(*map(phrases_of, melodies(tune).values())) for tune in tunes}
    return [f"{one} and {other} share a melody"
            for one, other in combinations(phrases, 2) if phrases[one] & phrases[other]]


def phrases_of(notes):
    steps = [(after.pitch - note.pitch, round(2 * (after.start - note.start)))
             for note, after in zip(notes, notes[1:])]
    runs = [tuple(steps[i:i + PHRASE]) for i in range(len(steps) - PHRASE + 1)]
    return {run for run in runs if any(step for step, _ in run)}


if __name__ == "__main__":
    main()
