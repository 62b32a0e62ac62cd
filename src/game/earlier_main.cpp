#include "game/boot/game.h"

// The screens of the earlier game, in the same window and with the same services.
int main(int count, char** words) {
    std::vector<std::string> options{"--scene", "_0_Init"};
    options.insert(options.end(), words + 1, words + count);
    return QX::RunGame(options);
}
