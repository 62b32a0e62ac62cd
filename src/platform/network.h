#pragma once

namespace platform {

// Whether this computer is connected to anything beyond itself. It says nothing about the other end.
bool HasNetwork();

// For tests: as if the cable were out.
void SetNetworkOff(bool off);

}  // namespace platform
