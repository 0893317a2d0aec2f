#!/usr/bin/env bash
# Records the bear's lines that are new or have changed: --help tells more. What it needs is set up on the first call.
set -euo pipefail
cd "$(dirname "$0")"
source ../steps/common.sh

install_missing python3-venv espeak-ng
cache=${XDG_CACHE_HOME:-$HOME/.cache}/tavrin-recorder
studio=$cache/$(cat requirements.txt split_model.py | sha256sum | cut -c1-12)
export KOKORO_JA_CACHE=$studio
mkdir -p "$cache"
(
    flock 9 # another checkout may be setting it up
    [ ! -f "$studio/ready" ] || exit 0
    say "Setting up the recorder (once, 1 GB)"
    python3 -m venv --clear "$studio"
    "$studio/bin/pip" install --quiet --disable-pip-version-check --requirement requirements.txt || {
        say "These Python packages are missing, and couldn't be had:"
        cat requirements.txt >&2
        exit 1
    }
    "$studio/bin/python" split_model.py
    touch "$studio/ready"
) 9>"$cache/lock"
exec "$studio/bin/python" -B record.py "$@"
