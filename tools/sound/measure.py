#!/usr/bin/python3
"""Ears for someone who cannot listen. Needs python3-numpy, -scipy, -matplotlib and sox.

measure.py FILE...          seconds, loudness, peak, DC, seam, brightness; pictures of the first eight in measure.png
measure.py table FOLDER     one line for each sound of an index whose facts are suspect
measure.py engines FOLDER   which engines sound most alike
measure.py drive FOLDER NAME IDLE LIMIT   plays an engine as the game does: drive_NAME.wav and .png
"""
import subprocess
import sys
import wave

import numpy as np
from scipy.signal import lfilter

RATE = 48000


def load(path):
    raw = subprocess.run(["sox", path, "-t", "f32", "-r", str(RATE), "-c", "1", "-"], capture_output=True, check=True)
    return np.frombuffer(raw.stdout, np.float32).astype(float)


def loudness(x):
    """The loudest 400 ms in LUFS."""
    x = lfilter([1.53512485958697, -2.69169618940638, 1.19839281085285], [1, -1.69065929318241, 0.73248077421585], x)
    x = lfilter([1, -2, 1], [1, -1.99004745483398, 0.99007225036621], x)
    energy = np.cumsum(np.pad(x, (1, RATE))**2)
    return -0.691 + 10 * np.log10((energy[19200:] - energy[:-19200]).max() / 19200 + 1e-12)


def picture(sounds, path, top=10000):
    import matplotlib
    matplotlib.use("Agg")
    import matplotlib.pyplot as plt
    figure, axes = plt.subplots(2, len(sounds), figsize=(5 * len(sounds), 7), squeeze=False)
    for (name, x), (upper, lower) in zip(sounds, axes.T):
        quiet = 1e-7 * np.random.default_rng(1).standard_normal(len(x) + 2048)
        upper.specgram(np.pad(x, (0, 2048)) + quiet, NFFT=1024 if len(x) < 3 * RATE else 4096, Fs=RATE,
                       noverlap=768, cmap="magma", vmin=-140, vmax=-40)
        upper.set(title=name, ylim=(0, top))
        lower.plot(np.arange(len(x)) / RATE, x, linewidth=0.5)
    figure.tight_layout()
    figure.savefig(path, dpi=60)


def facts(x):
    steps = np.abs(np.diff(x))
    size = 1 << len(x).bit_length()
    spectrum, hertz = np.abs(np.fft.rfft(x, size))**2, np.fft.rfftfreq(size, 1 / RATE)
    return {"seconds": len(x) / RATE, "lufs": loudness(x), "peak": 20 * np.log10(np.abs(x).max() + 1e-9), "dc": x.mean(),
            # A loop clicks when the step from its end to its start is far above its usual steps (seam > 2).
            "seam": abs(x[0] - x[-1]) / (np.percentile(steps, 99) + 1e-9),
            "centre": (spectrum * hertz).sum() / spectrum.sum(),
            "phone": loudness(lfilter(*highpass(), x))}  # what is left on a small loudspeaker


def highpass():
    from scipy.signal import butter
    return butter(2, 350 / (RATE / 2), "high")


LINE = "%(seconds)7.2f %(lufs)6.1f %(phone)6.1f %(peak)6.1f %(dc)7.4f %(seam)5.1f %(centre)6.0f  "
HEAD = "seconds   LUFS  phone   peak      DC  seam  centre Hz"


def files(paths):
    print(HEAD)
    sounds = [(path.split("/")[-1], load(path)) for path in paths]
    for name, x in sounds:
        print(LINE % facts(x) + name)
    picture(sounds[:8], "measure.png")


def table(folder):
    print(HEAD)
    for row in (line.rstrip("\n").split("\t") for line in open(folder + "/index") if line[0] != "#"):
        measured = facts(load(f"{folder}/{row[0]}.ogg"))
        suspect = [word for word, wrong in {
            "peak": measured["peak"] > -0.5, "quiet": measured["lufs"] < -36, "dc": abs(measured["dc"]) > 0.003,
            "seam": row[3] == "1" and measured["seam"] > 2, "phone": measured["lufs"] - measured["phone"] > 6,
        }.items() if wrong]
        if suspect:
            print(LINE % measured + row[0], *suspect)


def timbre(x, first):
    """Third-octave levels in dB, without the loudness, of a second from `first`."""
    part = x[int(first * RATE):int((first + 1) * RATE)]
    spectrum, hertz = np.abs(np.fft.rfft(part * np.hanning(len(part))))**2, np.fft.rfftfreq(len(part), 1 / RATE)
    edges = 50 * 2 ** (np.arange(0, 22) / 3)
    levels = np.array([10 * np.log10(spectrum[(hertz >= a) & (hertz < b)].sum() + 1e-9)
                       for a, b in zip(edges, edges[1:])])
    weight = np.clip(levels - levels.max() + 45, 0, 45)
    return weight - weight.mean()


