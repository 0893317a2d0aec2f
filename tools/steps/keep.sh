#!/usr/bin/env bash
# keep.sh [compare] [SCRIPT …]
# Plays these scripts, such as cook-RainbowSlush, or all, and keeps anew what they look and sound like. With "compare"
# it only tells what has changed since.
set -uo pipefail
cd "$(dirname "$0")/../.." || exit
export KEPT=renew
if [ "${1:-}" = compare ]; then
    KEPT=compare
    shift
fi
scripts=$(IFS='|' && echo "${*:-.*}")
cmake --preset play >/dev/null && ninja -C build/play --quiet tavrin services content || exit
ctest --test-dir build/play --label-regex kept --tests-regex "^play: ($scripts)( at 30)?\$" \
    --parallel "${JOBS:-$(nproc)}" --output-on-failure --progress
