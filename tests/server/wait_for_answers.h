#pragma once

#include "tests/server/game_server.h"

// Frames of tests take no time, answers do: while it lives, each frame waits for those that are on their way.
// What the server holds back never comes, however many frames pass.
class WaitForAnswers {
  public:
    WaitForAnswers();
    ~WaitForAnswers();
    WaitForAnswers(const WaitForAnswers&) = delete;
    WaitForAnswers& operator=(const WaitForAnswers&) = delete;

    const GameServer* Server = nullptr;  // others hold nothing back
};
