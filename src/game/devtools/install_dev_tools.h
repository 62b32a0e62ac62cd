#pragma once

namespace QX {

// Gives a game scene that has its grounds the developers' tools. Nothing after a player's start.
void InstallDevTools();

}  // namespace QX
