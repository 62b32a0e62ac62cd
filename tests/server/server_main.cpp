#include <csignal>
#include <iostream>

#include "tests/server/game_server.h"

// A game server for playing by hand: tells its address, then serves until it is stopped. The folder named
// after it holds what a content server would give.
int main(int count, char** words) {
    sigset_t ending;
    sigemptyset(&ending);
    sigaddset(&ending, SIGTERM);
    sigaddset(&ending, SIGINT);
    pthread_sigmask(SIG_BLOCK, &ending, nullptr);
    GameServer server;
    if (count > 1) server.ServeContent(words[1]);
    server.FillVillage();
    std::cout << server.Address() << std::endl;
    int signal = 0;
    sigwait(&ending, &signal);
}
