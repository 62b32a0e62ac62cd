/*
 * Runs the game with the words after the program's name.
 */
#include "game/boot/game.h"

int main(int count, char** words) {
    return QX::RunGame({words + 1, words + count});
}
