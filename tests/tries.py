"""Tries of a person's stand-in, as tests/levels/FairPlayTest.cpp plays them; it also says what the settings do."""
import os
import subprocess
import sys
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path
from typing import NamedTuple

ROOT = Path(__file__).resolve().parent.parent
KINDS = {"buys all": 100, "half": 50, "nothing": 0}  # players, by the percent of their money that they spend
CAMPAIGNS = 2  # of each kind
WORDS = {"CALM": (.8, 1), "STEADY": (.8, 1), "TOUGH": (.6, .8), "RISKY": (.35, .6), "RECKLESS": (0, .35)}  # parts of tries won


class Try(NamedTuple):
    seed: int
    level: str
    won: int
    seconds: float
    left: float  # the part of his health
    fight: str  # the last one
    killer: str
    lull: float  # seconds, the longest
    place: str  # where it ended
    word: str  # on the map
    damage: float  # of the enemies, by what their templates say
    health: int  # that his clothes give him
    rounds: int  # that are left for his main gun


def build():
    if not os.environ.get("FAIR_BUILT"):
        subprocess.run(["bash", "-c", ". tools/setup.sh; install_packages; build tests >&2"], cwd=ROOT, check=True)


stuck = []  # what the runs that broke off were asked for


def play(**settings):
    """All tries of one run. It tells where one got stuck."""
    run = subprocess.run(["nice", "build/tests", "--gtest_filter=FairPlayTest.*"], cwd=ROOT, stdout=subprocess.PIPE, text=True,
                         env=os.environ | {"FAIR_" + name: str(value) for name, value in settings.items()})
    if run.returncode:
        print(run.stdout[-2000:], file=sys.stderr)
        stuck.append(settings)
    rows = [line.split(",") for line in run.stdout.splitlines()]
    return [Try(*(kind(part) for kind, part in zip(Try.__annotations__.values(), row))) for row in rows
            if len(row) == len(Try._fields) and row[0].isdigit()]


def play_campaigns(saves, levels=42, processes=None):
    """Each kind of player goes through the campaign, helped over what he can't win. All that he has at each level is kept.
    What comes back are his first tries, with the part that he spends."""
    def play_one(part, i):
        tries = play(FIRST=part * 100 + i, SHOPS=part, KEEP=saves, LEVELS=levels)
        firsts = {one.level: one for one in reversed(tries)}
        return [(part, one) for one in reversed(firsts.values())]
    with ThreadPoolExecutor(processes) as players:
        campaigns = players.map(lambda one: play_one(*one), [(part, i) for part in KINDS.values() for i in range(CAMPAIGNS)])
        return sum(campaigns, [])


def play_level(saves, level, part, campaign, **settings):
    """Tries at the level that he came to after so many, with what he had."""
    save = {"SAVE": f"{saves}/{part * 100 + campaign}-{level}"} if level > 1 else {}
    return play(**save, **settings)
