#include "game/boot/game.h"

int main() { return QX::RunGame(); }
