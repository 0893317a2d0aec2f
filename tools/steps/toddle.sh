#!/usr/bin/env bash
# toddle.sh GAME FOLDER SCRIPT [OPTION …]
# Lets a toddler loose in each step of the recipe that the script cooks. Every one is a new player, in FOLDER.
set -uo pipefail
game=$1 folder=$2 script=$3
shift 3
for ((step = 1; ; ++step)); do
    rm -rf "$folder"
    run=("$game" --headless --quiet --undrawn --size 512x384 --step 1/15 --seed "$step" --data "$folder"
         --script "$script" --until-step "$step" --toddler 20 "$@")
    output=$("${run[@]}" 2>&1) && continue
    # There is no such step: all have been played.
    [[ $step -gt 1 && $output == *"The script ended before"* ]] && exit 0
    printf '%s\nIn step %d. To see it again: %s\n' "$output" "$step" "${run[*]}"
    exit 1
done
