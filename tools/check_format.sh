#!/usr/bin/env bash
# Every source file is written as .clang-format says.
#   tools/check_format.sh --mend   writes them so
set -euo pipefail
cd "$(dirname "$(readlink -f "$0")")/.."
mode=(--dry-run --Werror)
[ "${1:-}" != --mend ] || mode=(-i)
find src tests tools bench -name '*.cpp' -o -name '*.h' | xargs -P 8 -n 50 clang-format-19 "${mode[@]}" || {
    echo "tools/check_format.sh --mend writes them right" >&2
    exit 1
}
