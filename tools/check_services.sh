#!/usr/bin/env bash
# Whoever works with a service is handed it, or takes it from the scene's container. X::Instance is left for what is
# called from everywhere: this tells who else uses it.
set -euo pipefail
cd "$(dirname "$(readlink -f "$0")")/.."
everywhere='reports/|server/request\.cpp|sound/play_sfx\.h|util/loc_format\.cpp'
# The program itself, developers' tools, and the earlier game.
others='boot/game\.cpp|devtools/|legacy/|spare/'
# These ask for the grounds' camera; for the texts while a save is read; for whoever plays
# when the help desk answers.
few='map/camera_manager\.cpp|data/save/user_data\.cpp|services/settings/button_help_desk\.cpp'

services=$(grep -rhoE 'static (inline )?(const )?\w+[*&] Instance\b' src/game | grep -oE '\w+[*&]' | tr -d '*&' |
    sort -u | paste -sd'|')
[ -n "$services" ]
# Left out: where a service names itself, and where Instance() is defined.
! grep -rnE "\b($services)::Instance\b" src/game |
    grep -vE "::Instance (=|==) (this|nullptr|Instance)|& \w+::Instance\(\) \{" |
    grep -vE "^src/game/($everywhere|$others|$few)"
