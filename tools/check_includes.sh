#!/usr/bin/env bash
# Every folder of src includes only itself and those in the lines above it: the linker would not notice a header
# that needs no source file.
set -euo pipefail
cd "$(dirname "$(readlink -f "$0")")/../src"
awk_program='
    NR == FNR { for (i = 1; i <= NF; ++i) height[$i] = NR; next }
    # file:line:#include "target"
    {
        split($0, part, /[:"]/)
        from = folder(part[1]); to = folder(part[4])
        if (!(from in height)) { print "no line names the folder " from; bad = 1 }
        else if (from != to && height[to] >= height[from]) { print "src/" $0; bad = 1 }
    }
    function folder(path,   names) { split(path, names, "/"); return names[1] == "game" ? "game/" names[2] : names[1] }
    END { exit bad }'
grep -rn '^#include "\(base\|engine\|platform\|game\)/' --include='*.h' --include='*.cpp' . | sed 's|^\./||' |
    grep -v '^game/\(earlier_\)\?main.cpp' | awk "$awk_program" <(cat <<'LINES'
base
engine platform
game/util
game/data
game/board
game/server game/assets game/sound
game/reports
game/ui
game/boardview
game/progress game/map game/episode game/shop game/events game/community game/services game/legacy game/spare
game/devtools
game/boot
LINES
) -
