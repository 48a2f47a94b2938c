"""Script that makes all sounds and tunes, or those whose names contain one of the given words."""
import sys
import zlib
from pathlib import Path

import numpy as np

import catalogue
import loudness
import orchestra
import score
import synth
from files import write_ogg

TUNES = Path(__file__).parent / "tunes"
MUSIC_LEVEL = -20


def main(words):
    names = [score.read(path).settings["file"] for path in TUNES.rglob("*.tune")] + list(catalogue.SOUNDS)
    if unknown := [word for word in words if not any(wanted(name, [word]) for name in names)]:
        sys.exit(f"No sound or tune has a name that contains {' or '.join(unknown)}.")
    for path in sorted(TUNES.rglob("*.tune")):
        tune = score.read(path)
        if wanted(tune.settings["file"], words):
            make_tune(tune)
    for name, (level, recipe) in catalogue.SOUNDS.items():
        if wanted(name, words):
            for take in range(catalogue.TAKES if name in catalogue.REPEATED else 1):
                make_sound(name + (f"_{take + 1}" if take else ""), level, recipe)


def wanted(name, words):
    return not words or any(word.lower() in name.lower() for word in words)


def make_tune(tune):
    name, loops = tune.settings["file"], tune.settings.get("once") != "yes"
    synth.reseed(zlib.crc32(name.encode()))
    sound = orchestra.perform(tune)
    if crowd := tune.settings.get("crowd"):
        people = loudness.bring_to(catalogue.CROWDS[crowd](), loudness.average(sound) - 5, loudness.average)
        sound = synth.layer((0, 1, sound), (0.4, 1, people))
    level = tune.number("loudness", MUSIC_LEVEL)
    sound = sound if loops else without_silence(sound)
    report(name, loudness.bring_to(sound, level, loudness.average, loops), quality=2.5)


def make_sound(name, level, recipe):
    synth.reseed(zlib.crc32(name.encode()))
    loops = name in catalogue.LOOPS
    sound = recipe() if loops else without_silence(recipe())
    report(name, loudness.bring_to(sound, level, loudness.loudest, loops), quality=3)


def without_silence(sound):
    """Cut off the end of an effect that can't be heard, so that its channel is free for the next one."""
    strength = np.abs(sound) if sound.ndim == 1 else np.abs(sound).max(1)
    end = np.flatnonzero(strength > strength.max() / 400)[-1] + 1
    ending = np.minimum(np.arange(end)[::-1] / min(end, synth.count(0.02)), 1)
    return sound[:end] * (ending if sound.ndim == 1 else ending[:, None])


def report(name, sound, quality):
    path = write_ogg(name, sound, quality)
    print(f"{name:52} {len(sound) / synth.RATE:6.2f} s {path.stat().st_size / 1000:6.0f} KB", flush=True)


if __name__ == "__main__":
    main(sys.argv[1:])
