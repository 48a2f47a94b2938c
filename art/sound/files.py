"""Sound files, read and written with ffmpeg."""
import subprocess
from pathlib import Path

import numpy as np

from synth import RATE

SOUNDS = Path(__file__).resolve().parents[2] / "content/art/Sound"


def write_ogg(name, sound, quality):
    """Write a sound into the game's content. The same samples always give the same bytes, so unchanged sounds cause no diff."""
    path = SOUNDS / f"{name}.ogg"
    path.parent.mkdir(parents=True, exist_ok=True)
    channels = "1" if sound.ndim == 1 else "2"
    run("ffmpeg", "-y", "-loglevel", "error", "-f", "f32le", "-ar", str(RATE), "-ac", channels, "-i", "-",
        "-c:a", "libvorbis", "-q:a", str(quality), "-flags", "+bitexact", "-fflags", "+bitexact",
        "-map_metadata", "-1", str(path), data=sound.astype("<f4").tobytes())
    return path


def read_ogg(path):
    raw = run("ffmpeg", "-loglevel", "error", "-i", str(path), "-f", "f32le", "-ac", "2", "-ar", str(RATE), "-")
    return np.frombuffer(raw, "<f4").reshape(-1, 2)


def run(*command, data=None):
    return subprocess.run(command, input=data, stdout=subprocess.PIPE, check=True).stdout
