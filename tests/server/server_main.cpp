#include <csignal>
#include <iostream>
#include <random>

#include "tests/server/game_server.h"

// A game server for playing by hand: tells its address, then serves until it is stopped. The folder named
// after it holds what a content server would give.
int main(int count, char** words) {
    sigset_t ending;
    sigemptyset(&ending);
    sigaddset(&ending, SIGTERM);
    sigaddset(&ending, SIGINT);
    pthread_sigmask(SIG_BLOCK, &ending, nullptr);
    // A game that was played beside an earlier server still names its id from there: nobody else may have it.
    std::random_device random;
    GameServer server(std::uniform_int_distribution(1000, 1'000'000'000)(random));
    if (count > 1) server.ServeContent(words[1]);
    server.FillVillage();
    std::cout << server.Address() << std::endl;
    int signal = 0;
    sigwait(&ending, &signal);
}
