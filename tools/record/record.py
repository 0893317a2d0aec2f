"""Records the bear's lines that are new or have changed, and removes the clips of those that are gone.

The texts lie in content/resources/Audio/VO/LOCALE/*.txt, as `NAME: text`, and the clips beside them, as NAME.ogg.
A clip's title is the text that it says."""
import argparse
import os
import sys
from concurrent.futures import ProcessPoolExecutor, as_completed
from functools import cache
from pathlib import Path

from bear import Bear
from languages import LANGUAGES
from sound import title_of, write_clip

VO = Path(__file__).parents[2] / "content/resources/Audio/VO"
TAKES = min(len(language.lead_ins) for language in LANGUAGES.values())


def read_lines():
    """LOCALE/NAME and text of every line."""
    lines = {}
    for table in sorted(VO.glob("*/*.txt")):
        for line in table.read_text().splitlines():
            name, colon, text = line.partition(":")
            if colon and not line.startswith("#"):
                lines[f"{table.parent.name}/{name.strip()}"] = text.strip()
    return lines


def clip_of(line):
    return VO / f"{line}.ogg"


def remove_clips_without(lines):
    for clip in VO.rglob("*.ogg"):
        line = clip.relative_to(VO).with_suffix("").as_posix()
        if line not in lines:
            clip.unlink()
            print(f"{line} is gone")


bear_for = cache(Bear)  # each process has its own


def language_of(line):
    """The one that he speaks: "fr" for fr-CA/NAME."""
    return line.partition("/")[0].partition("-")[0]


def record(line, text, take):
    write_clip(clip_of(line), bear_for(language_of(line)).say_line(text, take), text)


def main():
    parser = argparse.ArgumentParser("record.sh", description=__doc__, formatter_class=argparse.RawTextHelpFormatter)
    parser.add_argument("--again", nargs="+", metavar="LOCALE/NAME", help="say these once more, a little differently")
    parser.add_argument("--take", type=int, default=2, choices=range(1, TAKES + 1), help="in which way (1: the usual)")
    arguments = parser.parse_args()

    lines = read_lines()
    if unknown := set(arguments.again or []) - lines.keys():
        parser.error(f"no such line: {' '.join(sorted(unknown))}")
    remove_clips_without(lines)
    wanted = arguments.again or [line for line, text in lines.items() if title_of(clip_of(line)) != text]
    take = arguments.take if arguments.again else 1
    if not wanted:
        print("Every line is recorded.")
        return
    if foreign := {language_of(line) for line in wanted} - LANGUAGES.keys():
        parser.error(f"languages.py doesn't say how he speaks {sorted(foreign)}")

    failed = 0
    with ProcessPoolExecutor(min(len(wanted), os.cpu_count())) as workers:
        jobs = {workers.submit(record, line, lines[line], take): line for line in wanted}
        for count, job in enumerate(as_completed(jobs), 1):
            failed += job.exception() is not None
            fault = f" FAILED: {job.exception()!r}" if job.exception() else ""
            print(f"{count}/{len(wanted)} {jobs[job]}: {lines[jobs[job]]}{fault}", flush=True)
    sys.exit(f"{failed} lines could not be recorded." if failed else 0)


if __name__ == "__main__":
    main()
