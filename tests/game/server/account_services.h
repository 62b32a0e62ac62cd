#pragma once

#include "game/data/save/user_id_manager.h"
#include "game/server/platform_login.h"
#include "game/server/save_gate.h"
#include "game/server/server_copy.h"
#include "game/server/server_login.h"
#include "platform/reports.h"

// What a program that has just started knows of its player's account, from the store that is there.
struct AccountServices {
    QX::UserIdManager account{platform::CrashReports::Instance, platform::Analytics::Instance};
    QX::PlatformLoginManager linked;
    QX::ServerLogin login{account};
    QX::ServerCopy copy;
    QX::SaveGate gate{login, copy};
};