def engines(folder):
    names = [line.split("\t")[0] for line in open(folder + "/index") if "_acell" in line]
    sounds = {name: load(f"{folder}/{name}.ogg") for name in names}
    sets = {name: np.concatenate([timbre(x, at) for at in (4, 9, 14, 18)]) for name, x in sounds.items()}
    pairs = sorted((float(np.sqrt(np.mean((sets[a] - sets[b])**2))), a, b) for a in names for b in names if a < b)
    for distance, a, b in pairs[:25]:
        print(f"{distance:5.1f} dB  {a[4:-6]} - {b[4:-6]}")
    print(f"{np.median([p[0] for p in pairs]):5.1f} dB  the median of all pairs")


def drive(folder, name, idle, limit):
    """The sound player of the game, frame by frame: two channels a sweep take turns every 125 ms."""
    idle, limit = float(idle), float(limit)
    up, down, rest = (load(f"{folder}/rnc_{name}_{kind}.ogg") for kind in ("acell", "decell", "idle"))
    samples, lengths = [up, up, down, down, rest], [len(up) / RATE, len(down) / RATE]
    frames = [(idle, False)] * 60
    for start, end, seconds, throttle in ((idle, limit, 2.5, True), (limit, limit * 0.6, 0.3, False),
                                          (limit * 0.6, limit, 4, True), (limit, limit, 1, True),
                                          (limit, limit * 0.6, 1, False), (limit * 0.6, limit * 0.6, 3, True),
                                          (limit * 0.6, idle, 3, False), (idle, idle, 1, False)):
        count = int(seconds * 60)
        frames += [(start + (end - start) * i / count, throttle) for i in range(count)]
    place, heard, gain, last = [0.0] * 5, [0.0] * 5, [0.0] * 3, [-1.0, -1.0]
    live, second = [0, 0], [0.0, 0.0]
    speed, flip, block, sway = idle, False, RATE // 60, np.random.default_rng(1)
    ramp, out = np.arange(block), np.zeros(len(frames) * block)
    for frame, (rpm, throttle) in enumerate(frames):
        now, dip = frame / 60, 1
        if rpm >= limit - 100 and speed >= limit - 5:
            flip, last[0] = not flip, -1
            speed, dip = (limit, 1) if flip else (0.87 * limit, 0.6)
        else:
            speed += (min(max(rpm, idle), limit) - speed) * (0.08 if rpm >= limit - 100 else 0.07)
        mode = 2 if rpm <= idle else 0 if throttle else 1
        if mode < 2 and now - last[mode] >= 0.125:
            last[mode] = now
            share = (speed / limit)**0.8 * (lengths[mode] - 0.25) * sway.uniform(0.995, 1.005)
            target = share if mode == 0 else lengths[1] - share
            live[mode] = 1 - live[mode]
            if abs(place[2 * mode + live[mode]] - target) > 0.1:
                place[2 * mode + live[mode]] = target
        master = dip * min(1.2, 1 + 0.75 * (rpm - idle) / (limit - idle) if mode == 0 else 1.2)
        for each in range(3):
            gain[each] += ((each == mode) * master - gain[each]) * 0.2
        for each in range(2):
            second[each] += np.clip(live[each] - second[each], -1 / 3, 1 / 3)
        for channel, x in enumerate(samples):
            each, before = channel // 2, heard[channel]
            power = 1 if each == 2 else 0.77**2 * (second[each] if channel % 2 else 1 - second[each])
            heard[channel] = gain[each] * power**0.5
            at = (int(place[channel] * RATE) + ramp) % len(x)
            out[frame * block:(frame + 1) * block] += x[at] * (before + (heard[channel] - before) * ramp / block)
            place[channel] = (place[channel] + 1 / 60) % (len(x) / RATE)
    with wave.open(f"drive_{name}.wav", "wb") as file:
        file.setparams((1, 2, RATE, 0, "NONE", ""))
        file.writeframes((np.clip(out, -1, 1) * 32767).astype("<i2").tobytes())
    picture([(name, out)], f"drive_{name}.png", 5000)
    print(f"peak {np.abs(out).max():.2f}")


if __name__ == "__main__":
    commands = {"table": table, "engines": engines, "drive": drive}
    if len(sys.argv) < 2:
        sys.exit(__doc__)
    commands[sys.argv[1]](*sys.argv[2:]) if sys.argv[1] in commands else files(sys.argv[1:])
