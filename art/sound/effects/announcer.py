"""The announcer, heard through the stadium's loudspeakers."""
import tempfile
from pathlib import Path

import numpy as np

from files import read_ogg, run
from synth import band, count, drive, layer, room

BEFORE_VOWEL = 0.08  # seconds from the start of a word to its first vowel, so that a countdown sounds even


def announce(words, pitch=130, pace=1.1):
    """Return words from a free speech synthesizer, with the sound of loudspeakers and an echo from the field."""
    with tempfile.TemporaryDirectory() as folder:
        wave = Path(folder, "words.wav")
        run("flite", "-voice", "awb", "--setf", f"int_f0_target_mean={pitch}", "--setf", "int_f0_target_stddev=28",
            "--setf", f"duration_stretch={pace}", "-t", words, "-o", str(wave))
        spoken = read_ogg(wave).mean(1)
    loud = np.flatnonzero(np.abs(spoken) > 0.02 * np.abs(spoken).max())
    vowel = np.flatnonzero(np.abs(band(spoken, 250, 1000)) > 0.3 * np.abs(spoken).max())
    start = max(loud[0], vowel[0] - count(BEFORE_VOWEL))
    horn = drive(band(spoken[start:loud[-1] + count(0.03)], 250, 7000), 1.4)
    echo = band(horn, 400, 2400)
    return room(layer((0, 1, horn), (0.11, 0.12, echo), (0.23, 0.06, echo)), 0.9, 0.07)
